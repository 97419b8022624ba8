using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>An acupuncture content item: its meridians and its left menu.</summary>
public sealed class KeltoAcuNounDefinition
{
    [Column("noun_no")]
    public string NounNo { get; set; } = "";

    [Column("noun_name")]
    public string NounName { get; set; } = "";

    /// <summary>Ids of meridians, parted by commas.</summary>
    [Column("jl_list")]
    public string JlList { get; set; } = "";

    /// <summary>"System", "multiple", "jl", "point" or "anatomytrain".</summary>
    [Column("menu_type")]
    public string MenuType { get; set; } = "";

    [Column("menu_list")]
    public string MenuList { get; set; } = "";
}

public sealed class KeltoAcuNounDefined : ListDefined<KeltoAcuNounDefinition>
{
    protected override string ParsedName => "acu_noun";

    protected override bool FollowsLanguage => true;

    public static KeltoAcuNounDefined GetInstance() => Loaded<KeltoAcuNounDefined>();

    public KeltoAcuNounDefinition? GetAcuNounByNoun(string noun) => list.Find(row => row.NounNo == noun);
}
