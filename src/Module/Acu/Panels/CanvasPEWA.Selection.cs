namespace Kelto.Module;

/// <summary>Choosing a meridian, and how that is undone.</summary>
public sealed partial class CanvasPEWA
{
    private static readonly string[] typesWithSystemLines = ["AcuSystem", "ANATOMY_TRAIN", "ACU_ERXUE"];

    private void Click(JLRightMenuUICtrl button)
    {
        if (acuModelView is not { } view)
        {
            return;
        }

        if (view.Scene.tempNoun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog(noun.sceneType, $"{noun.nounName}-右侧菜单-{button.Caption}", noun.nounNo, Text(button.lineNum));
        }

        kelto_log.kelto_write_log("点击了右侧圆圈按钮");
        KeltoSelectInformation last = view.LastSelection;
        if (last.SelectType != KeltoSelectType.None)
        {
            view.UnSelect(last, false);
        }

        RecordMenuStateData? bar = view.Scene.SaveMenuStates(FunctionID.AcuBottomMenu);
        oldSelectJm = Buttons.Find(known => known.currentState == JLState.Blue);
        KeltoSelectInformation target = button.currentState == JLState.Blue ? LetGo(view, button) : Choose(view, button);
        Record(AcuSelectString, new KeltoSelectClickBackEvent(last, target, bar));
        view.SetToLastSelectInformation(target);
    }

    private KeltoSelectInformation LetGo(ACUModelView view, JLRightMenuUICtrl button)
    {
        button.SetButtonColor(JLState.Black);
        var target = new KeltoSelectInformation(KeltoSelectType.None, Text(button.lineNum) + ":Select#Hide");
        view.Select(target);
        Send(FunctionID.AcuBottomMenu, SceneMessageCMD.Init, null);
        oldSelectJm = null;
        return target;
    }

    private KeltoSelectInformation Choose(ACUModelView view, JLRightMenuUICtrl button)
    {
        string way = button.currentState == JLState.HalfBlue ? ":Show#Select" : ":Hide#Select";
        button.SetButtonColor(JLState.Blue);
        var target = new KeltoSelectInformation(KeltoSelectType.ACULine, Text(button.lineNum) + way);
        view.Select(target);
        Send(FunctionID.AcuBottomMenu, SceneMessageCMD.AcuLineSelect, button.lineName);
        oldSelectJm?.SetButtonColor(JLState.HalfBlue);
        oldSelectJm = button;
        return target;
    }

    private void Undo(KeltoSelectClickBackEvent step)
    {
        if (acuModelView is not { } view)
        {
            return;
        }

        view.UnSelect(step.Target, true);
        view.Select(step.Last);
        if (step.BottomMenuState is { } bar)
        {
            view.Scene.RestoreMenuStates(bar);
        }

        view.UpdateACURightMenu();
        view.SetToLastSelectInformation(step.Last);
    }

    private void Redo(KeltoSelectClickBackEvent step)
    {
        if (acuModelView is not { } view)
        {
            return;
        }

        view.UnSelect(step.Last, false);
        view.Select(step.Target);
        (SceneMessageCMD cmd, object? para) = MessageOf(step.Target);
        if (cmd != SceneMessageCMD.AcuLineSelect || para is not null)
        {
            view.SendMessageInModelView(view.Id, FunctionID.AcuBottomMenu, cmd, para, false);
        }

        view.UpdateACURightMenu();
        view.SetToLastSelectInformation(step.Target);
    }

    /// <summary>What the bar is told of a selection.</summary>
    private (SceneMessageCMD Cmd, object? Para) MessageOf(KeltoSelectInformation target)
    {
        string[] payload = (target.ObjectData?.ToString() ?? "").Split(':');
        return target.SelectType switch
        {
            KeltoSelectType.ACUPoint => (SceneMessageCMD.AcuQiuSelect, target.ObjectData),
            KeltoSelectType.ACULine when payload is not [_, "Select#Hide"] =>
                (SceneMessageCMD.AcuLineSelect, Buttons.Find(button => Text(button.lineNum) == payload[0])?.lineName),
            _ => (SceneMessageCMD.Init, null),
        };
    }

    /// <summary>The lines of the view decide; the buttons only show it.</summary>
    private void RefreshRMMenuStatus()
    {
        if (acuModelView?.LineManager is not { } lines)
        {
            return;
        }

        bool hasSystemLines = typesWithSystemLines.Contains(acuModelView.Scene.tempNoun?.sceneType);
        foreach (JLRightMenuUICtrl button in Buttons)
        {
            int id = button.lineNum + 1;
            ACUStatus? status = hasSystemLines
                ? lines.ACUSystemLineList.Find(line => line.LineId == id)?.Status
                : lines.AcuLineInfos.Find(line => line.JlInfo.JlId == id)?.Status;
            button.SetButtonColor(status switch
            {
                ACUStatus.Selelct => JLState.Blue,
                ACUStatus.Show => JLState.HalfBlue,
                ACUStatus.Hide => JLState.Black,
                _ => button.currentState,
            });
        }
    }
}
