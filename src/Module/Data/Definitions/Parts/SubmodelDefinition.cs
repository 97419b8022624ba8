using System.ComponentModel.DataAnnotations.Schema;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>One part of a model: its names, its texts and its places in body, menus and tree.</summary>
public class SubmodelDefinition
{
    public SubmodelDefinition()
    {
    }

    /// <summary>From a changed row that the server sends.</summary>
    public SubmodelDefinition(JsonObject row)
    {
        sm_name = row.TextOf("sm_name");
        sm_ch_name = row.TextOf("sm_ch_name");
        sm_en_name = row.TextOf("sm_en_name");
        sm_description = row.TextOf("sm_description");
        right_menu_name = row.TextOf("right_menu_name");
        layer = row.NumberOf("layer");
        partion_name = row.TextOf("partion_name");
        rm_id = row.NumberOf("rm_id");
        position = row.TextOf("position");
        parent = row.TextOf("parent");
        support_solo = row.TextOf("support_solo");
        label = row.TextOf("label");
        update_time = row.TextOf("update_time");
    }

    /// <summary>The part's name, the same as its mesh object's.</summary>
    public string sm_name { get; set; } = "";

    public string sm_ch_name { get; set; } = "";

    public string sm_en_name { get; set; } = "";

    public string sm_description { get; set; } = "";

    public string right_menu_name { get; set; } = "";

    public int layer { get; set; }

    /// <summary>The body region.</summary>
    public string partion_name { get; set; } = "";

    /// <summary>The layer menu's id; 3 is a muscle.</summary>
    public int rm_id { get; set; }

    /// <summary>A rotation centre of its own, "(x, y, z)" with x negated.</summary>
    public string position { get; set; } = "";

    /// <summary>The model that the part belongs to; empty for one that stands by itself.</summary>
    public string parent { get; set; } = "";

    public string layer_parent_name { get; set; } = "";

    public string support_solo { get; set; } = "";

    public string label { get; set; } = "";

    public string update_time { get; set; } = "";

    /// <summary>The leaf of the layer tree that shows this part; set by the tree, gone when the table is read again.</summary>
    [NotMapped]
    public object? LayerInfo { get; set; }
}
