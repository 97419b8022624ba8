using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The looks with which structures are marked, for all views of landmarks; and in the older views the skeleton's forms:
/// plain, with landmarks, structures, divisions or muscle ends.
/// </summary>
public sealed partial class BzjgFunctionTypeCtrl : Component
{
    private const string Folder = "Materials/Landmarks/";

    /// <summary>Bones, discs and cartilage: as they are, lit and see-through; and what the heart consists of.</summary>
    private static readonly string[] names =
        ["Bone", "BoneLit", "BoneClear", "Disc", "DiscLit", "DiscClear", "Cartilage", "CartilageLit", "CartilageClear", "Heart", "Artery", "Vein"];

    private Material? overlay;
    private List<Material>? materials;

    public static BzjgFunctionTypeCtrl? Instance => ScenePlaced.Find<BzjgFunctionTypeCtrl>();

    /// <summary>Lies over a part and colours it where a picture is bright.</summary>
    public Material? templateHighMat => overlay ??= BuiltIn.Load<Material>(Folder + "Area");

    public List<Material> currentAllMats => materials ??= [.. names.Select(name => BuiltIn.Load<Material>(Folder + name)).OfType<Material>()];

    public Material? FindMaterial(string name) => currentAllMats.Find(material => material.Name == name);

    protected override void Created()
    {
        SceneManagement stack = SceneManagement.instance;
        stack.OnInitSubmodel += (type, _) => Begin(type);
        stack.Older.OldSceneExits += _ => Leave();
        stack.Older.DetailEnds += type =>
        {
            if (type == SingleType)
            {
                ExitSingleJGScene();
            }
        };
        OlderView.Current.Closes += Leave;
        GugeViewChange.OnChangeModelMat += ChangeModelMat;
    }

    internal static string MissingMaterial(ModelRelationMat row) =>
        $"not found Material ===modelRelationMats[i].sm_name{row.sm_name}==modelRelationMats[i].material_name=={row.material_name}";
}
