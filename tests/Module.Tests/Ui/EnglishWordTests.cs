using System.Text.RegularExpressions;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>What stands around a model speaks English too.</summary>
public sealed partial class EnglishWordTests
{
    /// <summary>Packages with some English words whose pages are in Chinese only: practice, lessons, and pages that a server fills.</summary>
    private static readonly string[] chineseOnly = ["AcuPractice", "Common", "Courseware", "FBXToExcel", "StudyModeCatalog", "TimeStitch", "UtilityPanelPage", "WebView"];

    /// <summary>Panels for practice and exams, and texts that only show how a panel looks.</summary>
    private static readonly Regex chinesePanel = new("^(AcuPractice|ACUExam|AcuTouchArea|ChallengeGame|KFAppraise|AcuXunXing|BarReading|MultiPanel|NounRow|Sacn|HotView|PreSearchView|Groups|TopParentChild|ProgressPanel)");

    [Fact]
    public void Every_text_around_a_model_has_English_words()
    {
        using var world = new World();
        UiPackage.Branch = "en";
        string[] missing =
        [
            .. Directory.GetFiles(Path.Combine(world.Folders.Package, "ui"), "words.en", SearchOption.AllDirectories).Select(file => Path.GetDirectoryName(file)!)
                .Where(package => !chineseOnly.Contains(Path.GetFileName(package)))
                .SelectMany(package => Directory.GetFiles(package, "*.ui")).Where(file => !chinesePanel.IsMatch(Path.GetFileName(file)))
                .SelectMany(file => File.ReadLines(file).Where(line => !line.TrimStart().StartsWith('#') && !line.Contains("example \""))
                    .SelectMany(line => Text().Matches(line).Select(text => text.Groups[1].Value))
                    .Where(text => UiPackage.Say(Path.GetFileName(Path.GetDirectoryName(file))!, text) == text)
                    .Select(text => $"{Path.GetFileName(file)}: {text}")),
        ];
        Assert.Empty(missing);
    }

    /// <summary>Columns whose short words stand on buttons and beside values.</summary>
    [Theory]
    [InlineData("kelto_anim_dy_range", "dy_type")]
    [InlineData("acu_jl_buwei", "label_a")]
    [InlineData("kevr_kf_anim_info", "am_ch_name")]
    [InlineData("free_anim_info", "ch_name")]
    public void Every_label_from_the_content_has_English_words(string table, string column)
    {
        using var content = new ContentCopy();
        UiPackage.Branch = "en";
        Assert.DoesNotContain(
            ContentRows.Read(row => row.Text(0), $"select distinct {column} from {table} where {column} != ''"),
            label => UiPackage.Say("SceneWords", label) == label);
    }

    [GeneratedRegex("\"([^\"\\n]*[\\u4e00-\\u9fff][^\"\\n]*)\"")]
    private static partial Regex Text();
}
