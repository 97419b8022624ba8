namespace Kelto.Content;

/// <summary>English names of the body's parts, groups and structures, as words that layouts can take over: "like BodyNames".</summary>
public static class BodyWords
{
    private const string Package = "ui/BodyNames";

    public static void Build(string root, string target)
    {
        Directory.CreateDirectory(Path.Combine(target, Package));
        File.WriteAllLines(Path.Combine(target, Package, "words.en"), Read(root, new Body(root)).Select(word => $"{word.Key} = {word.Value}"));
    }

    /// <summary>Chinese names with the English ones that the program shows for them.</summary>
    public static Dictionary<string, string> Read(string root, Body body)
    {
        var words = new Dictionary<string, string>();
        void Name(string chinese, string english) => words.TryAdd(chinese, char.ToUpperInvariant(english[0]) + english[1..]);

        foreach (BodyPart group in body.Groups)
        {
            Name(group.Chinese, group.English);
        }

        foreach (MuscleUnion union in MuscleUnion.Read(root, body))
        {
            Name(union.Chinese, union.English);
        }

        foreach (BodyPart part in body.Parts)
        {
            Name(part.Chinese, part.English);
            Name(part.PlainChinese, WithoutSide(part.English));
        }

        foreach (BodyPart[] pieces in body.Parts.Where(part => part.IsMuscle).GroupBy(body.TextKey).Select(muscle => muscle.ToArray()))
        {
            Name(BodyPart.SharedName(pieces), WithoutSide(pieces[0].English).Split(',')[0]);
        }

        foreach (Table.Row structure in Table.Read(Path.Combine(root, "content/rows/structures.tsv")).Rows)
        {
            Name(structure["chinese"], structure["english"]);
        }

        foreach (Table.Row nerve in Table.Read(Path.Combine(root, "content/rows/tables/CranialNerve.tsv")).Rows)
        {
            Name(nerve["cn_name"], nerve["en_name"]);
        }

        return words;
    }

    private static string WithoutSide(string english) =>
        english.StartsWith("left ", StringComparison.Ordinal) || english.StartsWith("right ", StringComparison.Ordinal) ? english[(english.IndexOf(' ') + 1)..] : english;
}
