/*
 * Turns taps on a model view into messages for the view's other functions. Screen taps arrive
 * through the event queues and VR picks through ReceiveMessage; both modelclick overloads hand
 * Take their own way to pick an object and to look up its tag. Take lets the first claim win: an
 * open centre window, a running animation, an empty pick, a special tag, and last an ordinary
 * part. AnimationPlaying follows the messages of the view, and ChangeToLateFrameEvent moves the
 * tap handler between the normal and the late-frame queue.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Takes a tap on the view to what lies under it: a part to select, or an object with a command of its own.</summary>
public class ModelClickFunction : BaseModelFunction
{
    private const string Cap = "CullFace";
    /// <summary>
    /// How long a tap that met a running animation waits for its second try.
    /// </summary>
    private const float SecondTrySeconds = 0.5f;

    /// <summary>Objects that answer a tap themselves, by tag.</summary>
    private static readonly Dictionary<string, SpecialTap> specialTaps = new()
    {
        ["kaya"] = new(SceneMessageCMD.KayaDianSelect, Goes.ToView, TakesObject: true),
        ["GJDAnim"] = new(SceneMessageCMD.gjydSclect, Goes.ToView),
        ["CLD"] = new(SceneMessageCMD.CldSelect, Goes.ToView),
        ["CfdSkin"] = new(SceneMessageCMD.cfdSkinSelect, Goes.ToScene),
        ["ALL_START_STOP"] = new(SceneMessageCMD.QzdSelect, Goes.ToView),
        ["acupai"] = new(SceneMessageCMD.AcuPaiSelect, Goes.ToView, TakesObject: true),
        ["ALL_BONE_Form"] = new(SceneMessageCMD.BzJgSelect, Goes.ToView),
        ["acuBJD"] = new(SceneMessageCMD.AcuBJDSelect, Goes.ToOthers, TakesObject: true),
        ["JGTanTou"] = new(SceneMessageCMD.JgCsTanTouSelect, Goes.ToView, TakesObject: true),
        ["Cfd_X"] = new(SceneMessageCMD.Cfd_XClick, Goes.ToOthers, TakesObject: true),
        ["acuqiu"] = new(SceneMessageCMD.AcuQiuSelect, Goes.ToView),
        ["GDFCF"] = new(SceneMessageCMD.GDFCSelect, Goes.ToOthers, TakesObject: true),
    };

    /// <summary>
    /// Reached by VR picks alone: a screen tap on the same tag finds no entry in specialTaps and is
    /// treated as an ordinary part.
    /// </summary>
    private static readonly SpecialTap givenStructure = new(SceneMessageCMD.BzJgSelect, Goes.ToView);

    private readonly BaseModelView _modelView;
    /// <summary>
    /// The last state heard through AnimationState; a message whose para is no bool leaves it
    /// unchanged.
    /// </summary>
    private bool AnimationPlaying;

    public ModelClickFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive)
        : base(mv, fid, defaultEventActive)
    {
        _modelView = mv;
        // A function created inactive thus also starts with part selection off, and registering
        // its handler does not turn selection on.
        ModelSelectFlag = defaultEventActive;
    }

    /// <summary>
    /// Chooses the send call in Answer: the view's own Id, all others in the view, or all others in
    /// the scene.
    /// </summary>
    private enum Goes
    {
        ToView,
        ToOthers,
        ToScene,
    }

    /// <summary>Taps select even while an animation plays.</summary>
    public bool IgnoreAnimPlayClick { get; set; }

    /// <summary>Taps on ordinary parts select them.</summary>
    public bool ModelSelectFlag { get; set; }

    /// <summary>A tap leaves a running animation alone.</summary>
    public bool isForbiddenAnimClickBlankPause { get; set; }

    /// <summary>
    /// Adding and removing must use the same name, and the number keeps the entries of several
    /// functions apart.
    /// </summary>
    private string TapName => "ONECLICK" + IndexNo;

    private string CancelName => "CancelONECLICK" + IndexNo;

    public override void Init() => kelto_log.kelto_write_log("Model click  function init.");

    public override void Open() => EventRegister(true, false);

    public override void Close() => EventRegister(false, false);

    /// <summary>
    /// With changeActive the wish is stored in EventActive; without it the change is passing.
    /// Removing with (false, false) leaves EventActive set, so a later Open brings the handler
    /// back, while Open on a function whose EventActive is false ends in the else branch and
    /// registers nothing.
    /// </summary>
    public override void EventRegister(bool enable, bool changeActive)
    {
        if (changeActive)
        {
            EventActive = enable;
        }

        if (enable && EventActive)
        {
            EventController.Instance.oneClickEventQueue.addController(
                TapName, modelclick, WINDOWS_MODE.IN_MODEL_WIN, _modelView);
            kelto_log.kelto_write_log("Model click event regiester.");
        }
        else
        {
            EventController.Instance.oneClickEventQueue.removeController(TapName, modelclick);
            kelto_log.kelto_write_log("Model click event unregiester.");
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Close:
                Close();
                break;
            case SceneMessageCMD.Open:
                Open();
                break;
            case SceneMessageCMD.AnimationState when para is bool isPlaying:
                AnimationPlaying = isPlaying;
                break;
            case SceneMessageCMD.Reset:
                Reset();
                break;
            case SceneMessageCMD.Model3DAnatomyClickDisable or SceneMessageCMD.Model3DAnatomyClickEnable:
                ModelSelectFlag = cmd == SceneMessageCMD.Model3DAnatomyClickEnable;
                break;
            case SceneMessageCMD.OpenSplitMode or SceneMessageCMD.CloseSplitMode:
                ChangeToLateFrameEvent(cmd == SceneMessageCMD.OpenSplitMode);
                break;
            case SceneMessageCMD.AcuExamIntoAnatomy:
                // Stores EventActive as well, because Open alone could not wake a function that
                // was created inactive.
                EventRegister(true, true);
                ModelSelectFlag = true;
                break;
            case SceneMessageCMD.AcuExamExitAnatomy:
                ModelSelectFlag = false;
                EventRegister(false, false);
                break;
            case SceneMessageCMD.VrLaserPointerClick:
                // Goes straight to the overload for objects, so a VR pick does not depend on the
                // handler being registered.
                modelclick(para as SceneObject);
                break;
        }
    }

    /// <summary>A tap on the screen.</summary>
    public void modelclick(Vector3 obj) => Take(
        () => modelclick(obj),
        () => (_modelView as AnatomyModelView)?.FindClickModelByMousePosition(obj),
        specialTaps.GetValueOrDefault);

    /// <summary>A pick by the pointer of the VR mode.</summary>
    public void modelclick(SceneObject? obj) => Take(
        () => modelclick(obj),
        () => obj.Alive(),
        tag => tag == "ALL_BONE_STRUCTRURE" ? givenStructure : specialTaps.GetValueOrDefault(tag));

    /// <summary>The second press of a double tap takes the first one's pick back.</summary>
    public void modelCancelclick(Vector3 obj)
    {
        // As in Take, closing a centre window uses up the press, and the selection stays as it is.
        if (UiManager.ClearAndFreeIfHave())
        {
            kelto_log.kelto_write_log("Clear Center UI");
        }
        else if (!AnimationPlaying)
        {
            SendMessageInModelView(_modelView.Id, SceneMessageCMD.CancelPreSelelct, null);
        }
    }

    /// <summary>Split mode takes its taps late in the frame, where its own handlers are.</summary>
    public void ChangeToLateFrameEvent(bool enable)
    {
        // The normal queue gives up the handler before the late one gets it, so that one tap is
        // not taken twice. EventActive is not touched, which lets the end of split mode restore
        // the normal handler only where it was wanted.
        EventRegister(!enable, false);
        LateFrameEventController late = LateFrameEventController.Instance;
        if (enable)
        {
            late.oneClickEventQueue.addController(TapName, modelclick, WINDOWS_MODE.IN_MODEL_WIN);
            late.CancelOneClickEventQueue.addController(CancelName, modelCancelclick, WINDOWS_MODE.IN_MODEL_WIN);
        }
        else
        {
            late.oneClickEventQueue.removeController(TapName, modelclick);
            late.CancelOneClickEventQueue.removeController(CancelName, modelCancelclick);
        }
    }

    public void Reset()
    {
        // Depends on the kind of view and not on the constructor's flag: an ACUModelView goes back
        // to no part selection, other views to selection.
        ModelSelectFlag = _modelView is not ACUModelView;
        ChangeToLateFrameEvent(false);
    }

    public override void Exit()
    {
        // Must come before the next call: leaving split mode registers the normal handler again
        // when EventActive is set, and EventRegister then removes it. In the other order the
        // handler would outlive the function.
        ChangeToLateFrameEvent(false);
        EventRegister(false, false);
        base.Exit();
    }

    /// <summary>
    /// The pick is a delegate so that the search runs only when neither a window nor an animation
    /// has claimed the tap. The action again repeats the whole tap with its first point or object,
    /// so the second try passes all these checks anew.
    /// </summary>
    private void Take(Action again, Func<SceneObject?> pick, Func<string, SpecialTap?> special)
    {
        if (UiManager.ClearAndFreeIfHave())
        {
            kelto_log.kelto_write_log("Clear Center UI");
        }
        else if (AnimationPlaying && !IgnoreAnimPlayClick)
        {
            PauseAnimation(again);
        }
        else if (pick() is not { } picked)
        {
            Cancel();
        }
        else if (special(picked.Tag) is { } tap)
        {
            Answer(tap, picked);
        }
        else
        {
            SelectPart(picked);
        }
    }

    /// <summary>The tap is taken again when the animation has stopped.</summary>
    private void PauseAnimation(Action again)
    {
        kelto_log.kelto_write_log("pause animation......");
        if (!isForbiddenAnimClickBlankPause)
        {
            SendMessageInModelView(FunctionID.All, SceneMessageCMD.AnimationPause, null);
        }

        // Tries once more and then gives up: if the animation still plays after the wait, the tap
        // is dropped. With isForbiddenAnimClickBlankPause no pause was asked for, so the tap only
        // gets through if the animation has stopped by other means.
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(
            "WaitForAimationStop" + IndexNo, SecondTrySeconds, () =>
            {
                kelto_log.kelto_write_log("ready to click again ......");
                if (!AnimationPlaying)
                {
                    again();
                }
            });
    }

    /// <summary>
    /// Serves a tap on nothing and also a tap on an ordinary part while ModelSelectFlag is off.
    /// </summary>
    private void Cancel()
    {
        SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.CancelSelect, null);
        kelto_log.kelto_write_log("cancel click model---------");
    }

    private void Answer(SpecialTap tap, SceneObject picked)
    {
        // Receivers get different types for different tags: "kaya" sends the SceneObject itself,
        // "CLD" only its name.
        object para = tap.TakesObject ? picked : picked.Name;
        switch (tap.Goes)
        {
            case Goes.ToScene:
                SendMessageInScene(FunctionID.All_Exclude_Myself, tap.Command, para);
                break;
            case Goes.ToOthers:
                SendMessageInModelView(FunctionID.All_Exclude_Myself, tap.Command, para);
                break;
            default:
                SendMessageInModelView(_modelView.Id, tap.Command, para);
                break;
        }
    }

    private void SelectPart(SceneObject picked)
    {
        if (!ModelSelectFlag)
        {
            Cancel();
            return;
        }

        // The cap of a cut face belongs to the part below it.
        SceneObject thing = picked.Name.StartsWith(Cap, StringComparison.Ordinal) ? picked.Parent ?? picked : picked;
        // The model's PartName goes before the object's name. A hit named "CullFace1" whose parent
        // has a Model with PartName "P" is sent as "P"; with neither a parent nor a Model it is
        // sent as "CullFace1".
        string name = thing.Get<Model>()?.PartName ?? thing.Name;
        kelto_log.kelto_write_log("click model---------" + name);
        SendMessageInModelView(_modelView.Id, SceneMessageCMD.ModelClick, name);
        SendMessageInModelView(FunctionID.TopParentMenu, SceneMessageCMD.ModelClick, name);
        // Sent last, so that the end of the operation is announced after the selection itself.
        SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.OneOperaEventEnd, null);
    }

    private sealed record SpecialTap(SceneMessageCMD Command, Goes Goes, bool TakesObject = false);
}
