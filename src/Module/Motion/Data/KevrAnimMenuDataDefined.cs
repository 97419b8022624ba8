/*
 * Holds the menu data of joints and joins each row to the name and icon of its button. Init looks
 * up MenuNo in KevrAnimMenuInfoDefined once the rows are read, and KevrAnimJointDefined then
 * collects the finished rows for its joints.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>The parts behind one menu button of a joint.</summary>
public sealed class KevrAnimMenuDataDefinition
{
    [Column("menu_data_id")]
    public int MenuDataId { get; set; }

    [Column("menu_data_no")]
    public string MenuDataNo { get; set; } = "";

    [Column("menu_no")]
    public string MenuNo { get; set; } = "";

    [Column("menu_contain_state")]
    public string MenuContainState { get; set; } = "";

    [Column("model_list")]
    public string ModelList { get; set; } = "";

    /// <summary>
    /// Null when no row of the menu info has this MenuNo, so a reader has to check it.
    /// </summary>
    [NotMapped]
    public KevrAnimMenuInfoDefinition? MenuInfoDefinition { get; set; }
}

public sealed class KevrAnimMenuDataDefined : ListDefined<KevrAnimMenuDataDefinition>
{
    protected override string ParsedName => "kevr_anim_menu_data";

    internal override IReadOnlyCollection<string> ReadTables => ["kevr_anim_menu_data", "kevr_anim_menu_info"];

    public static KevrAnimMenuDataDefined GetInstance() => Loaded<KevrAnimMenuDataDefined>();

    public override void Init(string tableName)
    {
        KevrAnimMenuInfoDefined infos = KevrAnimMenuInfoDefined.GetInstance();
        base.Init(tableName);
        // Runs after base.Init because it walks the rows that were just read; MenuNo is the key on
        // both sides.
        list.ForEach(menu => menu.MenuInfoDefinition = infos.GetMenuInfoByMenuNo(menu.MenuNo));
    }

    /// <summary>
    /// Tests each row against the numbers, so the rows come in the list's order whatever order the
    /// joint names them in.
    /// </summary>
    public List<KevrAnimMenuDataDefinition> GetMenuDataDefByMenuDataNos(ICollection<string> menuDataNos) =>
        list.FindAll(row => menuDataNos.Contains(row.MenuDataNo));
}
