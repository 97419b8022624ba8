/*
 * Holds the state of the aids beside a body question and applies it to the view. Init receives
 * each message with its view, creates TouchPlanes and SkinCover when that view is new, calls
 * Begin, then passes the command to ReceiveMessage. Button taps go through the virtual state
 * setters, which subclasses extend with their own controls. When a panel is replaced, GoOnFrom
 * takes over the same planes and skin, so the aids carry on as they were.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Aids beside a question on the body: planes through the touched point, clear skin, and a look at the structures below it,
/// during which nothing is answered. The panel's function hands it every message of the scene.
/// </summary>
public abstract class AcuToolPanel : BasePanel, ITurningPanel
{
    /// <summary>
    /// Group names the tile below BG/Tools, plane is the key that TouchPlanes.Show takes.
    /// </summary>
    private static readonly (string Group, string Plane)[] planeTools =
        [("ShiZhuangMian", TouchPlanes.ShiZhuangMian), ("GuanZhuangMian", TouchPlanes.GuanZhuangMian), ("ShuiPingMian", TouchPlanes.ShuiPingMian)];

    private TouchPlanes? planes;
    private PanelSwitch _piFuSettingBtn = null!;
    private PanelSwitch _appendModeBtn = null!;

    public bool isPiFuSettingActive { get; private set; }

    /// <summary>The structures show in place of the skin.</summary>
    public bool isAppendModelActive { get; private set; }

    protected AnatomyModelView? _anatomyModelView { get; private set; }

    private protected SkinCover? Skin { get; private set; }

    public override void BaseAwake()
    {
        base.BaseAwake();
        foreach ((string group, string plane) in planeTools)
        {
            PanelSwitch tool = Tool(group);
            // Whether a plane is shown is read from its tile's look; no separate flag is kept.
            tool.Button.OnClick.Add(() => ShowPlane(tool, plane, !tool.HasSelectedLook));
        }

        (_piFuSettingBtn, _appendModeBtn) = (Tool("PiFuSetting"), Tool("AppendMode"));
        // The skin's list must exist first, because SetClear and SetAway work on its parts and
        // would change nothing while it is empty. A Reset forgets the list, so each tap asks for
        // it; if it is there already, the call does nothing.
        _piFuSettingBtn.Button.OnClick.Add(() =>
        {
            Skin?.InitModelUsingList();
            SetPiFuSettingState(!isPiFuSettingActive);
        });
        _appendModeBtn.Button.OnClick.Add(() =>
        {
            Skin?.InitModelUsingList();
            SetAppendModeState(!isAppendModelActive);
        });
    }

    /// <summary>Takes the view, a command and what that carries.</summary>
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // Only an array of exactly view, command and para gets through. The null that the host
        // sends after each message is ignored here.
        if (data is object?[] and [AnatomyModelView view, SceneMessageCMD cmd, var para])
        {
            // Messages from the same view keep the planes and the skin, and with them the chosen
            // alpha.
            if (_anatomyModelView != view)
            {
                (_anatomyModelView, planes, Skin) = (view, new TouchPlanes(view), new SkinCover(view));
                Begin();
            }

            ReceiveMessage(cmd, para);
        }
    }

    /// <summary>
    /// The panel before must be an AcuToolPanel, or the cast throws. As the view is taken over too,
    /// the next Init from it finds nothing new and doesn't run Begin again.
    /// </summary>
    public virtual void GoOnFrom(BasePanel before, BaseModelView view)
    {
        var same = (AcuToolPanel)before;
        (_anatomyModelView, planes, Skin) = (same._anatomyModelView, same.planes, same.Skin);
        (isPiFuSettingActive, isAppendModelActive) = (same.isPiFuSettingActive, same.isAppendModelActive);
        foreach ((string group, _) in planeTools)
        {
            Tool(group).LookLike(same.Tool(group));
        }

        _piFuSettingBtn.LookLike(same._piFuSettingBtn);
        _appendModeBtn.LookLike(same._appendModeBtn);
        _appendModeBtn.Button.Text = same._appendModeBtn.Button.Text;
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.Reset)
        {
            Reset();
        }
        else if (cmd == SceneMessageCMD.AcuExamShowCanKaoXian && para is List<object> and [var touched, _, SceneObject marker])
        {
            // A touched value that isn't a Vector3 counts as the zero vector.
            planes?.CtrlCanKaoXianStateByArea(touched as Vector3? ?? default, marker);
        }
    }

    /// <summary>The view is known.</summary>
    protected virtual void Begin()
    {
    }

    protected virtual void Reset()
    {
        HidePlanes();
        planes?.ResetCankaoXianPos();
        // Both setters run before Forget: they bring the skin back part by part, and after Forget
        // the list of parts is empty.
        SetAppendModeState(false);
        SetPiFuSettingState(false);
        Skin?.Forget();
    }

    /// <summary>Shows the body's structures, or the questions again.</summary>
    protected virtual void SetAppendModeState(bool isOn)
    {
        // The button changes even without a view; everything after the check needs one.
        ShowAppendMode(isOn, isOn ? "返回答题" : "显示结构");
        if (_anatomyModelView is not { } view)
        {
            return;
        }

        Tell(FunctionID.AcuExamTool, SceneMessageCMD.CancelSelect);
        var questions = view as IAcupointQuestions;
        // Set before the messages below go out, so that a receiver reading the flag finds the new
        // state.
        questions?.AnatomyFlag = isOn;
        Tell(FunctionID.AcuExamTool, isOn ? SceneMessageCMD.AcuExamIntoAnatomy : SceneMessageCMD.AcuExamExitAnatomy);
        Tell(FunctionID.CursorMode, isOn ? SceneMessageCMD.CloseCursorMode : SceneMessageCMD.OpenCursorMode);
        Skin?.SetAway(isOn);
        questions?.LineManager.SwitchYinCangModels(isOn);
        view.SendMessageInModelView(view.Id, FunctionID.RightMenu, SceneMessageCMD.SetAcu3DRightMenuState, new AcuMenuState(isOn, false).ToText());
        // The display list is read last, when skin and covers have been switched, so the menu gets
        // what is shown now.
        view.SendMessageInModelView(view.Id, FunctionID.RightMenu, SceneMessageCMD.RefreshRightMenuByModelNames, view.GetDisplayModelList());
    }

    /// <summary>The button's look, and what the next tap on it does.</summary>
    protected void ShowAppendMode(bool isOn, string next)
    {
        // Changes only the flag and the button, so a subclass can use the button for another
        // purpose without touching the skin.
        isAppendModelActive = isOn;
        _appendModeBtn.HasSelectedLook = isOn;
        _appendModeBtn.Button.Text = next;
    }

    protected virtual void SetPiFuSettingState(bool isOn)
    {
        isPiFuSettingActive = isOn;
        _piFuSettingBtn.HasSelectedLook = isOn;
        // On takes the last chosen alpha, 0.4 at first; off takes 1. Whole skin stays hidden while
        // the structures are shown, because SkinCover remembers that it is away.
        Skin?.SetClear(isOn);
    }

    protected void HidePlanes()
    {
        foreach ((string group, string plane) in planeTools)
        {
            ShowPlane(Tool(group), plane, false);
        }
    }

    /// <summary>The tile of a group.</summary>
    protected PanelSwitch Tool(string group) => new(Object.Find($"BG/Tools/{group}")!.Children[0]);

    /// <summary>Tells the whole scene.</summary>
    protected void Tell(FunctionID source, SceneMessageCMD cmd, object? para = null) =>
        _anatomyModelView?.Scene.SendMessageInScene(source, FunctionID.All, cmd, para, false);

    private void ShowPlane(PanelSwitch tool, string plane, bool isShown)
    {
        // The tile changes even before a view is known, when planes is still null.
        tool.HasSelectedLook = isShown;
        planes?.Show(plane, isShown);
    }
}
