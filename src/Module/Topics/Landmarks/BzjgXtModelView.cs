using System.Numerics;

namespace Kelto.Module;

/// <summary>The view of details of a bone: its marks, structures and forms.</summary>
[StandIn]
public class BzjgXtModelView : PendingView
{
    public BzjgXtModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation)
        : base(scene, noun, id, screenLocation)
    {
    }

    private BzjgXtModelView(BaseKeltoScene scene, AnatomyModelView? parent, string sceneType, string model)
        : base(scene, RecipeParts.Place, parent, model, sceneType)
    {
    }

    /// <summary>One structure and its details.</summary>
    public static BzjgXtModelView Create(
        BaseKeltoScene scene, AnatomyModelView? parent, string sceneType, string subModelName, string colorKey,
        List<BZJGXT> list, string type, bool isDefaultHigh)
    {
        var view = new BzjgXtModelView(scene, parent, sceneType, subModelName);
        if (parent is null && list.Find(row => $"{row.r},{row.g},{row.b}" == colorKey) is { } detail)
        {
            view._kevrNoun?.camera_params = detail.camera_params;
        }

        return view;
    }

    public static string GetTypeBySceneType(string sceneType) => sceneType switch
    {
        "ALL_BONE_Form" or "BONE_Form" => "XT",
        "ALL_BONE_SIGN" or "BONE_SIGN" => "BZ",
        _ => "JG",
    };

    /// <summary>The structure that is picked.</summary>
    public virtual string GetCurSmName() => Noun;

    /// <summary>The colour that marks the picked detail.</summary>
    public virtual string GetRgb() => GetKevrNoun()?.nounType ?? "";

    /// <summary>Marks the structure of a pick object.</summary>
    public void ChangeSelectColor(string name, bool isClick)
    {
    }

    public void ResetOldSelectColor(bool needReset)
    {
    }

    /// <summary>Lights the structure of a pick object as a hint.</summary>
    public void BecomeHighPZK(string name)
    {
    }

    public void BecomeNormalPZK()
    {
    }
}
