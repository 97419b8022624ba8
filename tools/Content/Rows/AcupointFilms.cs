/*
 * Turns each row of acupoint-films.tsv into a still picture and a film, and writes the table rows
 * that tie a point's needle to that film. Build and WriteRows don't call each other: they agree
 * through the row's code, which names the files in one and the paths in the other. Build takes the
 * words of its slides from acupoints.tsv, while WriteRows looks for the point among the Acupoint
 * objects it is given.
 */
using SkiaSharp;

namespace Kelto.Content;

/// <summary>Films that show how to find a point, made from its name and words.</summary>
public static class AcupointFilms
{
    private const string Finding = "209";
    private const string Related = "138";
    private const string Server = "/film/acu/";

    /// <summary>Contents that go with the first meridian.</summary>
    private static readonly (string Title, string Content, string Icon)[] related =
        [("五输穴", "ACUTD001", "/icon/acupoint.png"), ("原穴与络穴", "ACUTD002", "/icon/acupoint.png"), ("胸部与上肢前面", "ACULX001", "/icon/region.png")];

    public static void Build(string root, string target)
    {
        // Joined with + because Path.Combine would drop the target before a part that starts with
        // a slash.
        string folder = Path.Combine(target, "served" + Server);
        Directory.CreateDirectory(folder);
        // Keyed by the whole code, while WriteRows compares with Acupoint.Code, which is cut at
        // "_". A film's code has to match both, so it can't name a numbered spot.
        Dictionary<string, Table.Row> points = Table.Read(Path.Combine(root, "content/body/acupoints.tsv")).Rows.ToDictionary(row => row["code"]);
        // Films are made side by side, so two rows with one code would write to the same files.
        Parallel.ForEach(Read(root), film =>
        {
            Table.Row point = points[film["code"]];
            Slide[] slides =
            [
                new(3, canvas => Draw(canvas, film["title"], point["code"])), new(8, canvas => Draw(canvas, film["title"], point["location"])),
                new(6, canvas => Draw(canvas, film["title"], point["method"])),
            ];
            slides[0].Save(Path.Combine(folder, film["code"] + ".png"));
            Slide.MakeFilm(slides, Path.Combine(folder, film["code"] + ".mp4"));
        });
    }

    public static void WriteRows(string root, RowWriter rows, Acupoint[] points)
    {
        foreach (Table.Row film in Read(root))
        {
            string id = Write(rows, film["title"], Server + film["code"] + ".mp4", Server + film["code"] + ".png", Finding, "video");
            Relate(rows, points.First(point => point.Code == film["code"]).Needle, id);
        }

        // Joining the list adds the res_web rows first, so their ids exist before the single
        // relation row that names them all.
        Relate(rows, "AA0100001N", string.Join(",", related.Select(other => Write(rows, other.Title, other.Content, other.Icon, Related, "viewList"))));
    }

    private static Table.Row[] Read(string root) => Table.Read(Path.Combine(root, "content/rows/acupoint-films.tsv")).Rows;

    private static void Draw(SKCanvas canvas, string title, string words)
    {
        canvas.Clear(SKColor.Parse("#F2F9FD"));
        Slide.Write(canvas, title, 96, 150, 56, SKFontStyle.Bold, "#0070B4");
        Slide.WriteLines(canvas, words, 96, 250);
    }

    private static string Write(RowWriter rows, string title, string content, string icon, string menu, string type)
    {
        string id = $"{10000 + rows.NextId("res_web")}";
        rows.Add("res_web", new { rw_id = id, title, content, icon_url = icon, res_fy_id = menu, type });
        return id;
    }

    private static void Relate(RowWriter rows, string name, string ids) =>
        rows.Add("res_relation", new { id = rows.NextId("res_relation"), sm_name = name, rw_ids = ids });
}
