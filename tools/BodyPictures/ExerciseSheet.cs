/*
 * Writes one strip for each exercise in the action records whose motion the studio has loaded: the
 * film's picture first, then three shots of the figure. Shots takes the moment and the framing
 * from the film's own data, so that the poses can be compared.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.BodyPictures;

/// <summary>Lays each exercise beside the picture of its film: the body in the same pose from the side, from the front and from above.</summary>
public static class ExerciseSheet
{
    private const int Side = 400;

    /// <summary>Metres for a hundredth of the drawn figure's height.</summary>
    private const float Unit = 0.0175f;
    /// <summary>
    /// Applies when the drawn extent is below about 71 units, as 71 × 0.0175 × 1.05 is roughly 1.3.
    /// </summary>
    private const float LeastHeight = 1.3f;
    private static readonly (float Turn, float Tilt)[] sides = [(-90, 0), (-30, 10), (-90, 89)];

    public static void Draw(string folder, string pattern)
    {
        using var studio = new Studio(Side, Side);
        studio.Load(["man"]);
        studio.LoadMotions(pattern.Length > 0 ? pattern : @"^KF(\d|DH)");
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        // Climbs five folders from the program to the source tree, so it depends on the depth of
        // the build folder.
        JsonNode records = JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "../../../../../content/server/data/actions.json")))!;
        foreach (JsonNode? action in records["actions"]!.AsArray())
        {
            string number = (string)action!["animationNo"]!;
            if (studio.Motions.Contains(number))
            {
                Texture film = Texture.FromPicture(File.ReadAllBytes(content + "/served" + (string)action["iconUrl"]!))!;
                Strip.Write(Path.Combine(folder, number + ".png"), [film, .. Shots(number, action["film"]!).Select(studio.Take)]);
            }
        }
    }

    private static IEnumerable<Shot> Shots(string number, JsonNode film)
    {
        float[] view = [.. film["view"]!.AsArray().Select(edge => (float)edge!)];
        // Finds the path's step for the cover; its second number is the moment to show. First
        // throws if no step fits.
        JsonNode cover = film["path"]!.AsArray().First(step => (int)step![0]! == (int)film["cover"]!)!;
        // The larger extent decides, plus 5%: a top of 100 gives 1.84 metres.
        float height = MathF.Max(LeastHeight, MathF.Max(view[1] - view[0], view[3]) * Unit * 1.05f);
        return sides.Select(side => new Shot("", $"^(man|{number}):", side.Turn)
        {
            Motion = number,
            Second = (float)cover[1]!,
            Tilt = side.Tilt,
            Height = height,
            Middle = new(0, side.Tilt > 45 ? 0 : height * 0.45f, (view[0] + view[1]) / 2 * Unit),
        });
    }
}
