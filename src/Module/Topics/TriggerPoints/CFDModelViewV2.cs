/*
 * Drives a body model with trigger points, from loading through messages to selection.
 * LoadAssetAfter collects the points and tags the skin areas, and PostLoadProcess sets up the
 * given triggers, either one point or several. After that ReceiveMessage routes choices and
 * switches to methods that share currentTrigger, the point now chosen, and _isShowTTQ and
 * _isShowSkin, which outlive a change of point. SelectOnCfd undoes the former choice before it
 * makes the new one, and a tap on a cross goes the same way before the list, panel and menu are
 * told.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The body with trigger points: crosses, the areas where they hurt, their muscles and the skin. It hears only the
/// messages of its topic.
/// </summary>
public sealed partial class CFDModelViewV2 : AnatomyModelView
{
    private const string Points = "CFD-TONGQU";
    private const string SkinAreas = "ChuFaDianPF";
    private const string SkinAreaTag = "CfdSkin";

    private readonly ShowCfdType _curShowCfdType;
    private readonly List<trigger_submodel> _triggerSubmodels = [];
    private string lastSkin = "";
    private trigger_submodel? currentTrigger;
    private bool _isShowTTQ = true;
    private bool _isShowSkin;

    public CFDModelViewV2(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, int x = 0, int y = 0, int width = 0, int height = 0)
        : base(scene, noun, id, place, x, y, width, height)
    {
    }

    public CFDModelViewV2(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, ShowCfdType showType, List<trigger_submodel>? triggers,
        int x = 0, int y = 0, int width = 0, int height = 0)
        : base(scene, noun, id, place, x, y, width, height)
    {
        _curShowCfdType = showType;
        _triggerSubmodels = triggers ?? [];
    }

    public CFDModelViewV2(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode,
        int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : base(scene, mark, id, place, mode, x, y, width, height, additionalEmergencyList, additionalHideModelList)
    {
    }

    public override void LoadAssetAfter(SceneObject? root)
    {
        if (root is null)
        {
            return;
        }

        // The points' root is matched by a part of its name, the skin areas' root by its whole
        // name without the clone suffix. Until the points' branch has run, no point can be found
        // by its number.
        if (root.Name.Contains(Points))
        {
            EnterState(ModelViewState.HalfPostProcess);
            _cfdModels = root.Get<cfdModelList>()?.cfdModel ?? [];
            HideAllTongQuModels();
        }
        else if (root.Name.Replace("(Clone)", "") == SkinAreas)
        {
            foreach (Model area in root.Get<TemplateData>()?.models.OfType<Model>() ?? [])
            {
                area.Object.Tag = SkinAreaTag;
            }
        }
    }

    public override void PostLoadProcess()
    {
        if (_curShowCfdType != ShowCfdType.None)
        {
            InitCfdState(_curShowCfdType, _triggerSubmodels);
        }

        SceneManagement.SendEndTitleMsg();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            // Only a scene with several points gives up its choice; with a single one,
            // currentTrigger stays and the muscle and pain switches keep working on it.
            case SceneMessageCMD.CancelSelect when _curShowCfdType == ShowCfdType.Multi:
                ResetOldCfd();
                _isShowTTQ = true;
                break;
            case SceneMessageCMD.Cfd_XClick:
                Cfd_XClick(para as SceneObject);
                break;
            case SceneMessageCMD.SelectOneCfd:
                SelectOnCfd(para as trigger_submodel, changeCamera: true);
                break;
            case SceneMessageCMD.cfdSkinSelect when para is string area:
                OnClick(area);
                break;
            case SceneMessageCMD.CFDShowMuscle when para is bool isShown:
                SetJrVisibleOnSingCfd(isShown);
                break;
            case SceneMessageCMD.CFDShowSkin when para is bool isShown:
                SetPifuVisible(isShown);
                break;
            case SceneMessageCMD.CFDShowTengTongQU when para is bool isShown:
                SetTengTongQUVisible(isShown);
                break;
        }
    }

    /// <summary>Opens the points of a group, or one alone.</summary>
    public override void ChooseFound(string name)
    {
        CFDDefined groups = CFDDefined.GetInstance();
        // The name is tried as a point's number first; failing that, as a group, together with the
        // points of all groups whose names begin with it. An empty result opens nothing.
        List<trigger_submodel> points = CFDSubmodelDefined.GetInstance().GetTriggerSubmodel(name) is { } point
            ? [point]
            : groups.ChangeTriggerRelation(CFDRelationDefined.GetInstance().GetWithAllBelow(name))?.triggerSubmodelList ?? [];
        if (points.Count > 0)
        {
            groups.ToSecondCfd(ShowCfdType.Single, points, ExitMode.remove);
        }
    }

    public void InitCfdState(ShowCfdType type, List<trigger_submodel> triggers)
    {
        // An empty list leaves the model as it was loaded; it counts as an error, and is logged,
        // only when a single point was asked for.
        if (triggers.Count == 0)
        {
            if (type == ShowCfdType.Single)
            {
                kelto_log.error_log("参数传入有误，没有提供单个触发点的trigger_submodel数据");
            }

            return;
        }

        _isShowTTQ = true;
        if (type == ShowCfdType.Multi)
        {
            ShowCfdList(triggers);
        }
        else if (type == ShowCfdType.Single)
        {
            ShowOneCfd(triggers[0]);
        }
    }

    /// <summary>One point with its pain area and its own muscles, without skin.</summary>
    public void ShowOneCfd(trigger_submodel trigger)
    {
        // This comes first, because SetJrVisibleOnSingCfd reads currentTrigger to leave the
        // point's own muscles on.
        currentTrigger = trigger;
        ChangeCamera(trigger.camera_params, false);
        HideAllTongQuModels();
        SetTongQuVisibleByCfdNo(trigger.trigger_no, true);
        SetJrVisibleOnSingCfd(false);
        SetPifuVisible(false);
    }

    /// <summary>The crosses of all points on the skin.</summary>
    public void ShowCfdList(List<trigger_submodel> triggers)
    {
        HideAllTongQuModels();
        SetWholeJrVisible(false);
        // All muscles are off before the loop and each trigger only switches its own on, so a
        // muscle that two triggers name stays visible.
        foreach (trigger_submodel trigger in triggers)
        {
            SetCfdVisibleByCfdNo(trigger.trigger_no);
            SetModelsVisible(trigger.height_muscle.Split(','), true);
        }

        // This also sets _isShowSkin, so the skin stays on when a point is selected afterwards.
        SetPifuVisible(true);
    }

    public void SelectOnCfd(trigger_submodel? trigger, bool changeCamera)
    {
        if (trigger is null)
        {
            kelto_log.error_log("选中触发点的trigger_submodel数据有问题");
            return;
        }

        if (changeCamera)
        {
            ChangeCamera(trigger.camera_params, false);
        }

        // The reset must come before the new selection, or a muscle shared by both points would
        // lose its mark. It also clears currentTrigger, which has to be set again before
        // SetTengTongQUVisible reads it.
        ResetOldCfd();
        SelectCfdByCfdNo(trigger.trigger_no, true);
        SetModelsSelected(trigger.height_muscle.Split(','), true);
        currentTrigger = trigger;
        SetPifuVisible(_isShowSkin);
        // SelectCfdByCfdNo has just switched the pain area on; this puts it back to the last
        // setting of the switch. With _isShowTTQ false the crosses are lit but the area stays
        // hidden.
        SetTengTongQUVisible(_isShowTTQ);
    }

    public void ResetOldCfd()
    {
        if (currentTrigger is { } last)
        {
            SelectCfdByCfdNo(last.trigger_no, false);
            SetModelsSelected(last.height_muscle.Split(','), false);
        }

        currentTrigger = null;
    }

    /// <summary>A tapped cross chooses its point; list, panel and switches follow.</summary>
    public void Cfd_XClick(SceneObject? marker)
    {
        if (marker?.Get<cfdXItem>()?.ParentCtrl is not { } point)
        {
            return;
        }

        trigger_submodel? trigger = CFDSubmodelDefined.GetInstance().GetTriggerSubmodel(point.Object.Name);
        // A number missing from the table arrives as null, which is logged there and not passed on
        // to the others. The camera stays where it is.
        SelectOnCfd(trigger, changeCamera: false);
        if (trigger is not null)
        {
            SendMessageInModelView(Id, FunctionID.CFDRightListFunction, SceneMessageCMD.SelectOneCfd, trigger);
            SendMessageInModelView(Id, FunctionID.CFDModelMessageUIFunction, SceneMessageCMD.SelectOneCfd, trigger);
            SendMessageInModelView(Id, FunctionID.CFDRightMenuFunction, SceneMessageCMD.SelectOneCfd, trigger);
        }
    }

    /// <summary>Marks the touched area of the skin; an empty name only takes the mark away.</summary>
    public void OnClick(string area)
    {
        if (lastSkin.Length > 0)
        {
            SetModelSelected(lastSkin, false);
        }

        if (!string.IsNullOrWhiteSpace(area))
        {
            SetModelSelected(area, true);
        }

        // Touching area A and then B marks A, then clears A and marks B; touching B again clears
        // it and marks it anew, so it stays marked.
        lastSkin = area;
    }
}
