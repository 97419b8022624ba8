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
        foreach (string file in Records.Select(record => Path.Combine(root, record)))
        {
            JsonNode records = JsonNode.Parse(File.ReadAllText(file))!;
            films.AddRange(Objects(records).Where(entry => entry["lines"] is JsonArray).Select(StudyFilm.Read));
            foreach (JsonObject banner in Objects(records).Where(entry => entry["padPicUrl"] is not null))
            {
                pictures.DrawBanner(banner);
            }

            Rewrite(records, pictures);
            File.WriteAllText(Path.Combine(target, "study", Path.GetFileName(file)), records.ToJsonString(readable));
        }

        pictures.DrawAll();
        string folder = Path.Combine(target, "served/study");
        Parallel.ForEach(films, film => film.Make(pictures, folder));
    }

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
                Array.ForEach(filmKeys, key => entry.Remove(key));
            }

            foreach ((string key, JsonNode? value) in entry.ToArray())
            {
                if (value is JsonValue text && text.TryGetValue(out string? name) && pictures.AddressOf(name) is { } address)
                {
                    entry[key] = address;
                }
            }
        }
    }
}
