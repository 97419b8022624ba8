/*
 * Passes choices in the list on to AcuMenuChoice and brings the state of the lines back into the
 * list. Letting the title go waits on a one-time timer, which a choice of the title or any change
 * of a point cancels.
 */
namespace Kelto.Module;

/// <summary>Choosing a point or the whole meridian.</summary>
public sealed partial class ACUQiuMenuListPanel
{
    /// <summary>
    /// Set in Init together with the model view; while it is null, choices are logged but change
    /// nothing.
    /// </summary>
    private AcuMenuChoice? choice;

    /// <summary>A point chosen next takes the meridian's place at once; only without one it is let go.</summary>
    private void ChooseTitle(bool isChosen)
    {
        if (!isChosen)
        {
            // The release waits 0.2 seconds. If a point is chosen after 0.1 seconds, ChoosePoint
            // cancels the timer and the selection goes straight from line to point, with no empty
            // selection between.
            EventController.Instance.systemTimerQueue.registerOnetimeTimer(ReleaseTimer, SecondsToRelease, UnSelelctLineMenuOnly);
            kelto_log.kelto_write_log("unchoose acu line :" + TitleMenu.content);
        }
        else if (Meridian is { } meridian)
        {
            EventController.Instance.systemTimerQueue.cancelOnetimeTimer(ReleaseTimer);
            kelto_log.kelto_write_log("choose acu line :" + TitleMenu.content);
            choice?.Choose(new KeltoSelectInformation(KeltoSelectType.ACULine, AcuMenuChoice.NumberOf(meridian)));
        }
    }

    private void ChoosePoint(string sphere, bool isChosen)
    {
        // Cancelled for unchoosing as well, though only choosing passes on a new selection.
        EventController.Instance.systemTimerQueue.cancelOnetimeTimer(ReleaseTimer);
        kelto_log.kelto_write_log((isChosen ? "choose acu qiu :" : "unchoose acu qiu :") + sphere);
        if (isChosen)
        {
            choice?.Choose(new KeltoSelectInformation(KeltoSelectType.ACUPointFoucs, sphere));
        }
    }

    private void UnSelelctLineMenuOnly()
    {
        // The panel may be destroyed while the timer still runs.
        if (Object.IsGone)
        {
            return;
        }

        kelto_log.kelto_write_log("choose acu line :" + TitleMenu.content);
        choice?.Choose(new KeltoSelectInformation(KeltoSelectType.None, ""));
    }

    private void RefreshRMMenuStatus()
    {
        if (acuModelView?.LineManager is not { } lines)
        {
            return;
        }

        // The first line alone decides the title's state; other menu types give null and leave the
        // title untouched.
        ACUStatus? status = acuModelView.GetMenuType() switch
        {
            ACUMenuType.JL => lines.AcuLineInfos.FirstOrDefault()?.Status,
            ACUMenuType.AnatomyTrain => lines.ACUSystemLineList.FirstOrDefault()?.Status,
            _ => null,
        };
        // Selelct lights the title and Show dims it. Any other status keeps it as it was.
        if (status is ACUStatus.Selelct or ACUStatus.Show)
        {
            TitleMenu.SetButtonActive(status == ACUStatus.Selelct);
        }

        if (lines.CurrentSelectPointName.Length > 0)
        {
            MarkPoint(lines.CurrentSelectPointName);
        }
        else
        {
            // Without a chosen point no entry may stay lit.
            menuItemUIManager.MenuItemList.ForEach(item => item.SetButtonActive(false));
        }
    }
}
