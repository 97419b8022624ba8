/*
 * Provides test functions that record the steps and messages they receive as short words, so that
 * a test can compare a whole life as text. A late function also registers a panel that stays
 * unloaded until the test calls PanelLoads, which keeps its scene waiting in between.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Writes down what happens to it, and may have a panel that loads late.</summary>
internal sealed class TracedFunction(BaseKeltoScene scene, FunctionID id, bool isLate = false, bool active = true)
    : BaseSceneFunction(scene, id, active)
{
    private UniversalUIComponent? panel;

    public List<string> Trace { get; } = [];

    public string Text => string.Join(' ', Trace);

    public override void Init() => Trace.Add("init");

    public override void UiInstance(bool isHorizontal)
    {
        Trace.Add("ui");
        if (isLate)
        {
            // The panel is only registered here, not reported as loaded, so the function can't
            // move on by itself.
            panel = new UniversalUIComponent(new UIGcomponentAgent(new UiComponent(), UiManager, this, true, UIDisplayArea.Null));
            UiManager.InitFunctionComponentDic(this, panel);
        }
    }

    /// <summary>The panel is there, and the scene's UI manager asks again.</summary>
    public void PanelLoads()
    {
        // Works only after UiInstance has run on a late function, because panel is null before
        // that.
        UiManager.FunctionLoadedComponentDic(this, panel!);
        EnterState(FunctionState.UIInstanceAfter);
    }

    public override void UiInstanceAfter() => Trace.Add("uiDone");

    public override void WaitForUIInstanceAndDataLoad() => Trace.Add("ready");

    public override void EventRegister(bool enable, bool changeActive) => Trace.Add(enable ? "on" : "off");

    public override void UiDispose() => Trace.Add("gone");

    /// <summary>
    /// Written as source&gt;command, with :para added only when there is one. The model view
    /// version below writes the colon even for null.
    /// </summary>
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para) =>
        Trace.Add($"{source}>{cmd}{(para is null ? "" : ":" + para)}");
}

/// <summary>The same on a model view.</summary>
internal sealed class TracedModelFunction(BaseModelView view, FunctionID id) : BaseModelFunction(view, id, true)
{
    public List<string> Trace { get; } = [];

    /// <summary>
    /// Left empty so that the trace of this class holds messages only.
    /// </summary>
    public override void Init()
    {
    }

    public override void UiInstance(bool isHorizontal)
    {
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para) =>
        Trace.Add($"{source}>{cmd}:{para}");
}
