using System.Text.Json.Nodes;

namespace Kelto.Content.Modelling;

/// <summary>An exercise of the library, or a yoga pose that moves like one, as a content that can be opened.</summary>
/// <param name="Number">Of the content and of its template.</param>
/// <param name="Action">What is told about it in actions.json.</param>
/// <param name="Film">The poses from the side; a yoga pose may have others than the exercise that it is like.</param>
public sealed record Exercise(string Number, string Name, bool IsYoga, JsonNode Action, JsonNode Film)
{
    private const string Actions = "content/server/data/actions.json";
    private const string Catalogue = "content/server/data/catalogue.json";
    private const string Nouns = "content/rows/nouns.tsv";

    /// <summary>Who shows exercises, beside the muscles.</summary>
    public const string Figure = "man";

    public static string[] Sources { get; } = [Actions, Catalogue, Nouns];

    /// <summary>At work, main ones first.</summary>
    public string[] Muscles => [.. Action["muscles"]!.AsArray().Select(muscle => (string)muscle!)];

    /// <summary>All but those whose content is made by hand.</summary>
    public static Exercise[] ReadAll(string root)
    {
        JsonNode[] actions = [.. Read(root, Actions)["actions"]!.AsArray().Select(action => action!)];
        JsonNode catalogue = Read(root, Catalogue);
        HashSet<string> known = [.. Table.Read(Path.Combine(root, Nouns)).Rows.Select(noun => noun["number"])];
        IEnumerable<Exercise> exercises = actions.Select(action =>
        {
            string name = (string)action["animationName"]!;
            return new Exercise((string?)catalogue["scenes"]![name] ?? (string)action["animationNo"]!, name, false, action, action["film"]!);
        });
        IEnumerable<Exercise> poses = catalogue["yoga"]!.AsArray().Select(pose =>
        {
            JsonNode like = actions.First(action => (string)action["animationNo"]! == (string)pose!["like"]!);
            JsonNode own = With(like, pose!["own"]);
            return new Exercise((string)pose["asanaNo"]!, (string)pose["asanaName"]!, true, own, With(like["film"]!, pose["own"]?["film"]));
        });
        return [.. exercises.Concat(poses).Where(exercise => !known.Contains(exercise.Number))];
    }

    /// <summary>What a pose tells itself takes the place of what is told for the exercise.</summary>
    private static JsonNode With(JsonNode like, JsonNode? own)
    {
        JsonNode all = like.DeepClone();
        foreach ((string key, JsonNode? value) in own?.AsObject() ?? [])
        {
            all[key] = value!.DeepClone();
        }

        return all;
    }

    private static JsonNode Read(string root, string file) => JsonNode.Parse(File.ReadAllText(Path.Combine(root, file)))!;
}
