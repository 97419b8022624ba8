using System.Numerics;

namespace Kelto.Module;

/// <summary>What the views of all levels share: lists of parts by name, and the skin.</summary>
public abstract class KayaModelView(
    BaseKeltoScene scene, string noun, FunctionID id, Vector3 place,
    List<string>? additionalEmergencyList, List<string>? additionalHideModelList)
    : AnatomyModelView(scene, noun, id, place, 0, 0, 0, 0, additionalEmergencyList, additionalHideModelList)
{
    private const string Skin = "integumentary_3";

    private string[] pifuModelNameList = [];

    /// <summary>The view of the level before; deeper levels begin with it.</summary>
    public string CameraParams { get; set; } = "";

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        ShowFirstState();
        UpdateDisplayModelsListInformation();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.Reset)
        {
            Reset();
            ShowFirstState();
            ForgetChoice();
        }
    }

    /// <summary>What the level shows before anything is chosen.</summary>
    protected abstract void ShowFirstState();

    /// <summary>Takes away what the last choice has shown.</summary>
    protected virtual void ForgetChoice()
    {
    }

    protected void ShowSkin(bool isShown)
    {
        pifuModelNameList = pifuModelNameList.Length > 0 ? pifuModelNameList : NamesIn(Skin);
        SetModelsVisible(pifuModelNameList, isShown);
    }

    protected string[] NamesIn(string template) =>
        LoadTemplate.instance.FindTemplateInstance(template, this)?.Get<TemplateData>()?.name ?? [];

    protected static string[] Split(string list) => string.IsNullOrWhiteSpace(list) ? [] : list.Split(',');
}
