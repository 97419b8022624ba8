using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>A content item that a scene shows.</summary>
public sealed class kevr_noun
{
    [Key]
    public int id { get; set; }

    /// <summary>The content's number, by which everything asks for it.</summary>
    public string nounNo { get; set; } = "";

    /// <summary>The camera at the start, as JSON.</summary>
    public string camera_params { get; set; } = "";

    /// <summary>Prefixes of the part names, parted by commas; in old rows a rotation.</summary>
    public string camParentRot { get; set; } = "";

    public string camParentPos { get; set; } = "";

    public string nounName { get; set; } = "";

    /// <summary>Ids of the layer menus, such as "3,7".</summary>
    public string rm_list { get; set; } = "";

    /// <summary>The layers of each menu, such as "(1,2,3):(1)".</summary>
    public string rm_layerlist_list { get; set; } = "";

    /// <summary>Shown parts that stand in more than one menu.</summary>
    public string rm_repeat { get; set; } = "";

    /// <summary>The template that carries the timeline.</summary>
    public string collection_b { get; set; } = "";

    public string nounType { get; set; } = "";

    /// <summary>Part names and their display states, as JSON.</summary>
    public string submodelList { get; set; } = "";

    /// <summary>Ultrasound nouns keep their icon's address here.</summary>
    public string cameraDistance { get; set; } = "";

    /// <summary>The layer at which each menu starts, such as "2,0".</summary>
    public string layer_list { get; set; } = "";

    /// <summary>Templates: those needed at once, a colon, those that may follow.</summary>
    public string secondLoad { get; set; } = "";

    /// <summary>Selects the scene class.</summary>
    public string sceneType { get; set; } = "";

    public string business_list { get; set; } = "";

    public string function_type { get; set; } = "";

    /// <summary>"n" for a live row.</summary>
    public string is_delete { get; set; } = "";

    public string update_time { get; set; } = "";

    public string split_data { get; set; } = "";

    public kevr_noun Copy() => (kevr_noun)MemberwiseClone();
}
