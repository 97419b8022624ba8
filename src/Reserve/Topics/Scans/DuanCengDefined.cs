/*
 * Defines the rows of two tables on cross-sections and the classes that hold them. Each holder
 * names its table through ParsedName and is reached through GetInstance, which relies on the
 * inherited Loaded. Layers are handed out as a whole list, while relations are looked up by scan
 * frame or by model.
 */
namespace Kelto.Module;

/// <summary>One layer of a cross-section: its scan, and the parts above and below the cut.</summary>
public sealed class DuanCengLayerInfoDefinition
{
    public int layer_no { get; set; }

    public string icon_url { get; set; } = "";

    /// <summary>The height of the cut.</summary>
    public string shuipingmian_y { get; set; } = "";

    public string ct_model_name { get; set; } = "";

    public string ct_struct_model_list { get; set; } = "";

    /// <summary>
    /// Kept as raw text like the other lists and camera parameters here; nothing in the row splits
    /// or checks it.
    /// </summary>
    public string duanceng_up_list { get; set; } = "";

    public string camera_params_up { get; set; } = "";

    public string duanceng_down_list { get; set; } = "";

    public string camera_params_down { get; set; } = "";
}

public sealed class DuanCengLayerInfoDefined : ListDefined<DuanCengLayerInfoDefinition>
{
    protected override string ParsedName => "duanceng_layer_info";

    public static DuanCengLayerInfoDefined GetInstance() => Loaded<DuanCengLayerInfoDefined>();

    /// <summary>
    /// Hands on the inherited list, not a copy made here.
    /// </summary>
    public List<DuanCengLayerInfoDefinition> GetList() => list;
}

/// <summary>The models above and below the frame of a scan.</summary>
public sealed class DuanCengRelationDefinition
{
    public string ct_kuang_name { get; set; } = "";

    public string duanceng_up_model_name { get; set; } = "";

    public string duanceng_down_model_name { get; set; } = "";
}

public sealed class DuanCengRelationDefined : ListDefined<DuanCengRelationDefinition>
{
    protected override string ParsedName => "duanceng_relation";

    public static DuanCengRelationDefined GetInstance() => Loaded<DuanCengRelationDefined>();

    /// <summary>
    /// Compares the exact name, case included; the first matching row counts, and null means there
    /// is none.
    /// </summary>
    public DuanCengRelationDefinition? GetInfoByCtKuangName(string name) => list.Find(row => row.ct_kuang_name == name);

    /// <summary>
    /// Matches either side of the cut, so the row alone does not tell whether the name was the
    /// upper or the lower model; compare again to learn that.
    /// </summary>
    public DuanCengRelationDefinition? GetInfoByDuanCengModelName(string name) =>
        list.Find(row => row.duanceng_up_model_name == name || row.duanceng_down_model_name == name);
}
