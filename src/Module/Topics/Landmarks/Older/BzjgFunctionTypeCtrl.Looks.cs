using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The forms of the skeleton in the older menu: plain, or with all that can be tapped of one kind.</summary>
public sealed partial class BzjgFunctionTypeCtrl
{
    private const string Plain = "PT";
    private const string Skeleton = "GG";

    private const string Ends = "QZD";

    /// <summary>The pick meshes of each form, in a template of their own.</summary>
    private static readonly Dictionary<string, string> templates =
        new() { ["JG"] = "GXJG", ["BZ"] = "GXBZ", ["XT"] = "GXXT", [Ends] = "JiRouQiZhiDian" };

    /// <summary>What the bones wore before the first change.</summary>
    private readonly Dictionary<Model, (Material? Normal, Material? Lit, Material? Clear)> NormalMatList = [];

    private string _currentSceneGugeNamesJoin = "";
    private string typename = "";

    /// <summary>Another form than the plain one is shown.</summary>
    public bool IsIntoBzjgChange { get; private set; }

    /// <summary>Muscles are told in another way while a form is shown.</summary>
    public string ReturnSendModelTitle(Model part) =>
        IsIntoBzjgChange && new DbUpdateDaoImpl().GetTemplateNameBySmName(part.Object.Name) != "JR" ? "model" : "sspModel";

    public void ChangeModelMat(string type)
    {
        IsIntoBzjgChange = type != Plain;
        UIFunction.instance?.SetCursorAndQuickHideUsage(!IsIntoBzjgChange);
        ModelControll.instance?.CancleSelect();
        if (type != Ends)
        {
            NewQZDCtrl.instance?.RightMenuCancelHight();
        }

        NewQZDCtrl.instance?.SetQzdClickModelState(type == Ends);
        Dress(type);
        Taps.Take(IsIntoBzjgChange && type != Ends); // plain bones are chosen as ever
        InstanModelType(type);
    }

    /// <summary>The skeleton is left: it is plain when it comes again.</summary>
    public void ResetGuGeOperaBzjg()
    {
        if (IsIntoBzjgChange)
        {
            ChangeModelMat(Plain);
        }

        _currentSceneGugeNamesJoin = "";
        NormalMatList.Clear();
    }

    private void Dress(string type)
    {
        Model[] bones = [.. (LoadTemplate.instance.GetModelsByTemplateName(Skeleton) ?? []).OfType<Model>().Where(bone => !bone.IsGone)];
        if (_currentSceneGugeNamesJoin.Length == 0)
        {
            _currentSceneGugeNamesJoin = string.Join(',', bones.Where(bone => bone.isActive).Select(bone => bone.Object.Name));
        }

        Dictionary<string, ModelMatRelation> looks = _bzjgDao.GetRelationsByType(type).DistinctBy(row => row.sm_name).ToDictionary(row => row.sm_name);
        foreach (Model bone in bones)
        {
            NormalMatList.TryAdd(bone, (bone.normalMat, bone.highlightMat, bone.translucentMat));
            if (type == Plain)
            {
                (bone.normalMat, bone.highlightMat, bone.translucentMat) = NormalMatList[bone];
            }
            else if (looks.GetValueOrDefault(bone.Object.Name) is { } look && FindMaterial(look.normal_mat) is { } normal)
            {
                (bone.normalMat, bone.highlightMat, bone.translucentMat) =
                    (normal, GetCurrentMatType(look.higtlight_mat), GetCurrentMatType(look.translucent_mat));
            }

            bone.setNormalMat();
        }
    }

    private Material GetCurrentMatType(string name) => FindMaterial(name) ?? currentAllMats[0];

    private void InstanModelType(string type)
    {
        ResetOldSelectColor(false);
        ModelClickController.instance?.isDoubleClickOpen = type == Plain;
        typename = templates.GetValueOrDefault(type, "");
        typeInfoData = type == Plain ? null : new BzjgXtTypeData(type, type == Ends ? Ends : typename);
        foreach (string other in templates.Values.Where(name => name != typename))
        {
            LoadTemplate.instance.UnloadSecondAssets(other);
        }

        if (typename is { Length: > 0 } wanted)
        {
            LoadTemplate.instance.LoadModelforView(
                PublicData.instance.kevrNoun?.nounNo ?? "", [wanted], null, () => ShowMesh(wanted), false, -1);
        }
    }

    /// <summary>Another form may have been chosen while the meshes came.</summary>
    private void ShowMesh(string template)
    {
        if (template != typename)
        {
            LoadTemplate.instance.UnloadSecondAssets(template);
        }
        else if (template == templates[Ends])
        {
            NewQZDCtrl.ShowSpots(LoadTemplate.instance.FindTemplateInstance(template));
        }
        else
        {
            string picks = _bzjgDao.querypzkBySmName(_currentSceneGugeNamesJoin, typeInfoData?.SplitType ?? "", true);
            ModelControll.instance?.ShowModelByNames(picks.Split(','));
        }
    }
}
