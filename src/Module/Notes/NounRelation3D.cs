namespace Kelto.Module;

/// <summary>A content number of the older 3D edition and today's.</summary>
public class NounRelation3D
{
    public string appid_3d { get; set; } = "";

    public string noun_corvalis { get; set; } = "";
}
