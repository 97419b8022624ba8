namespace Kelto.Module;

/// <summary>The materials of a part in its three states.</summary>
public class ModelMatRelation
{
    public string sm_name { get; set; } = "";

    public string normal_mat { get; set; } = "";

    public string higtlight_mat { get; set; } = "";

    public string translucent_mat { get; set; } = "";
}

/// <summary>A material that takes the place of a part's own.</summary>
public class ModelRelationMat
{
    public string sm_name { get; set; } = "";

    public string material_name { get; set; } = "";
}
