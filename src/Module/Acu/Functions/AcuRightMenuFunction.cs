/*
 * Runs the column of meridians on a CanvasPEWA panel, with the switch to the anatomy where that is
 * offered. UiInstance makes the panel, WaitForUIInstanceAndDataLoad gives it the Init values and
 * tells the search menu, and later messages refill it, hide or show it, or move it behind or
 * before the pages. ValuesFor reads isAnatomyMode at the moment of the call, so the property has
 * to be set before the load to count for Init.
 */
namespace Kelto.Module;

/// <summary>Whether the switch to the body's anatomy is offered.</summary>
public enum AcuAnatomyState
{
    SHOW,
    HIDE,
}

/// <summary>What the switch says in either state.</summary>
public sealed class AcuAnatomyInfo
{
    public string DefaultStr { get; init; } = MultiLanguageSystem.Instance.GetTxtContent(6);

    public string ChangeStr { get; init; } = MultiLanguageSystem.Instance.GetTxtContent(7);
}

/// <summary>The column of meridians.</summary>
public sealed class AcuRightMenuFunction(
    BaseModelView view, FunctionID fid, AcuAnatomyState anatomyState, AcuAnatomyInfo? anatomyInfo, bool active)
    : BaseModelFunction(view, fid, active), IChoosesFound
{
    /// <summary>
    /// A null argument is replaced by the two default texts, so the panel gets an object in either
    /// case.
    /// </summary>
    private readonly AcuAnatomyInfo _anatomyInfo = anatomyInfo ?? new AcuAnatomyInfo();
    private AcuPanel? panel;

    /// <summary>The scene begins with the anatomy.</summary>
    public bool isAnatomyMode { get; set; }

    public override void UiInstance(bool isHorizontal) =>
        panel = new AcuPanel(this, UiManager.CreateUComponentAgent<CanvasPEWA>(this, null, false, UIDisplayArea.Right, -1));

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        panel?.Show(ValuesFor(SceneMessageCMD.Init, null));
        SendMessageInModelView(FunctionID.AcuSearchMenu, SceneMessageCMD.ACURightMenuInited, null);
    }

    public override Action? PrepareNewForm()
    {
        // Read before the action runs, because Init fills the panel anew there; SwitchRightMenu
        // then puts this state back without sending a message.
        bool isAnatomy = panel?.Proxy.GetPanel() is CanvasPEWA { IsAnatomy: true };
        return () =>
        {
            // With isAnatomyMode true the offer is HIDE, even where anatomyState is SHOW.
            AcuAnatomyState offer = isAnatomyMode ? AcuAnatomyState.HIDE : anatomyState;
            foreach (SceneMessageCMD cmd in (SceneMessageCMD[])[SceneMessageCMD.Init, SceneMessageCMD.RefreshUIStatus])
            {
                panel?.Tell([ModelView, cmd, null, offer, _anatomyInfo, false]); // the scene has begun already
            }

            (panel?.Proxy.GetPanel() as CanvasPEWA)?.SwitchRightMenu(isAnatomy, sendMessage: false);
        };
    }

    public bool Touch(string found) => (panel?.Proxy.GetPanel() as CanvasPEWA)?.Touch(found) == true;

    public override void UiDisplay(bool visible) => panel?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.UnDo or SceneMessageCMD.ReDo or SceneMessageCMD.Reset or SceneMessageCMD.RefreshUIStatus:
                // Tell keeps a column hidden that ShowPouMian has hidden; Show would bring it
                // back.
                panel?.Tell(ValuesFor(cmd, para));
                break;
            case SceneMessageCMD.ShowPouMian:
                panel?.SetShown(false);
                break;
            case SceneMessageCMD.ClosePouMian:
                panel?.SetShown(true);
                break;
            case SceneMessageCMD.SetCameraOcclusion:
                panel?.Proxy.GoBehindPages();
                break;
            case SceneMessageCMD.RestoreCameraOcclusion:
                panel?.Proxy.ComeBeforePages();
                break;
        }
    }

    /// <summary>
    /// The panel gets its values by position, and PrepareNewForm builds the same six by hand, so a
    /// change of order belongs in both.
    /// </summary>
    private object?[] ValuesFor(SceneMessageCMD cmd, object? para) =>
        [ModelView, cmd, para, anatomyState, _anatomyInfo, isAnatomyMode];
}
