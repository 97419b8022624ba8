/*
 * Changes the status of a line and brings the scene into step with it. SetLine sorts an id into
 * one of three kinds: the points without a line, lines made of body parts, and template lines. For
 * the last, ChangeStatus updates the status and the choice, and DisplayLine then switches the thin
 * and thick objects and the points. SelectJl, SelectLineID and CurrentSelectPointName are shared
 * with the code for points, and only one template line is chosen at a time.
 */
namespace Kelto.Module;

/// <summary>Meridians: hidden, shown thin, or chosen and thick.</summary>
public partial class ACULineManager
{
    public void SetLine(int lineId, ACUStatus status)
    {
        // Asked first, because this id may also be at or above Count and would then be taken for a
        // line of body parts. Negative ids such as NoLine fall through all branches.
        if (lineId == ExtraPoints)
        {
            SetQiXueLine(lineId, status);
        }
        else if (lineId >= Count)
        {
            SetSystemLine(lineId, status);
        }
        else if (lineId >= 0 && ChangeStatus(lineId, status))
        {
            DisplayLine(lineId);
        }
    }

    public void DisplayLine(int lineId)
    {
        if (lineId < 0)
        {
            return;
        }

        if (lineId >= Count && lineId != ExtraPoints)
        {
            // Such a line keeps its own status, so displaying it means setting that status once
            // more.
            if (FindAcuSystemLine(lineId + 1) is { } known)
            {
                SetLine(lineId, known.Status);
            }

            return;
        }

        if (FindLine(lineId) is not { } line)
        {
            kelto_log.error_log($"请检查错误------DisplayLine---{lineId}");
            return;
        }

        if (line.Status == ACUStatus.None)
        {
            return;
        }

        // The extra points get this far too, but with an id beyond the arrays they have no line
        // object to switch.
        if (lineId < Count)
        {
            SourceLineList[lineId].IsOn = line.Status == ACUStatus.Show;
            SourceCuLineList[lineId].IsOn = line.Status == ACUStatus.Selelct;
        }

        displayLineAllPoint(line, line.Status != ACUStatus.Hide);
    }

    public void displayLineAllPoint(AcuLineInfo info, bool visible)
    {
        foreach (acuParentCtrl point in info.QiuList)
        {
            SetAcuQiuVisible(point.qiu[0].Name, visible, info.JlInfo.JlId - 1);
        }
    }

    /// <summary>The points without a line have only themselves to show.</summary>
    public void SetQiXueLine(int lineId, ACUStatus status)
    {
        if (ChangeStatus(lineId, status) && status != ACUStatus.None)
        {
            // ChangeStatus returns true only if it found the line, so the lookup can't give null
            // here.
            displayLineAllPoint(FindLine(lineId)!, status != ACUStatus.Hide);
        }
    }

    public void SetSystemLine(int lineId, ACUStatus status)
    {
        if (FindAcuSystemLine(lineId + 1) is not { } line)
        {
            return;
        }

        if (status == ACUStatus.Selelct)
        {
            // The choice of such a line is held in SelectJl alone; SelectLineID isn't touched.
            SelectJl = RowOf(lineId);
        }

        line.SetStatus(status);
        if (status == ACUStatus.Selelct)
        {
            Core.Tell(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, null);
        }
    }

    private AcuLineInfo? FindLine(int lineId) => AcuLineInfos.Find(line => line.JlInfo.JlId == lineId + 1);

    /// <returns>False when nothing is left to be done.</returns>
    private bool ChangeStatus(int lineId, ACUStatus status)
    {
        if (FindLine(lineId) is not { } line)
        {
            kelto_log.error_log($"请检查错误  ----  SetLine----{lineId}----{status}");
            return false;
        }

        if (status == ACUStatus.Selelct)
        {
            return Choose(line, lineId);
        }

        line.Status = status;
        if (lineId == SelectLineID)
        {
            // Has to run before SelectJl is cleared, because ShowNeiBuXunXing does nothing without
            // a chosen meridian.
            EndInnerCourse();
            (SelectJl, SelectLineID) = (null, NoLine);
        }

        Core.Tell(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, null);
        return true;
    }

    private bool Choose(AcuLineInfo line, int lineId)
    {
        if (lineId == SelectLineID)
        {
            return false;
        }

        if (SelectLineID != NoLine)
        {
            EndInnerCourse();
            SetLine(SelectLineID, ACUStatus.Show);
        }

        SelectJl = line.JlInfo;
        if (CurrentSelectPointName.Length > 0)
        {
            // NoLine keeps this from counting as a line that shows the point.
            SetACUPointStatus(CurrentSelectPointName, ACUStatus.Show, NoLine, false, AcuLineOutlineState.None);
            CurrentSelectPointName = "";
        }

        line.Status = ACUStatus.Selelct;
        SelectLineID = lineId;
        return true;
    }

    private void EndInnerCourse()
    {
        if (NeiBuXunxingDisplaying)
        {
            ShowNeiBuXunXing(false);
        }
    }
}
