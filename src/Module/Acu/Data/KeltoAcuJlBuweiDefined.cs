using System.ComponentModel.DataAnnotations.Schema;
using System.Globalization;

namespace Kelto.Module;

/// <summary>A meridian. Lists hold part names, parted by commas.</summary>
public sealed class KeltoAcuJlBuweiDefinition
{
    private const char Mark = '#';
    private readonly Dictionary<string, bool> marks = [];
    private string points = "";

    /// <summary>One more than the meridian's line number.</summary>
    [Column("jl_id")]
    public int JlId { get; set; }

    [Column("jl_no")]
    public string JlNo { get; set; } = "";

    public string type { get; set; } = "";

    [Column("jl_name")]
    public string JlName { get; set; } = "";

    [Column("label_a")]
    public string LabelA { get; set; } = "";

    [Column("noun_desc")]
    public string NounDesc { get; set; } = "";

    /// <summary>The parts of its inner course.</summary>
    [Column("neibuxunxun")]
    public string Neibuxunxun { get; set; } = "";

    [Column("huangdineijing")]
    public string Huangdineijing { get; set; } = "";

    [Column("binghou")]
    public string Binghou { get; set; } = "";

    [Column("zhuzhi")]
    public string Zhuzhi { get; set; } = "";

    [Column("gejue")]
    public string Gejue { get; set; } = "";

    [Column("fenbu")]
    public string FenBu { get; set; } = "";

    /// <summary>Parts hidden while the meridian shows.</summary>
    [Column("yincangzhedang")]
    public string Yincangzhedang { get; set; } = "";

    /// <summary>The balls of its acupoints, by their plain names. The table marks those on the meridian proper with "#1".</summary>
    [Column("qiu_list")]
    public string QiuList
    {
        get => points;
        set
        {
            string[][] entries = [.. value.Split(',').Select(entry => entry.Split(Mark))];
            marks.Clear();
            foreach (string[] entry in entries.Where(entry => entry.Length > 1))
            {
                marks[entry[0]] = entry[1] == "1";
            }

            points = string.Join(',', entries.Select(entry => entry[0]));
        }
    }

    /// <summary>The names in <see cref="QiuList"/>.</summary>
    public string[] Points => PartNamesOf(points);

    [Column("jingbie")]
    public string Jingbie { get; set; } = "";

    [Column("jingjing")]
    public string Jingjing { get; set; } = "";

    [Column("luomai")]
    public string Luomai { get; set; } = "";

    [Column("pibu")]
    public string Pibu { get; set; } = "";

    [Column("jiepou")]
    public string JiePou { get; set; } = "";

    [Column("line_model_list")]
    public string LineModelList { get; set; } = "";

    [Column("line_hight_model_list")]
    public string LineHightModelList { get; set; } = "";

    /// <summary>The measures of bone proportion.</summary>
    public string gdfc_modellist { get; set; } = "";

    /// <summary>Whether an acupoint lies on the meridian proper; none where the table doesn't tell.</summary>
    public bool? IsOnMeridian(string ball) => marks.TryGetValue(ball, out bool isOn) ? isOn : null;

    /// <summary>The names of a comma list.</summary>
    internal static string[] PartNamesOf(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}

public sealed class KeltoAcuJlBuweiDefined : ListDefined<KeltoAcuJlBuweiDefinition>
{
    protected override string ParsedName => "acu_jl_buwei";

    protected override bool FollowsLanguage => true;

    public static KeltoAcuJlBuweiDefined GetInstance() => Loaded<KeltoAcuJlBuweiDefined>();

    /// <summary>The meridians whose ids stand in a comma list, in the table's order.</summary>
    public List<KeltoAcuJlBuweiDefinition> GetJlListByIds(string idList)
    {
        string[] ids = idList.Split(',');
        return list.FindAll(row => ids.Contains(Id(row)));
    }

    public KeltoAcuJlBuweiDefinition? GetJlListById(string jlId) => list.Find(row => Id(row) == jlId);

    public KeltoAcuJlBuweiDefinition? GetJlListByJlNo(string JlNo) => list.Find(row => row.JlNo == JlNo);

    private static string Id(KeltoAcuJlBuweiDefinition row) => row.JlId.ToString(CultureInfo.InvariantCulture);
}
