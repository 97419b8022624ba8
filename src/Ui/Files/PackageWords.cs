using System.Collections.Concurrent;
using Kelto.Engine;

namespace Kelto.Ui;

/// <summary>
/// What the texts of a package's layouts say in another language. The file "words.en" has a line for each:
/// "搜索 = Search". Texts without a line stay as they are.
/// </summary>
internal sealed class PackageWords
{
    private static readonly string[] spoken = ["text", "selected-text", "prompt"];

    private readonly ConcurrentDictionary<string, Dictionary<string, string>> files = []; // panels are read on other threads

    /// <summary>Puts the words of a language into a layout of the package in this folder.</summary>
    public static void Apply(LayoutFile layout, string folder, string branch)
    {
        Dictionary<string, string> words = Of(folder, branch);
        if (words.Count > 0)
        {
            Say(layout.Root, words);
        }
    }

    /// <summary>One text in a language, for what code writes; itself when the package has no line for it.</summary>
    public static string For(string text, string folder, string branch) => Of(folder, branch).GetValueOrDefault(text, text);

    /// <summary>What each text of these packages becomes when the language changes.</summary>
    public static Dictionary<string, string> Changes(IEnumerable<string> folders, string from, string to)
    {
        var changes = new Dictionary<string, string>();
        foreach (string folder in folders)
        {
            Dictionary<string, string> now = Of(folder, to);
            Dictionary<string, string> before = Of(folder, from);
            foreach (string text in now.Keys.Union(before.Keys))
            {
                changes.TryAdd(before.GetValueOrDefault(text, text), now.GetValueOrDefault(text, text));
            }
        }

        return changes;
    }

    private static Dictionary<string, string> Of(string folder, string branch) =>
        World.Current.Single<PackageWords>().files.GetOrAdd(Path.Combine(folder, "words." + branch), Read);

    private static Dictionary<string, string> Read(string file) =>
        (File.Exists(file) ? File.ReadAllLines(file) : []).Select(line => line.Split(" = ", 2)).Where(pair => pair.Length == 2)
            .ToDictionary(pair => pair[0].Trim(), pair => pair[1].Trim());

    private static void Say(LayoutElement root, Dictionary<string, string> words)
    {
        foreach (LayoutElement element in root.All().SelectMany(part => part.Pages.Select(page => page.Values).Prepend(part)))
        {
            foreach (string property in spoken.Where(element.Has))
            {
                element.Values[property] = [.. element.Values[property].Select(text => words.GetValueOrDefault(text, text))];
            }
        }
    }
}
