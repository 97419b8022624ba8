namespace Kelto.Module;

/// <summary>A part name of the older 3D edition and today's.</summary>
public class ModelRelation3D
{
    public string model_name_3d { get; set; } = "";

    public string model_name_corvalis { get; set; } = "";
}
