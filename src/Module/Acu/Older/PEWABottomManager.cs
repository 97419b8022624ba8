/*
 * Passes the host's notices on to the bottom bar and asks before the view is left. SwitchedOn sets
 * the state to "true" and subscribes Follow; SwitchedOff undoes both. Follow sorts each message by
 * name: to the bar itself, to showing or hiding the interface, or to the search. The state and the
 * exit action live in a Switch held by the World, so the static properties work without a bar.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The bar of the older views. It hears the notices that controllers send to the host, as long as nobody has switched
/// that off.
/// </summary>
public sealed class PEWABottomManager : BottomBar
{
    private const string Yes = "true";

    private static readonly HashSet<string> followed =
    [
        "ClickBlank", "reset", "blank", "model", "backPEWA", "cancleNeiBu", "backKY", "acu", "backSJ", "kaya",
        "consoleSelectLineName", "selectLineName", "jiegou", "boneSize", "nerve",
    ];

    private bool isTipShowing;
    private SceneObject? cfdEyesR;
    private SceneObject? cfdEyesL;

    private sealed class Switch
    {
        public string State { get; set; } = Yes;

        public Action? Exit { get; set; }
    }

    /// <summary>The bar while one is shown.</summary>
    public static PEWABottomManager? Instance => ScenePlaced.FindQuietly<PEWABottomManager>();

    public static string PEWAKAYABottomState
    {
        get => World.Current.Single<Switch>().State;
        set => World.Current.Single<Switch>().State = value;
    }

    /// <summary>What leaving does; else the view goes home.</summary>
    public static Action? ExitAction
    {
        get => World.Current.Single<Switch>().Exit;
        set => World.Current.Single<Switch>().Exit = value;
    }

    /// <summary>
    /// ExitAction is read when the question is put; setting it while the alert is open doesn't
    /// change what that alert does.
    /// </summary>
    public void showConfirm() => Ask(ExitAction ?? AcuController.ClickModelLibBack);

    public void SetCfdEyesVisible(bool isShown)
    {
        // Both are null until handleKaYaDian has found the eyes, and nothing happens then.
        cfdEyesR.Alive()?.IsOn = isShown;
        cfdEyesL.Alive()?.IsOn = isShown;
    }

    protected override void Created()
    {
        base.Created();
        SetNeiBuXunXingEvent = static _ => PEWACtrl.instance?.ShowNeiBu();
        InitFilterList(["进针动画"]); // needles don't move in these views
    }

    protected override void SwitchedOn()
    {
        PEWAKAYABottomState = Yes;
        EngineMessageManager.Instance.Notified += Follow;
    }

    protected override void SwitchedOff()
    {
        PEWAKAYABottomState = "false";
        // Looked up quietly instead of through Instance, as the manager may already be gone when
        // the bar is switched off.
        if (ScenePlaced.FindQuietly<EngineMessageManager>() is { } bridge)
        {
            bridge.Notified -= Follow;
        }
    }

    protected override void ReadOut(string text) => ReadAloud.Start(text);

    /// <summary>
    /// Goes home whatever ExitAction holds, unlike showConfirm.
    /// </summary>
    protected override void ShowHomeBackWindow() => Ask(AcuController.ClickModelLibBack);

    protected override void showConfirmIfOwnPage() => showConfirm();

    protected override void handleKaYaDian()
    {
        base.handleKaYaDian();
        // If the eyes aren't under modelParent, both fields become null and SetCfdEyesVisible has
        // no effect.
        SceneObject? eyes = LoadTemplate.instance.modelParent.Alive()?.Find("PF_Eyes(Clone)");
        cfdEyesR = eyes?.Find("PF_Eyes_R");
        cfdEyesL = eyes?.Find("PF_Eyes_L");
    }

    [HostCommand(SceneReactMessage.PhysicalBack)]
    private static void GoBack() => Instance?.clickBack();

    [HostCommand(SceneReactMessage.PEWAKAYABottomState)]
    private static void SetState(string state)
    {
        // Any value but "true" makes Follow drop messages, though the subscription stays; "true"
        // also closes an open search.
        PEWAKAYABottomState = state;
        if (state == Yes)
        {
            AcuController.closeWin();
        }
    }

    private void Follow(EngineMessage message)
    {
        if (PEWAKAYABottomState != Yes)
        {
            return;
        }

        if (followed.Contains(message.name))
        {
            getEngineMsg(message);
        }
        else if (message.name is "openBrush" or "hideUI" or "closeBrush" or "showUI")
        {
            // The argument means shown: "closeBrush" and "showUI" give true, "openBrush" and
            // "hideUI" give false.
            hideShowUI(message.name is "closeBrush" or "showUI");
        }
        else if (message.name is "openSearch" or "SearchModel")
        {
            AcuController.GetEngineMsg(message);
        }
    }

    private void Ask(Action leave)
    {
        // Further requests are dropped while an alert is open. Both answers clear the flag, else
        // the view could never ask again.
        if (isTipShowing)
        {
            return;
        }

        isTipShowing = true;
        UIManager.ShowAlertModule(
            () =>
            {
                isTipShowing = false;
                leave();
            },
            () => isTipShowing = false);
    }
}
