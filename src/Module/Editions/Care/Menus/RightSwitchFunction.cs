/*
 * Lets two side menus share one place, showing the first or the second of the panels added. Panels
 * have to be added before the UI is loaded, as the switches are bound then. Each change is
 * recorded for undo and announced with the new menu state.
 */
namespace Kelto.Module;

/// <summary>The button "换菜单": changes between the menu of acupoints and that of the body's systems.</summary>
public sealed class RightSwitchFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private const string ChangeMenu = "ChangeMenu";

    private readonly List<IAddSwitchPanel> allClass = [];
    private bool isSecond;

    /// <summary>The first one is shown at the start.</summary>
    public void AddPanel(IAddSwitchPanel panel) => allClass.Add(panel);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        UiManager.HasTurned += BindSwitches;
        // Runs again whenever HasTurned is raised, so that the switches of the pages then in use
        // are bound.
        BindSwitches();
        allClass.FirstOrDefault()?.UiDisplay(true);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.UnDo when para is EventRecord { type: ChangeMenu, data: bool wasSecond }:
                // The record holds the state after the change: going to the second menu stores
                // true, so undo shows the first and redo the second.
                Show(!wasSecond);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { type: ChangeMenu, data: bool wasSecond }:
                Show(wasSecond);
                break;
            case SceneMessageCMD.Reset when isSecond:
                Show(false);
                break;
        }
    }

    private void BindSwitches()
    {
        // With a single panel there is nothing to change to, and its switch is not shown.
        if (allClass.Count > 1)
        {
            allClass.ForEach(panel => panel.AddSwitchPanel().OnClick.Set(Change));
        }
    }

    private void Change()
    {
        kelto_log.kelto_write_log("切换菜单");
        // Must come before the record, which stores the new value of isSecond.
        Show(!isSecond);
        SendMessageInModelView(
            FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent, new EventRecord(FunctionID.AcuRightMenu, ChangeMenu, isSecond));
    }

    private void Show(bool second)
    {
        isSecond = second;
        for (int i = 0; i < allClass.Count; i++)
        {
            allClass[i].UiDisplay(i == (second ? 1 : 0));
        }

        SendMessageInModelView(
            FunctionID.All_Exclude_Myself, SceneMessageCMD.SetAcu3DRightMenuState, new AcuMenuState(second, false, 0).ToText());
    }
}
