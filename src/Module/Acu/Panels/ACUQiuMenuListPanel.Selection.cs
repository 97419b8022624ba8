namespace Kelto.Module;

/// <summary>Choosing a point or the whole meridian, and how that is undone.</summary>
public sealed partial class ACUQiuMenuListPanel
{
    /// <summary>A point chosen next takes the meridian's place at once; only without one it is let go.</summary>
    private void ChooseTitle(bool isChosen)
    {
        if (!isChosen)
        {
            EventController.Instance.systemTimerQueue.registerOnetimeTimer(ReleaseTimer, SecondsToRelease, UnSelelctLineMenuOnly);
            kelto_log.kelto_write_log("unchoose acu line :" + TitleMenu.content);
        }
        else if (Meridian is { } meridian)
        {
            EventController.Instance.systemTimerQueue.cancelOnetimeTimer(ReleaseTimer);
            kelto_log.kelto_write_log("choose acu line :" + TitleMenu.content);
            Choose(
                new KeltoSelectInformation(KeltoSelectType.ACULine, LineOf(meridian)),
                () => Send(FunctionID.AcuRightMenu, FunctionID.AcuBottomMenu, SceneMessageCMD.AcuLineSelect, meridian.JlNo));
        }
    }

    private void ChoosePoint(string sphere, bool isChosen)
    {
        EventController.Instance.systemTimerQueue.cancelOnetimeTimer(ReleaseTimer);
        kelto_log.kelto_write_log((isChosen ? "choose acu qiu :" : "unchoose acu qiu :") + sphere);
        if (isChosen)
        {
            Choose(
                new KeltoSelectInformation(KeltoSelectType.ACUPointFoucs, sphere),
                () => Send(FunctionID.AcuQiuRightMenu, FunctionID.All_Exclude_Myself, SceneMessageCMD.AcuQiuSelect, sphere));
        }
    }

    private void UnSelelctLineMenuOnly()
    {
        if (Object.IsGone)
        {
            return;
        }

        kelto_log.kelto_write_log("choose acu line :" + TitleMenu.content);
        Choose(
            new KeltoSelectInformation(KeltoSelectType.None, ""),
            () => Send(FunctionID.AcuRightMenu, FunctionID.AcuBottomMenu, SceneMessageCMD.Init, null));
    }

    private void Choose(KeltoSelectInformation target, Action tellBar)
    {
        ACUModelView view = acuModelView!;
        KeltoSelectInformation last = view.LastSelection;
        if (last.SelectType != KeltoSelectType.None)
        {
            view.UnSelect(last, false);
        }

        RecordMenuStateData? bar = view.Scene.SaveMenuStates(FunctionID.AcuBottomMenu);
        view.Select(target);
        tellBar();
        var step = new KeltoSelectClickBackEvent(last, target, bar);
        Send(
            FunctionID.AcuQiuRightMenu, FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent,
            new EventRecord(FunctionID.AcuQiuRightMenu, AcuQiuLineSelectString, step));
        view.SetToLastSelectInformation(target);
    }

    private void Undo(KeltoSelectClickBackEvent step)
    {
        Exchange(step.Target, step.Last);
        if (step.BottomMenuState is { } bar)
        {
            acuModelView!.Scene.RestoreMenuStates(bar);
        }

        acuModelView!.UpdateACURightMenu();
    }

    private void Redo(KeltoSelectClickBackEvent step)
    {
        Exchange(step.Last, step.Target);
        FunctionID view = acuModelView!.Id;
        switch (step.Target.SelectType)
        {
            case KeltoSelectType.ACULine when acuModelView.JlBuweiList.Find(row => LineOf(row) == step.Target.ObjectData as string) is { } meridian:
                Send(view, FunctionID.AcuBottomMenu, SceneMessageCMD.AcuLineSelect, meridian.JlNo);
                break;
            case KeltoSelectType.ACUPoint or KeltoSelectType.ACUPointFoucs:
                Send(view, FunctionID.AcuBottomMenu, SceneMessageCMD.AcuQiuSelect, step.Target.ObjectData);
                break;
        }

        acuModelView.UpdateACURightMenu();
    }

    private void Exchange(KeltoSelectInformation gone, KeltoSelectInformation come)
    {
        if (gone.SelectType != KeltoSelectType.None)
        {
            acuModelView!.UnSelect(gone, false);
        }

        if (come.SelectType != KeltoSelectType.None)
        {
            acuModelView!.Select(come);
        }

        acuModelView!.SetToLastSelectInformation(come);
    }

    private void RefreshRMMenuStatus()
    {
        if (acuModelView?.LineManager is not { } lines)
        {
            return;
        }

        ACUStatus? status = acuModelView.GetMenuType() switch
        {
            ACUMenuType.JL => lines.AcuLineInfos.FirstOrDefault()?.Status,
            ACUMenuType.AnatomyTrain => lines.ACUSystemLineList.FirstOrDefault()?.Status,
            _ => null,
        };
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
            menuItemUIManager.MenuItemList.ForEach(item => item.SetButtonActive(false));
        }
    }
}
