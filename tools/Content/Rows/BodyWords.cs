/*
 * Writes two Chinese to English word lists as packages. The first is gathered by Read from the
 * body and its tables. The second asks the finished content database for further names and keeps
 * just those that the first list lacks. The database must therefore be built before Build runs.
 */
using Kelto.Module;

namespace Kelto.Content;

/// <summary>English names of the body's parts, groups and structures, as words that layouts can take over: "like BodyNames".</summary>
public static class BodyWords
{
    private const string Package = "ui/BodyNames";

    /// <summary>What else a search finds; acupoints are known by their codes.</summary>
    private const string FoundPackage = "ui/FoundNames";

    public static void Build(string root, string target)
    {
        Dictionary<string, string> words = Read(root, new Body(root));
        Write(Path.Combine(target, Package), words);
        // Opened only for reading, so the file must already stand in the target folder.
        using var file = new SqliteFile(Path.Combine(target, ContentDatabase.FileOf(root)), readOnly: true);
        var rows = new RowWriter(file, "");
        string[] questions = [.. SceneNames.All.Select(scene => scene.Names), SceneNames.OwnParts, "select acu_name, code from acu_submodel"];
        // Column 0 is the key and column 1 the English text. Empty texts go first, because the
        // capital letter needs a first character, and repeated keys go before ToDictionary, which
        // would throw on them.
        Write(Path.Combine(target, FoundPackage), questions.SelectMany(question => rows.Ask(question))
            .Where(name => name[1].Length > 0 && !words.ContainsKey(name[0])).DistinctBy(name => name[0])
            .ToDictionary(name => name[0], name => char.ToUpperInvariant(name[1][0]) + name[1][1..]));
    }

    /// <summary>Chinese names with the English ones that the program shows for them.</summary>
    public static Dictionary<string, string> Read(string root, Body body)
    {
        var words = new Dictionary<string, string>();
        // The first name for a key stays, so the order of the loops below is a ranking: a group's
        // name wins over a part's. The English text mustn't be empty.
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
            // Pieces with one text key share an entry. The side and all from the first comma on
            // are cut, so "left deltoid, front part" becomes "Deltoid".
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

    private static void Write(string package, Dictionary<string, string> words)
    {
        Directory.CreateDirectory(package);
        File.WriteAllLines(Path.Combine(package, "words.en"), words.Select(word => $"{word.Key} = {word.Value}"));
    }

    /// <summary>
    /// Cuts up to the first space, so "left ear" gives "ear". The match is in lower case, so it has
    /// to come before Name sets the capital.
    /// </summary>
    private static string WithoutSide(string english) =>
        english.StartsWith("left ", StringComparison.Ordinal) || english.StartsWith("right ", StringComparison.Ordinal) ? english[(english.IndexOf(' ') + 1)..] : english;
}
