using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>One result of a search.</summary>
public sealed class SearchResDefinition
{
    private static readonly (string Word, int TextId)[] categories = [("结构", 87), ("视频", 88), ("图文", 86), ("文章", 89), ("模型", 90)];

    [Column("res_name")]
    public string ResName { get; set; } = "";

    /// <summary>The content number that opens the result.</summary>
    [Column("app_id")]
    public string AppId { get; set; } = "";

    [Column("app_name")]
    public string AppName { get; set; } = "";

    /// <summary>What to select inside the content: a part, an acupoint's ball and the like.</summary>
    [Column("res_no")]
    public string ResNo { get; set; } = "";

    [Column("classify")]
    public string Classify { get; set; } = "";

    [Column("res_icon")]
    public string ResIcon { get; set; } = "";

    [Column("res_type")]
    public string ResType { get; set; } = "";

    [Column("moudle_name")]
    public string MoudleName { get; set; } = "";

    /// <summary>The category's word in the current language.</summary>
    [Column("search_type")]
    public string SearchType { get; set; } = "";

    /// <summary>The category's place among the result tabs, from 0 to 4.</summary>
    [NotMapped]
    public int SearchSort { get; set; }

    [NotMapped]
    public SearchResDefinition[]? Children { get; set; }

    [NotMapped]
    public string sceneType { get; set; } = "";

    [NotMapped]
    public ModuleResItem? ModuleResItem { get; set; }

    /// <summary>
    /// Takes the tab's place and its name from the category's word. The tables have that word in Chinese, whatever the
    /// user reads.
    /// </summary>
    internal SearchResDefinition Sorted()
    {
        int place = Array.FindIndex(categories, category => category.Word == SearchType);
        SearchSort = Math.Max(0, place);
        SearchType = place < 0 ? SearchType : MultiLanguageSystem.Instance.GetTxtContent(categories[place].TextId);
        return this;
    }
}
