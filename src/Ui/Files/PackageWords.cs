using System.Collections.Concurrent;
using Kelto.Engine;

namespace Kelto.Ui;

/// <summary>
/// What the texts of a package say in another language. The file "words.en" has a line for each: "搜索 = Search";
/// "like Package" takes over the lines of another one. Texts without a line stay as they are.
/// </summary>
internal sealed class PackageWords
{
    private readonly ConcurrentDictionary<string, Dictionary<string, string>> files = []; // panels are read on other threads

    /// <summary>The words of the package in this folder; empty when it has none in the language.</summary>
    public static IReadOnlyDictionary<string, string> Of(string folder, string branch) => In(Path.Combine(folder, "words." + branch));

    /// <summary>Each file is read once, however many packages are like it.</summary>
    private static Dictionary<string, string> In(string file) => World.Current.Single<PackageWords>().files.GetOrAdd(file, Read);

    private static Dictionary<string, string> Read(string file)
    {
        var words = new Dictionary<string, string>();
        foreach (string line in File.Exists(file) ? File.ReadAllLines(file) : [])
        {
            if (line.StartsWith("like ", StringComparison.Ordinal))
            {
                string packages = Path.GetDirectoryName(Path.GetDirectoryName(file))!;
                foreach ((string known, string meaning) in In(Path.Combine(packages, line[5..].Trim(), Path.GetFileName(file))))
                {
                    words.TryAdd(known, meaning);
                }
            }
            else if (line.Split(" = ", 2) is [var text, var said])
            {
                words[text.Trim()] = said.Trim();
            }
        }

        return words;
    }
}
