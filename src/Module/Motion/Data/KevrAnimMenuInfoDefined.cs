/*
 * Holds the names and icons of menu buttons, the last link in the chain from motion to stage,
 * joint and menu data. It reads no other table, and KevrAnimMenuDataDefined looks its rows up by
 * number.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>The name and icon of a menu button.</summary>
public sealed class KevrAnimMenuInfoDefinition
{
    [Column("menu_id")]
    public int MenuId { get; set; }

    [Column("menu_no")]
    public string MenuNo { get; set; } = "";

    [Column("menu_ch_name")]
    public string MenuChName { get; set; } = "";

    [Column("menu_icon_url")]
    public string MenuIconUrl { get; set; } = "";
}

public sealed class KevrAnimMenuInfoDefined : ListDefined<KevrAnimMenuInfoDefinition>
{
    protected override string ParsedName => "kevr_anim_menu_info";

    public static KevrAnimMenuInfoDefined GetInstance() => Loaded<KevrAnimMenuInfoDefined>();

    /// <summary>
    /// The comparison is exact, and the first match wins; null when the number is unknown.
    /// </summary>
    public KevrAnimMenuInfoDefinition? GetMenuInfoByMenuNo(string menuNo) => list.Find(row => row.MenuNo == menuNo);
}
