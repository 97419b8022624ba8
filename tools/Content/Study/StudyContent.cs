/*
 * Turns the study records into JSON with addresses and makes the pictures and films they name.
 * Build goes through the record files one by one, collects films and banners from each, and only
 * then lets Rewrite swap names for addresses. Asking the shared StudyPictures for a drawing's
 * address also notes the drawing for DrawAll. So the records and the acupoint library come first,
 * then DrawAll, then the banners and films.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Content;

/// <summary>
/// Makes what the study records name (drawings, views of the body, banners, films) and writes the records with the
/// addresses of these files. Times in them are still relative: the sample server reads those when it starts.
/// </summary>
public static class StudyContent
{
    /// <summary>Paths of the records from the repository's root.</summary>
    public static string[] Records { get; } =
        [.. new[] { "courses", "diseases", "questions", "challenge", "classes" }.Select(name => $"content/server/data/study-{name}.json")];

    private static readonly string[] filmKeys = ["lines", "picture"];
    private static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Build(string root, string target)
    {
        Directory.CreateDirectory(Path.Combine(target, "study"));
        var pictures = new StudyPictures(root, target);
        var films = new List<StudyFilm>();
        var banners = new List<JsonNode>();
        foreach (string file in Records.Select(record => Path.Combine(root, record)))
        {
            JsonNode records = JsonNode.Parse(File.ReadAllText(file))!;
            // Films and banners are gathered before Rewrite, which removes keys that
            // StudyFilm.Read needs and puts addresses in place of names. AddRange reads the films
            // at once; the banners are cloned because Rewrite changes the records in place and
            // DrawBanner needs the names as they were.
            films.AddRange(Objects(records).Where(entry => entry["lines"] is JsonArray).Select(StudyFilm.Read));
            banners.AddRange(Objects(records).Where(entry => entry["padPicUrl"] is not null).Select(banner => banner.DeepClone()));
            Rewrite(records, pictures);
            File.WriteAllText(Path.Combine(target, "study", Path.GetFileName(file)), records.ToJsonString(readable));
        }

        WriteAcupoints(root, Path.Combine(target, "study/study-acupoints.json"), pictures);
        // Draws just what has been asked for by now. A picture that only a film uses is drawn
        // later, in memory, and gets no file of its own.
        pictures.DrawAll();
        Parallel.ForEach(banners, banner => pictures.DrawBanner(banner.AsObject()));
        string folder = Path.Combine(target, "served/study");
        Parallel.ForEach(films, film => film.Make(pictures, folder));
    }

    /// <summary>The acupoint library: the whole body first, then each meridian with its points.</summary>
    private static void WriteAcupoints(string root, string file, StudyPictures pictures)
    {
        JsonObject Entry(string name, string type, string number) =>
            new() { ["name"] = name, ["type"] = type, ["category"] = "ACU_LIB", ["no"] = number };
        JsonObject Group(string name, string type, string number, string picture, IEnumerable<JsonObject> children)
        {
            JsonObject group = Entry(name, type, number);
            group["icon"] = pictures.AddressOf(picture);
            group["children"] = new JsonArray([.. children]);
            return group;
        }

        Table.Row[] nouns = Table.Read(Path.Combine(root, "content/rows/nouns.tsv")).Rows;
        ILookup<string, Table.Row> points = Table.Read(Path.Combine(root, "content/body/acupoints.tsv")).Rows.ToLookup(point => point["meridian"]);
        var groups = new JsonArray(Group("全身经络", "view", "QX101PLUS", "meridians.svg", []));
        foreach (Table.Row meridian in Table.Read(Path.Combine(root, "content/body/meridians.tsv")).Rows)
        {
            string name = meridian["chinese"];
            // A meridian without a noun of its own in an ACU scene takes the same number as the
            // entry for the whole body.
            Table.Row? noun = Array.Find(nouns, noun => noun["name"] == name && noun["scene"].StartsWith("ACU", StringComparison.Ordinal));
            groups.Add(Group(
                name, "group", noun?["number"] ?? "QX101PLUS", PictureOf(meridian["english"]),
                points[name].Select(point => Entry(point["chinese"], "point", point["pinyin"]))));
        }

        File.WriteAllText(file, new JsonObject { ["list"] = groups }.ToJsonString(readable));
    }

    /// <summary>
    /// "Triple Energizer Meridian" becomes way-tripleburner.svg: the ending goes, then the spaces,
    /// then the word is swapped, which must precede the lower case because Replace heeds case. A
    /// name without that ending gets meridians.svg.
    /// </summary>
    private static string PictureOf(string meridian) => meridian.EndsWith(" Meridian", StringComparison.Ordinal)
        ? $"way-{meridian[..^" Meridian".Length].Replace(" ", "").Replace("Energizer", "Burner").ToLowerInvariant()}.svg"
        : "meridians.svg";

    /// <summary>
    /// An object comes before those within it, and its members are walked only when the next is
    /// asked for. That lets Rewrite remove and replace members of the one in hand without
    /// disturbing the walk.
    /// </summary>
    private static IEnumerable<JsonObject> Objects(JsonNode? node) => node switch
    {
        JsonObject one => one.SelectMany(member => Objects(member.Value)).Prepend(one),
        JsonArray many => many.SelectMany(Objects),
        _ => [],
    };

    private static void Rewrite(JsonNode? node, StudyPictures pictures)
    {
        foreach (JsonObject entry in Objects(node))
        {
            if (entry["lines"] is JsonArray)
            {
                // Must come before the loop below, or AddressOf would note the film's picture and
                // DrawAll would write a file for it.
                Array.ForEach(filmKeys, key => entry.Remove(key));
            }

            // Works on a copy of the members, since the loop assigns to the entry. Numbers, nulls
            // and nested nodes pass by, and a text standing directly in an array isn't reached.
            foreach ((string key, JsonNode? value) in entry.ToArray())
            {
                if (value is not JsonValue text || !text.TryGetValue(out string? name))
                {
                    continue;
                }

                if (name.StartsWith("{\"", StringComparison.Ordinal))
                {
                    JsonNode inner = JsonNode.Parse(name)!; // a record within a text
                    Rewrite(inner, pictures);
                    entry[key] = inner.ToJsonString(readable);
                }
                else if (pictures.AddressOf(name) is { } address)
                {
                    entry[key] = address;
                }
            }
        }
    }
}
