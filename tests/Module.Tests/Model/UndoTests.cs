/*
 * Checks undo and redo by random walks over a view of four models. Each walk does six random steps
 * and notes the look of the view as text for each recorded step; it then undoes the records from
 * last to first and redoes them from first to last, comparing looks at each stop. StepRecorder
 * sits in the view as the Record function, collects the records sent to it and sends them back as
 * undo or redo messages. The walks share one stage, and their faults are gathered so that one run
 * reports on all seeds.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class UndoTests
{
    /// <summary>
    /// Order matters: DoSomething compares an entry's index plus one with the number of the
    /// selection's state, and takes the entry plus one as the command that ends it.
    /// </summary>
    private static readonly KeltoSelectType[] commands =
    [
        KeltoSelectType.Hide, KeltoSelectType.HideOthers, KeltoSelectType.Transparent, KeltoSelectType.TransparentOthers,
    ];

    [Fact]
    public void Every_chain_of_steps_goes_back_and_forth_through_the_same_looks()
    {
        using var stage = new ModelStage();
        // A and B get the common parent P, while C and D have none, so walks mix grouped and
        // single parts.
        DBUtils._DBInstance.ExecuteSqls(
        [
            new SqlStatement("insert into kevr_submodel(sm_name, parent) values ('A', 'P'), ('B', 'P')"),
            new SqlStatement("insert into kevr_submode_parent values ('P', '', 'A,B')"),
        ]);
        var faults = new List<string>();
        for (int seed = 0; seed < 300; seed++)
        {
            // The seed fixes the random choices, and null means that all looks matched.
            if (Walk(stage, new Random(seed)) is { } fault)
            {
                faults.Add(fault);
            }
        }

        // Shortest messages come first, since a short chain of steps is the easiest to follow by
        // hand.
        Assert.True(faults.Count == 0, $"{faults.Count}\n" + string.Join("\n", faults.OrderBy(f => f.Length).Take(12)));
    }

    private static string? Walk(ModelStage stage, Random random)
    {
        AnatomyModelView view = stage.RunView([.. "ABCD".Select((name, i) => (name.ToString(), new Vector3(i, 0, 0)))]);
        var recorder = new StepRecorder(view);
        ModelStage.Start(recorder);
        // looks[n] is the look after n recorded steps, with the untouched view at 0. Undoing step
        // 2 must therefore give looks[2], and redoing it looks[3].
        var looks = new List<string> { Look(view) };
        var done = new List<string>();
        for (int i = 0; i < 6; i++)
        {
            done.Add(DoSomething(view, random));
            // Steps are counted by what was recorded, not by what was done: an action without a
            // record adds no look, and one with two records adds the same look twice.
            while (looks.Count <= recorder.Steps.Count)
            {
                looks.Add(Look(view));
            }
        }

        string steps = string.Join(' ', done);
        for (int at = recorder.Steps.Count - 1; at >= 0; at--)
        {
            recorder.Undo(at);
            if (Look(view) != looks[at])
            {
                return $"{steps}: undo {at} gave {Look(view)} instead of {looks[at]}";
            }
        }

        for (int at = 0; at < recorder.Steps.Count; at++)
        {
            recorder.Redo(at);
            if (Look(view) != looks[at + 1])
            {
                return $"{steps}: redo {at} gave {Look(view)} instead of {looks[at + 1]}";
            }
        }

        // The stage outlives this walk, so the view's scene object goes before the next walk runs
        // its own view there.
        view.ModelOperatorHandle!.newSceneObject.Destroy();
        return null;
    }

    /// <summary>What a user can do next: shown parts can be tapped, a command in force can be taken back.</summary>
    private static string DoSomething(AnatomyModelView view, Random random)
    {
        SelectionInformation selection = view.SelectManager.GetCurrentSelectionInformation()!;
        // With parts both selected and shown, 0 switches the mode, 1 clears, 2 to 5 tap and 6 to 9
        // give a command. With nothing selected, 2 to 9 all tap; with a selection but nothing
        // shown, they all give a command.
        int choice = random.Next(10);
        if (choice == 0)
        {
            view.SendMessageInModelView(FunctionID.ModelMessage, view.Id, SceneMessageCMD.SetMultiSelectionMode, !selection.MultiSelectFlag);
            return selection.MultiSelectFlag ? "one" : "several";
        }

        if (choice == 1)
        {
            view.SendMessageInModelView(FunctionID.ModelClick, view.Id, SceneMessageCMD.CancelSelect, null);
            return "blank";
        }

        List<string> shown = view.GetDisplayModelList();
        if (selection.SelectionModelNameList.Count == 0 || (choice < 6 && shown.Count > 0))
        {
            string name = shown.Count == 0 ? "" : shown[random.Next(shown.Count)];
            view.SendMessageInModelView(FunctionID.ModelClick, view.Id, SceneMessageCMD.ModelClick, name);
            return "tap:" + name;
        }

        int at = random.Next(commands.Length);
        // A state of 1 matches Hide at index 0, so drawing Hide again sends the value after it,
        // which takes the command back.
        KeltoSelectType command = (int)selection.State == at + 1 ? commands[at] + 1 : commands[at];
        view.SendMessageInModelView(FunctionID.ModelMessage, view.Id, SceneMessageCMD.SelectionModelOperator, command);
        return command.ToString();
    }

    private static string Look(AnatomyModelView view)
    {
        SelectionInformation selection = view.SelectManager.GetCurrentSelectionInformation()!;
        // A view may read "A* B- C~ D": A selected, B inactive, C translucent, D plain. An
        // inactive part shows just the dash, so its other flags play no part in the comparison.
        return string.Join(' ', view.CurrentModelData.Select(part =>
                part.Key + (!part.Value.isActive ? "-" : (part.Value.isSeleted ? "*" : "") + (part.Value.isTranslucent ? "~" : ""))))
            + $" ({selection.State} {selection.MultiSelectFlag} {selection.GetCurrentModelSelectState()})";
    }

    private sealed class StepRecorder(BaseModelView view) : BaseNoUIModelFuction(view, FunctionID.Record, true)
    {
        public List<EventRecord> Steps { get; } = [];

        public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
        {
            if (cmd == SceneMessageCMD.RecordOneEvent)
            {
                Steps.Add((EventRecord)para!);
            }
        }

        /// <summary>
        /// The record names the function that has to handle it, so the message goes to that id.
        /// </summary>
        public void Undo(int at) => SendMessageInModelView(Steps[at].id, SceneMessageCMD.UnDo, Steps[at]);

        public void Redo(int at) => SendMessageInModelView(Steps[at].id, SceneMessageCMD.ReDo, Steps[at]);
    }
}
