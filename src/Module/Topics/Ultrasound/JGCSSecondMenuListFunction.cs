/*
 * Lists the probe places that were handed to JGCSSecondScene and marks the one on show. A tap on
 * another opens a new scene in place of the current one, with the same title and list. Marking and
 * tapping both end in Choose, and IsDefaultCall tells them apart.
 */
namespace Kelto.Module;

/// <summary>The places where the probe can stand on the muscle; another one replaces the page.</summary>
public sealed class JGCSSecondMenuListFunction(BaseModelView view, FunctionID functionId, List<string> tantouList, bool defaultEventActive)
    : TopicListFunction(view, functionId, defaultEventActive, ListOf(tantouList))
{
    private readonly JGCSSecondScene? JgScene = view.Scene as JGCSSecondScene;

    /// <summary>
    /// Worked out anew at each reading; -1 if there is no list or the current place is not in it.
    /// </summary>
    private int _curSelectIndex => Entries?.multiStyleLists[0].children
        .FindIndex(place => place.name == JgScene?.CurTanTouInfo?.jg_tantou_no) ?? -1;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        MarkCurrent();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.Reset)
        {
            MarkCurrent();
        }
    }

    protected override void Choose(MultiStyleListSecondaryData entry)
    {
        // A mark set by the code must not open a page: the new page would mark its own entry and
        // open the next, without end.
        if (!IsDefaultCall && JgScene is not null && JgTanTouInfoDefined.GetInstance().GetTanTouInfo(entry.name) is { } place)
        {
            JGCSSecondScene.Build(
                place.am_no, JgScene.DefaultTitleName, place, JgScene.TantouList, PPTRkeyMode.CopyPTT, AddScentType.ReplaceCurrent);
        }

        // The flag holds for one choice, so the next tap counts.
        IsDefaultCall = false;
    }

    private static MultiStyleList? ListOf(List<string> tantouList) =>
        JGCSV2Defined.GetInstance().GetTanTouListUiData(JgTanTouInfoDefined.GetInstance().GetTanTouInfoList(tantouList));

    private void MarkCurrent()
    {
        if (_curSelectIndex >= 0)
        {
            IsDefaultCall = true;
            SelectItemByIndex(List2, _curSelectIndex);
        }
    }
}
