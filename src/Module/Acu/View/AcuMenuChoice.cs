using System.Globalization;

namespace Kelto.Module;

/// <summary>
/// Chooses lines and points for a menu beside the model, so that each choice is one step that can be undone. The view
/// knows what is chosen; menus only show it.
/// </summary>
/// <param name="menu">Whose steps they are.</param>
/// <param name="record">What they are called.</param>
internal sealed class AcuMenuChoice(ACUModelView view, FunctionID menu, string record)
{
    private static readonly string[] typesWithSystemLines = ["AcuSystem", "ANATOMY_TRAIN", "ACU_ERXUE"];

    private ACULineManager Lines => view.LineManager;

    /// <summary>How a meridian's line shows; none before the lines are there.</summary>
    public ACUStatus? StatusOf(KeltoAcuJlBuweiDefinition row) => SystemLineOf(row)?.Status
        ?? Lines.AcuLineInfos.Find(line => line.JlInfo.JlId == row.JlId)?.Status;

    /// <summary>A meridian that is chosen already is hidden.</summary>
    public void Tap(KeltoAcuJlBuweiDefinition row)
    {
        string line = NumberOf(row);
        Choose(StatusOf(row) switch
        {
            ACUStatus.Selelct => new KeltoSelectInformation(KeltoSelectType.None, line + ":Select#Hide"),
            ACUStatus.Show => new KeltoSelectInformation(KeltoSelectType.ACULine, line + ":Show#Select"),
            _ => new KeltoSelectInformation(KeltoSelectType.ACULine, line + ":Hide#Select"),
        });
    }

    public void Choose(KeltoSelectInformation target)
    {
        KeltoSelectInformation last = view.LastSelection;
        LetGo(last, false);
        RecordMenuStateData? bar = view.Scene.SaveMenuStates(FunctionID.AcuBottomMenu);
        view.Select(target);
        TellBar(target);
        Send(menu, FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent,
            new EventRecord(menu, record, new KeltoSelectClickBackEvent(last, target, bar)));
        view.SetToLastSelectInformation(target);
    }

    public void Undo(KeltoSelectClickBackEvent step)
    {
        LetGo(step.Target, true);
        view.Select(step.Last);
        if (step.BottomMenuState is { } bar)
        {
            view.Scene.RestoreMenuStates(bar);
        }

        view.UpdateACURightMenu();
        view.SetToLastSelectInformation(step.Last);
    }

    public void Redo(KeltoSelectClickBackEvent step)
    {
        LetGo(step.Last, false);
        view.Select(step.Target);
        TellBar(step.Target);
        view.UpdateACURightMenu();
        view.SetToLastSelectInformation(step.Target);
    }

    /// <summary>The meridians that a content's menu offers, with their captions; none for a list of points.</summary>
    public static IEnumerable<(string Caption, KeltoAcuJlBuweiDefinition Row)> MeridiansOf(ACUModelView view) => view.GetMenuType() switch
    {
        ACUMenuType.Multiple => view.LineManager.currentAcuGroup.Select(row => (row.LabelA, row)),
        ACUMenuType.System => // ids and captions: "12#络脉,…"
            from entry in (view.AcuNoun?.MenuList ?? "").Split(',')
            let parts = entry.Split('#')
            where parts.Length > 1
            let row = view.LineManager.currentAcuGroup.Find(row => row.JlId.ToString(CultureInfo.InvariantCulture) == parts[0])
            where row is not null
            select (parts[1], row),
        _ => [],
    };

    /// <summary>Under which the view knows the line.</summary>
    public static string NumberOf(KeltoAcuJlBuweiDefinition row) => (row.JlId - 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>Collaterals and what else consists of parts of the body; the main meridians are lines.</summary>
    private AcuSystemLine? SystemLineOf(KeltoAcuJlBuweiDefinition row) =>
        typesWithSystemLines.Contains(view.Scene.tempNoun?.sceneType) ? Lines.FindAcuSystemLine(row.JlId) : null;

    private void LetGo(KeltoSelectInformation selection, bool isUndone)
    {
        if (selection.SelectType != KeltoSelectType.None)
        {
            view.UnSelect(selection, isUndone);
        }
    }

    private void TellBar(KeltoSelectInformation target)
    {
        switch (target.SelectType)
        {
            case KeltoSelectType.ACUPoint or KeltoSelectType.ACUPointFoucs:
                Send(menu, FunctionID.All_Exclude_Myself, SceneMessageCMD.AcuQiuSelect, target.ObjectData);
                break;
            case KeltoSelectType.ACULine:
                string line = (target.ObjectData as string ?? "").Split(':')[0];
                if (Lines.currentAcuGroup.Find(row => NumberOf(row) == line) is { } meridian)
                {
                    Send(view.Id, FunctionID.AcuBottomMenu, SceneMessageCMD.AcuLineSelect, meridian.JlNo);
                }

                break;
            case KeltoSelectType.None:
                Send(view.Id, FunctionID.AcuBottomMenu, SceneMessageCMD.Init, null);
                break;
        }
    }

    private void Send(FunctionID source, FunctionID target, SceneMessageCMD cmd, object? para) =>
        view.SendMessageInModelView(source, target, cmd, para, false);
}
