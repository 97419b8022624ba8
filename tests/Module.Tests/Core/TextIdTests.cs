/*
 * Gathers the text ids in use and asks MultiLanguageSystem for each in Chinese and in English. The
 * ids come from the fixed list and from two searches, one through the C# sources and one through
 * the layouts, both read from the source tree at run time. The wordings stay in the order of the
 * ids, which lets Of find one by its number.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Whatever number code or a layout asks for has a wording in both languages.</summary>
public sealed partial class TextIdTests
{
    /// <summary>Those that code puts together, or that later tools ask for.</summary>
    private static readonly int[] known =
    [
        5, 6, 7, 8, .. Range(9, 15), 36, 37, 39, 40, .. Range(46, 49), 54, 55, 62, 64, .. Range(68, 84), .. Range(86, 94),
        .. Range(98, 101), 104, 105, 112, 118, 119, 161, 162, .. Range(170, 175),
    ];

    [Fact]
    public void EveryNumberHasItsWording()
    {
        using var world = new World();
        int[] ids = [.. known.Concat(Used("src", "*.cs", Call())).Concat(Used("content/ui", "*.ui", Property())).Distinct().Order()];
        string[] chinese = Read("cn");
        string[] english = Read("en");
        // Looked at after both languages are read, so an id missing from either table shows up
        // here.
        Assert.Empty(world.Log.Errors);
        Assert.DoesNotContain("", chinese);
        Assert.DoesNotContain("", english);
        Assert.All(english, text => Assert.DoesNotMatch("[\u4e00-\u9fff]", text));
        Assert.Equal(("简介", "结构", "当前视图"), (Of(8), Of(87), Of(91))); // compared by the program

        string[] Read(string language)
        {
            MultiLanguageSystem.Instance.SetLanguage(language);
            return [.. ids.Select(MultiLanguageSystem.Instance.GetTxtContent)];
        }

        // The id must be among those gathered; otherwise IndexOf gives -1 and the access throws.
        string Of(int id) => chinese[Array.IndexOf(ids, id)];
    }

    /// <summary>
    /// Finds only calls with a plain number as first argument. An id that is computed or held in a
    /// variable has to be added to the known list by hand.
    /// </summary>
    [GeneratedRegex(@"(?:GetTxtContent|GetTextData)\((\d+)")]
    private static partial Regex Call();

    [GeneratedRegex(@" words (\d+)")]
    private static partial Regex Property();

    /// <summary>
    /// Both ends are included: Range(9, 15) gives the seven numbers from 9 to 15.
    /// </summary>
    private static IEnumerable<int> Range(int first, int last) => Enumerable.Range(first, last - first + 1);

    private static IEnumerable<int> Used(string folder, string pattern, Regex use) =>
        Directory.EnumerateFiles(Path.Combine(Root(), folder), pattern, SearchOption.AllDirectories)
            .SelectMany(file => use.Matches(File.ReadAllText(file))).Select(match => int.Parse(match.Groups[1].Value));

    /// <summary>
    /// The compiler fills in the path of this source file, and three levels up from its folder is
    /// the root. The sources must therefore still lie where they were built.
    /// </summary>
    private static string Root([CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../../.."));
}
