namespace Kelto.Content;

/// <summary>Muscles that go by one name together, such as the four heads of the thigh, though no menu groups them.</summary>
public sealed record MuscleUnion(string Name, string Chinese, string English, string Description, BodyPart[] Parts)
{
    private static readonly string[] sides = ["L", "R"];

    public static IEnumerable<MuscleUnion> Read(string root, Body body)
    {
        Dictionary<string, BodyPart> parts = body.Parts.ToDictionary(part => part.Name);
        return Table.Read(Path.Combine(root, "content/rows/muscle-unions.tsv")).Rows.Select(row => new MuscleUnion(
            row["name"], row["chinese"], row["english"], row["description"],
            [.. sides.SelectMany(side => row["parts"].Replace("*", side, StringComparison.Ordinal).Split(',')).Select(name => parts[name])]));
    }
}
