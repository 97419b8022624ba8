using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Help, notices and hints name in quotes what a user is to press. Each name stands on a screen, and on one that the edition has.</summary>
public sealed partial class QuotedNameTests
{
    /// <summary>Packages that only one edition shows, by a part of their names.</summary>
    private static readonly (string Package, string Edition)[] own =
        [("TARV", "tarv"), ("MOLK", "molk"), ("DROV", "drov"), ("KF", "kangfu"), ("HEVO", "kangfu"), ("GuanHuai", "guanhuai"), ("GH_", "guanhuai")];

    private static readonly string[] editions = [.. own.Select(one => one.Edition).Distinct()];

    /// <summary>What code or a server writes on the screen, and words that are spoken or typed.</summary>
    private static readonly string[] written = ["换另一侧", "膝盖", "{0}"];

    [Fact]
    public void What_help_and_hints_name_stands_on_the_screen()
    {
        using var world = new World();
        string content = world.Folders.Package;
        string[] files = Directory.GetFiles(Path.Combine(content, "ui"), "*.ui", SearchOption.AllDirectories);
        HashSet<string> shared = [.. files.Select(file => Like().Match(File.ReadLines(file).FirstOrDefault("")).Groups[1].Value)];
        ILookup<string, string> words = files
            .SelectMany(file => Text().Matches(File.ReadAllText(file)).Select(text => (Word: text.Groups[1].Value, Edition: EditionOf(file, shared))))
            .ToLookup(word => word.Word, word => word.Edition);
        string others = string.Join('\n', new[] { "actions", "plans", "homes", "study-courses" }.Select(name => File.ReadAllText(Path.Combine(content, $"server/data/{name}.json"))));
        bool Stands(string name, string edition) =>
            words[name].Any(of => of is "" || of == edition) || others.Contains($"\"{name}\"", StringComparison.Ordinal) || written.Contains(name);

        List<string> missing = [];
        foreach (string list in (string[])["messages", "pages"])
        {
            foreach (JsonNode? entry in Json.Read(File.ReadAllText(Path.Combine(content, $"server/data/{list}.json")))!.AsObject()
                .SelectMany(part => part.Value as JsonArray ?? []))
            {
                string[] shownIn = entry.ListOf("for") is { Count: > 0 } named ? [.. named.Select(one => one!.ToString())] : editions;
                string text = string.Concat(entry!.AsObject().Where(part => part.Key != "for").Select(part => part.Value));
                missing.AddRange(Quoted().Matches(text).SelectMany(name => shownIn.Where(edition => !Stands(name.Groups[1].Value, edition)).Select(edition => $"{edition}: {name.Groups[1].Value}")));
            }
        }

        missing.AddRange(words.SelectMany(word => Quoted().Matches(word.Key).Select(name => name.Groups[1].Value)).Where(name => !editions.Any(edition => Stands(name, edition))));
        Assert.Empty(missing.Distinct());
    }

    /// <summary>None for packages that all show, also because one edition's pages are like another's.</summary>
    private static string EditionOf(string file, HashSet<string> shared)
    {
        string package = Path.GetFileName(Path.GetDirectoryName(file))!;
        return shared.Contains(package) ? "" : own.FirstOrDefault(one => package.Contains(one.Package, StringComparison.Ordinal)).Edition ?? "";
    }

    [GeneratedRegex("\"([^\"\\n]+)\"")]
    private static partial Regex Text();

    [GeneratedRegex("^like ([^/]+)/")]
    private static partial Regex Like();

    [GeneratedRegex("“([^”]+)”")]
    private static partial Regex Quoted();
}
