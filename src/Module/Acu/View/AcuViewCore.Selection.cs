namespace Kelto.Module;

/// <summary>One choice for lines, points and marks together, replayed and taken back.</summary>
public partial class AcuViewCore
{
    /// <summary>Notes a choice for undo, with the state that the bar had before, and tells the bar of it.</summary>
    public void Record(string type, KeltoSelectInformation last, KeltoSelectInformation target, SceneMessageCMD cmd)
    {
        RecordMenuStateData? bar = View.Scene.SaveMenuStates(FunctionID.AcuBottomMenu);
        Tell(FunctionID.AcuBottomMenu, cmd, target.ObjectData);
        var step = new KeltoSelectClickBackEvent(last, target, bar);
        Tell(FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent, new EventRecord(View.Id, type, step));
        View.SetToLastSelectInformation(target);
    }

    public void Undo(KeltoSelectClickBackEvent step)
    {
        isCut = false; // a needle that went in goes with its point
        if (step.Target.SelectType != KeltoSelectType.None)
        {
            View.UnSelect(step.Target, false);
        }

        if (step.Last.SelectType != KeltoSelectType.None)
        {
            View.Select(step.Last);
        }

        if (step.BottomMenuState is { } bar)
        {
            View.Scene.RestoreMenuStates(bar);
        }

        View.SetToLastSelectInformation(step.Last);
    }

    public void Redo(KeltoSelectClickBackEvent step, SceneMessageCMD cmd)
    {
        View.UnSelect(step.Last, false);
        View.Select(step.Target);
        Tell(FunctionID.AcuBottomMenu, cmd, step.Target.ObjectData);
        View.SetToLastSelectInformation(step.Target);
    }

    /// <summary>After the view has done its part.</summary>
    public void Select(KeltoSelectInformation request)
    {
        if (request.ObjectData is not string name)
        {
            return;
        }

        switch (request.SelectType)
        {
            case KeltoSelectType.None when name.Length > 0:
            case KeltoSelectType.ACULine:
                LineManager.DrawNeedleOut();
                SetLine(name, mode => mode switch
                {
                    "" or "Hide#Select" or "Show#Select" => ACUStatus.Selelct,
                    "Select#Hide" => ACUStatus.Hide,
                    _ => ACUStatus.None,
                });
                break;
            case KeltoSelectType.ACUPoint or KeltoSelectType.ACUPointFoucs:
                LineManager.SetACUPointStatus(
                    name, ACUStatus.Selelct, ACULineManager.NoLine, request.SelectType == KeltoSelectType.ACUPointFoucs, AcuLineOutlineState.None);
                Tell(FunctionID.AcuBottomMenu, SceneMessageCMD.AcuQiuSelect, name);
                break;
            case KeltoSelectType.GDFC:
                GDManager?.Select(name);
                break;
            case KeltoSelectType.BJD:
                BJDManager?.Select(name);
                break;
        }
    }

    /// <returns>False for steps that the view itself takes back.</returns>
    public bool UnSelect(KeltoSelectInformation request, bool force)
    {
        string name = request.ObjectData as string ?? "";
        switch (request.SelectType)
        {
            case KeltoSelectType.ACULine:
                SetLine(name, mode => mode switch
                {
                    "" or "Show#Select" => ACUStatus.Show,
                    "Hide#Select" => force ? ACUStatus.Hide : ACUStatus.Show,
                    "Select#Hide" => force ? ACUStatus.Selelct : ACUStatus.Hide,
                    _ => ACUStatus.None,
                });
                return true;
            case KeltoSelectType.ACUPoint or KeltoSelectType.ACUPointFoucs:
                LineManager.LetGo(name);
                return true;
            case KeltoSelectType.GDFC:
                GDManager?.UnSelect(name);
                return true;
            case KeltoSelectType.BJD:
                BJDManager?.UnSelect(name);
                return true;
            default:
                return false;
        }
    }

    /// <param name="line">The line's id and, after a colon, how it showed before and after.</param>
    /// <param name="statusFor">What a mode leads to.</param>
    private void SetLine(string line, Func<string, ACUStatus> statusFor)
    {
        string[] parts = line.Split(':');
        ACUStatus status = statusFor(parts.Length > 1 ? parts[1] : "");
        if (status != ACUStatus.None && int.TryParse(parts[0], out int id))
        {
            LineManager.SetLine(id, status);
        }
    }
}
