/*
 * Parses a package's note file: Read walks it line by line and hands the words of lines that
 * aren't blank or remarks to Take, which stores them or throws. A missing file yields a note with
 * just the name, taken from the last part of the folder path.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>
/// What the file "package" of a package says: its id, the packages it needs, the ids of items that code names.
/// Without such a file a package has just its name.
/// </summary>
internal sealed class PackageNote
{
    public const string FileName = "package";

    private readonly Dictionary<string, string> namesById = [];

    public required string Name { get; init; }

    public string Id { get; private set; } = "";

    public List<string> Needs { get; } = [];

    public IReadOnlyDictionary<string, string> NamesById => namesById;

    public static PackageNote Read(string folder)
    {
        var note = new PackageNote { Name = Path.GetFileName(folder) };
        string file = Path.Combine(folder, FileName);
        int number = 0;
        foreach (string line in File.Exists(file) ? File.ReadLines(file) : [])
        {
            number++;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // A remark needs '#' as a word of its own; '#note' would reach Take and be refused.
            if (words.Length > 0 && words[0] != "#")
            {
                note.Take(words, line, number);
            }
        }

        return note;
    }

    public string? IdOf(string item) => namesById.FirstOrDefault(pair => pair.Value == item).Key;

    private void Take(string[] words, string line, int number)
    {
        switch (words[0])
        {
            case "id" when words.Length == 2:
                Id = words[1];
                break;
            case "needs":
                Needs.AddRange(words[1..]);
                break;
            case "item" when words.Length > 2:
                // Cut from the raw line, so spaces inside the name survive: 'item 7 Big Box' maps
                // 7 to 'Big Box'. A repeated id replaces the earlier name.
                namesById[words[1]] = line[(line.IndexOf(words[1], StringComparison.Ordinal) + words[1].Length)..].Trim();
                break;
            default:
                throw new LayoutMistake($"{Name}/{FileName}", number, "", "write 'id 8signs', 'needs Package' or 'item id Name'");
        }
    }
}
