/*
 * Shows one nerve with its points and keeps the chosen point highlighted. A choice comes either as
 * a row from the list or as a tapped object, which KayaDianSelect turns into a row and passes on
 * to the others; both end in KayaSelectKayaDian. That method remembers the parts named in the
 * row's kayawu but leaves them hidden until KayaJieGou asks for them. The remembered names and the
 * highlighted model are the state that a new choice or a reset has to undo.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows a nerve with the points where it can be trapped; one is chosen, here or in the list.</summary>
public sealed class KayaDianModelView : KayaModelView
{
    /// <summary>
    /// Null when the view stands in another kind of scene; ShowFirstState then leaves out the nerve
    /// and its points.
    /// </summary>
    private readonly KayaSecondScene? _scene;
    private string[] _currentKayaWuList = [];
    private Model? _oldSelectModel;

    private KayaDianModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, List<string>? emergency, List<string>? hidden)
        : base(scene, noun, id, place, emergency, hidden) => _scene = scene as KayaSecondScene;

    public static KayaDianModelView Create(
        BaseKeltoScene scene, string noun, FunctionID functionId, Vector3 screenLocation, PPTRkeyMode pptRkeyMode,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null) =>
        new(scene, noun, functionId, screenLocation, additionalEmergencyList, additionalHideModelList);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // The base handles Reset; the cases below add the commands of this level. Those with a
        // bool are ignored when the payload is of another type.
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CFDShowSkin when para is bool isShown:
                ShowSkin(isShown);
                break;
            case SceneMessageCMD.KayaSelectKayaDian:
                KayaSelectKayaDian(para as kevr_kaya_info_v2, true);
                break;
            case SceneMessageCMD.KayaDianSelect:
                KayaDianSelect(para as SceneObject);
                break;
            case SceneMessageCMD.KayaJieGou when para is bool isShown:
                KayaJieGou(isShown);
                break;
        }
    }

    public void KayaSelectKayaDian(kevr_kaya_info_v2? row, bool isSetCamera)
    {
        if (row is null)
        {
            return;
        }

        // Must come before the list is replaced, since the old names are needed to hide the old
        // parts.
        ResetKayaWuModel();
        _currentKayaWuList = Split(row.kayawu);
        SelectKayaWuModel(GetModelByName(row.kaya_no));
        if (isSetCamera)
        {
            ChangeCamera(row.camera_params, false);
        }
    }

    /// <summary>Shows what traps the nerve; the skin would cover it.</summary>
    public void KayaJieGou(bool isShow)
    {
        SetModelsVisible(_currentKayaWuList, isShow);
        if (isShow)
        {
            ShowSkin(false);
        }
    }

    /// <summary>A tapped point: list and panel follow.</summary>
    public void KayaDianSelect(SceneObject? tapped)
    {
        if (tapped is null)
        {
            return;
        }

        kevr_kaya_info_v2? row = KayaInfoDefined.GetInstance().GetKayaInfo(tapped.Name);
        // This view is left out of the message, so it makes the choice itself on the next line.
        SendMessageInModelView(Id, FunctionID.All_Exclude_Myself, SceneMessageCMD.KayaSelectKayaDian, row);
        KayaSelectKayaDian(row, true);
    }

    protected override void ShowFirstState()
    {
        ShowSkin(false);
        if (_scene is not null)
        {
            // The list is split at commas: "a,b" shows the parts a and b. The points come from the
            // template named by CurKayaNo, or none if it is not found.
            SetModelsVisible(Split(_scene.CurKayaNerveInfo.load_nerve), true);
            SetModelsVisible(NamesIn(_scene.CurKayaNo), true);
        }

        ChangeCamera(CameraParams, false);
    }

    protected override void ForgetChoice()
    {
        ResetKayaWuModel();
        ResetSelectModel();
    }

    private void ResetKayaWuModel()
    {
        SetModelsVisible(_currentKayaWuList, false);
        _currentKayaWuList = [];
    }

    private void ResetSelectModel()
    {
        // A model that is gone is passed over, and the field is cleared either way.
        _oldSelectModel.Alive()?.BecomeNormal();
        _oldSelectModel = null;
    }

    private void SelectKayaWuModel(Model? point)
    {
        // A point without a model leaves the earlier highlight and its field as they are.
        if (point is not null)
        {
            ResetSelectModel();
            point.BecomeHight();
            _oldSelectModel = point;
        }
    }
}
