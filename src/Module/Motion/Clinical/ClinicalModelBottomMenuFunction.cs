/*
 * Offers the menu rows of a clinical case and carries out the chosen one. Rows come from the table
 * when the data is loaded, or later by message, and each new list replaces the old. OnMenuClick
 * only stores the row in waiting; the timer callback takes it from there and shows a picture or
 * sends the animation to the view. Exit cancels that timer.
 */
namespace Kelto.Module;

/// <summary>The pictures and animations of a clinical case. A choice takes effect with the next frame, the last one alone.</summary>
public sealed class ClinicalModelBottomMenuFunction(BaseModelView view, FunctionID fid, bool active) : BaseMenuChooseFunction(view, fid, active), IChoosesFound
{
    private const float EachFrame = 0.001f;

    private List<clinical_menu_relation> animDataList = [];
    private clinical_menu_relation? waiting;

    private string TimerName => "LCJPChangeUpdate" + IndexNo;

    public override void UiInstance(bool isHorizontal)
    {
        objName = "ClinicalModelBottomMenu";
        base.UiInstance(isHorizontal);
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        InitBottomUiMenuList(ClinicalDefined.GetInstance().GetAnimMenuListByNounNo(GetScene().tempNoun?.nounNo ?? ""));
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.InitBottomUiMenuList && para is List<clinical_menu_relation> rows)
        {
            InitBottomUiMenuList(rows);
        }
    }

    public override void OnMenuClick(int index)
    {
        base.OnMenuClick(index);
        // A later choice overwrites one that hasn't been handled yet. An index outside the list
        // stores null, which the callback ignores.
        waiting = animDataList.ElementAtOrDefault(index);
    }

    public bool Touch(string found)
    {
        int place = animDataList.FindIndex(row => row.menu_no == found);
        if (place >= 0)
        {
            Choose(place);
        }

        return place >= 0;
    }

    public override void Exit()
    {
        base.Exit();
        EventController.Instance.systemTimerQueue.cancelCycletimeTimer(TimerName);
    }

    private void InitBottomUiMenuList(List<clinical_menu_relation> rows)
    {
        animDataList = rows;
        // Asks for index 1, the second entry; a list with one entry falls back to index 0.
        InitMenuList(new MenuChooseData([.. rows.Select(row => row.menu_name)], 1));
        UiDisplay(true);
        EventController.Instance.systemTimerQueue.registerCycletimeTimer(TimerName, EachFrame, LCJPChangeUpdate);
    }

    private void LCJPChangeUpdate()
    {
        clinical_menu_relation? row = waiting;
        // Cleared before the work, so the next tick doesn't repeat the row and a choice made
        // meanwhile is kept.
        waiting = null;
        switch (row?.type)
        {
            case "img":
                ChooseImage(row.content);
                break;
            case "anim":
                // The selection is dropped and the picture hidden before the view is told to
                // change its animation.
                SendMessageInModelView(FunctionID.All, SceneMessageCMD.CancelSelect, null);
                ChooseMenuClick();
                SendMessageInModelView(FunctionID.All, SceneMessageCMD.ClinicalChangeAnim, row);
                break;
        }
    }
}
