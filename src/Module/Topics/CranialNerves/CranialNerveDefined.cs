/*
 * Holds the texts and part names of each nerve, and the list from which the older panel takes its
 * rows. The comma-separated texts are stored as read, and the list properties split them on
 * demand.
 */
namespace Kelto.Module;

/// <summary>A cranial nerve. Lists hold part names, parted by commas.</summary>
public sealed class CranialNerveDefiniton
{
    public string btnsId { get; set; } = "";

    public string cn_name { get; set; } = "";

    public string en_name { get; set; } = "";

    public string description { get; set; } = "";

    public string nerveroot { get; set; } = "";

    public string lujing { get; set; } = "";

    public string fenbu { get; set; } = "";

    public string xianwei_models { get; set; } = "";

    /// <summary>
    /// One bit per colour swatch of the panel, lowest first; 5, binary 101, turns on the first and
    /// the third.
    /// </summary>
    public int xianwei_btns { get; set; }

    public string roma_name { get; set; } = "";

    public string btn_name { get; set; } = "";

    public string group1_1 { get; set; } = "";

    /// <summary>
    /// A new list on each read; empty text gives one empty name, and spaces aren't trimmed.
    /// </summary>
    public List<string> nerveroots => [.. nerveroot.Split(',')];

    public List<string> strLuJing => [.. lujing.Split(',')];

    public List<string> strFenBu => [.. fenbu.Split(',')];

    public List<string> strXianWeiModels => [.. xianwei_models.Split(',')];

    public List<string> strgroup1_1 => [.. group1_1.Split(',')];
}

public sealed class CranialNerveDefined : ListDefined<CranialNerveDefiniton>
{
    public const string cnd = "CranialNerve";

    protected override string ParsedName => cnd;

    protected override bool FollowsLanguage => true;

    public static CranialNerveDefined GetInstance() => Loaded<CranialNerveDefined>();
}
