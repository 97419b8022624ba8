/*
 * Shows the parts of a chosen nerve and, on request, its muscles. KayaSelectNerve hides the
 * previous choice, remembers both name lists of the new row and shows the nerve alone;
 * KayaZhiPeiMuscle later shows or hides the remembered muscles. A reset from the base goes through
 * ForgetChoice and empties both lists. ChooseFound leads from a found point to the scene of its
 * nerve.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>Shows the chosen nerve, and the muscles that it supplies when asked for.</summary>
public sealed class KayaNerveModelView : KayaModelView
{
    private string[] _currentShowMuscle = [];
    private string[] _currentShowNerve = [];

    private KayaNerveModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, List<string>? emergency, List<string>? hidden)
        : base(scene, noun, id, place, emergency, hidden)
    {
    }

    public static KayaNerveModelView Create(
        BaseKeltoScene scene, string noun, FunctionID functionId, Vector3 screenLocation, PPTRkeyMode pptRkeyMode,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null) =>
        new(scene, noun, functionId, screenLocation, additionalEmergencyList, additionalHideModelList);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.KayaSelectNerve:
                KayaSelectNerve(para as kevr_kaya_nerve_v2, true);
                break;
            case SceneMessageCMD.KayaZhiPeiMuscle when para is bool isShown:
                KayaZhiPeiMuscle(isShown);
                break;
        }
    }

    public void KayaSelectNerve(kevr_kaya_nerve_v2? row, bool isSetCamera)
    {
        if (row is null)
        {
            return;
        }

        // Hides by the old names, so it has to run before the next line overwrites them.
        CancelSelectNerve();
        (_currentShowNerve, _currentShowMuscle) = (Split(row.load_nerve), Split(row.load_muscle));
        // The muscles stay hidden here and wait for KayaZhiPeiMuscle.
        SetModelsVisible(_currentShowNerve, true);
        if (isSetCamera)
        {
            ChangeCamera(row.camera_params, false);
        }
    }

    /// <summary>A point where a nerve is trapped lies in the scene of its nerve.</summary>
    public override void ChooseFound(string name)
    {
        string nerve = KayaInfoDefined.GetInstance().GetKayaInfo(name)?.nevel_no ?? "";
        // Only nerves of this scene's noun are searched; a point of another noun, or an unknown
        // one, opens nothing.
        if (KayaNerveDefined.GetInstance().GetNerveListByNoun(Scene.SceneNoun).Find(row => row.nevel_no == nerve) is { } own)
        {
            // Handed over before the scene is built, so that the found point is waiting for the
            // scene that opens.
            SceneManagement.instance.SendParaToNextScene("searchModel", new SearchResDefinition { ResNo = name });
            KayaSecondScene.Build(own, own.camera_params, Scene.SceneNoun, PPTRkeyMode.CopyPTT, AddScentType.Overlay);
        }
    }

    public void KayaZhiPeiMuscle(bool isShow) => SetModelsVisible(_currentShowMuscle, isShow);

    /// <summary>Hides what the last choice has shown.</summary>
    public void CancelSelectNerve()
    {
        SetModelsVisible(_currentShowMuscle, false);
        SetModelsVisible(_currentShowNerve, false);
        // Both fields may share one empty array, because the arrays are replaced as a whole and
        // their elements are not written.
        _currentShowMuscle = _currentShowNerve = [];
    }

    protected override void ShowFirstState() => ShowSkin(false);

    protected override void ForgetChoice() => CancelSelectNerve();
}
