/*
 * Reads the menu columns of kevr_noun into a list of its own and finds a content item's row there
 * by number.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>The layer menus that a content item names.</summary>
public sealed class RightMenuRmListDefinition
{
    public string nounNo { get; set; } = "";

    [Column("rm_list")]
    public string rmList { get; set; } = "";

    [Column("rm_layerlist_list")]
    public string rmLayerList { get; set; } = "";
}

public sealed class RightMenuRmListDefined : ListDefined<RightMenuRmListDefinition>
{
    protected override string ParsedName => "kevr_noun";

    public static RightMenuRmListDefined GetInstance() => Loaded<RightMenuRmListDefined>();

    /// <summary>
    /// A null or empty number gives null without a search; of repeated numbers the first row
    /// counts.
    /// </summary>
    public RightMenuRmListDefinition? GetRmList(string? nounNo) =>
        string.IsNullOrEmpty(nounNo) ? null : list.Find(noun => noun.nounNo == nounNo);

    public bool IsHaveCurrentNoun(string? nounNo) => GetRmList(nounNo) is not null;
}
