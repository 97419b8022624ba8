/*
 * Checks selecting, hiding and fading parts, and the undo of these steps. Tap and Do send a view
 * the messages that its click function and menus would send, and the view answers with records
 * that a Recorder collects. Undo and Redo send a record back by its index, and Shown, Lit and
 * Faded put the state of the parts into short texts to compare. The last tests go through real
 * screen points instead, using ModelClickFunction and the view's own search.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class SelectionTests
{
    /// <summary>Keeps the undo records as the scene's recorder does, and what the panels are told.</summary>
    private sealed class Recorder(BaseModelView view) : BaseNoUIModelFuction(view, FunctionID.Record, true)
    {
        /// <summary>
        /// Records stay in the list after an undo, so the same index serves for Undo and Redo.
        /// </summary>
        public List<EventRecord> Steps { get; } = [];

        public List<SceneMessageCMD> Heard { get; } = [];

        /// <summary>What the information panel shows.</summary>
        public string Panel { get; private set; } = "";

        public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
        {
            Heard.Add(cmd);
            if (cmd == SceneMessageCMD.SingleSelectModelRMUpdate)
            {
                // Null, or a parameter of another type, empties the panel text, so a cancelled
                // selection reads as "".
                Panel = (para as SelectionInformation)?.GetCurrentModelSelectState() ?? "";
            }

            if (cmd == SceneMessageCMD.RecordOneEvent)
            {
                Steps.Add((EventRecord)para!);
            }
        }

        public void Undo(int at) => Send(SceneMessageCMD.UnDo, at);

        public void Redo(int at) => Send(SceneMessageCMD.ReDo, at);

        /// <summary>
        /// The record names its own receiver: its id is the target of the message and the record
        /// itself is the parameter.
        /// </summary>
        private void Send(SceneMessageCMD cmd, int at) => SendMessageInModelView(Steps[at].id, cmd, Steps[at]);
    }

    /// <summary>
    /// The cubes are 0.2 wide and stand 0.4 apart, so they don't overlap. The recorder runs before
    /// any tap, which makes the first recorded step index 0.
    /// </summary>
    private static (AnatomyModelView View, Recorder Steps) Begin(ModelStage stage)
    {
        AnatomyModelView view = stage.RunView(
            ("A", default), ("B", new Vector3(0.4f, 0, 0)), ("C", new Vector3(0.8f, 0, 0)));
        var recorder = new Recorder(view);
        ModelStage.Start(recorder);
        return (view, recorder);
    }

    /// <summary>
    /// Names the part directly and skips the search under the finger, so these tests don't depend
    /// on the camera.
    /// </summary>
    private static void Tap(AnatomyModelView view, string name) =>
        view.SendMessageInModelView(FunctionID.ModelClick, view.Id, SceneMessageCMD.ModelClick, name);

    private static void Do(AnatomyModelView view, KeltoSelectType command) =>
        view.SendMessageInModelView(FunctionID.ModelMessage, view.Id, SceneMessageCMD.SelectionModelOperator, command);

    private static string Shown(AnatomyModelView view) => string.Join(',', view.GetDisplayModelList());

    private static string Lit(AnatomyModelView view) =>
        string.Join(',', view.CurrentModelData.Where(part => part.Value.isSeleted).Select(part => part.Key));

    private static string Faded(AnatomyModelView view) =>
        string.Join(',', view.CurrentModelData.Where(part => part.Value.isTranslucent).Select(part => part.Key));

    [Fact]
    public void Each_step_can_be_undone_and_redone()
    {
        using var stage = new ModelStage();
        (AnatomyModelView view, Recorder steps) = Begin(stage);
        Tap(view, "A");
        Do(view, KeltoSelectType.HideOthers);
        Assert.Equal(("A", "A"), (Shown(view), Lit(view)));
        // Step 0 is the selection and step 1 the hiding. Undoing 1 brings B and C back but leaves
        // A selected; only undoing 0 clears the selection.
        steps.Undo(1);
        Assert.Equal(("A,B,C", "A"), (Shown(view), Lit(view)));
        steps.Undo(0);
        Assert.Equal("", Lit(view));
        steps.Redo(0);
        steps.Redo(1);
        Assert.Equal(("A", "A"), (Shown(view), Lit(view)));
        // Undo and redo add no records of their own.
        Assert.Equal(2, steps.Steps.Count);
    }

    [Fact]
    public void A_special_view_brings_steps_of_its_own_into_the_same_undo()
    {
        using var stage = new ModelStage();
        var view = new LineView(stage.Scene);
        stage.Run(view, ("A", Vector3.Zero), ("B", Vector3.UnitX));
        var recorder = new Recorder(view);
        ModelStage.Start(recorder);
        view.SetToLastSelectInformation(new KeltoSelectInformation(KeltoSelectType.ACULine, "7"));
        Assert.Empty(view.SelectManager.GetCurrentSelectionInformation()!.SelectionModelNameList);

        Tap(view, "A");
        // Selecting a part replaces the line, so the view's own step switches it off. The undo
        // switches it on again and the redo off, each together with A.
        Assert.Equal(["off 7"], view.Done);
        Assert.True(view.GetModelByName("A")!.isSeleted);

        recorder.Undo(0);
        Assert.Equal(["off 7", "on 7"], view.Done);
        Assert.False(view.GetModelByName("A")!.isSeleted);

        recorder.Redo(0);
        Assert.Equal(["off 7", "on 7", "off 7"], view.Done);
        Assert.True(view.GetModelByName("A")!.isSeleted);
    }

    [Fact]
    public void Undo_shows_the_right_panel_also_after_a_step_of_the_layer_menu()
    {
        using var stage = new ModelStage();
        (AnatomyModelView view, Recorder steps) = Begin(stage);
        // Hiding by this menu adds no record, so the tap on A is step 0 and the cancel further
        // down is step 1. The undo must still find the right selection with such a change in
        // between.
        HideByMenu("C");
        Tap(view, "A");
        Assert.Equal("A", steps.Panel);
        steps.Undo(0);
        Assert.Equal(("", ""), (steps.Panel, Lit(view)));
        steps.Redo(0);
        HideByMenu("B");
        view.SendMessageInModelView(FunctionID.ModelClick, view.Id, SceneMessageCMD.CancelSelect, null);
        Assert.Equal("", steps.Panel);
        steps.Undo(1);
        Assert.Equal(("A", "A"), (steps.Panel, Lit(view)));

        void HideByMenu(string name) => view.SendMessageInModelView(
            FunctionID.RightMenu, view.Id, SceneMessageCMD.HideModelsInView, new List<string> { name });
    }

    [Fact]
    public void Another_part_takes_the_fade_of_the_others_off()
    {
        using var stage = new ModelStage();
        (AnatomyModelView view, _) = Begin(stage);
        Tap(view, "A");
        Do(view, KeltoSelectType.TransparentOthers);
        Assert.Equal("B,C", Faded(view));
        Tap(view, "B");
        // The fade goes from C as well as from the newly tapped B, and the selection moves on from
        // A.
        Assert.Equal(("", "B"), (Faded(view), Lit(view)));
        Assert.Equal(SelectManagerState.AlwaysSelelct, view.SelectManager.GetCurrentSelectionInformation()!.State);
    }

    [Fact]
    public void A_hidden_part_stays_hidden_when_the_next_is_selected()
    {
        using var stage = new ModelStage();
        (AnatomyModelView view, _) = Begin(stage);
        Tap(view, "A");
        Do(view, KeltoSelectType.Hide);
        Tap(view, "B");
        // A new selection undoes a fade of the others but not a hiding, so A must still be missing
        // here.
        Assert.Equal("B,C", Shown(view));
    }

    [Fact]
    public void The_selected_part_tapped_again_changes_nothing()
    {
        using var stage = new ModelStage();
        (AnatomyModelView view, Recorder steps) = Begin(stage);
        Tap(view, "A");
        Tap(view, "A");
        // The second tap must not add a record, or an undo would seem to do nothing.
        Assert.Single(steps.Steps);
        Assert.False(view.SelectManager.ClickSelectNoProcess);
    }

    [Fact]
    public void Several_parts_are_selected_one_by_one_and_let_go_together()
    {
        using var stage = new ModelStage();
        (AnatomyModelView view, Recorder steps) = Begin(stage);
        view.SendMessageInModelView(FunctionID.ModelMessage, view.Id, SceneMessageCMD.SetMultiSelectionMode, true);
        Tap(view, "A");
        Tap(view, "B");
        view.SendMessageInModelView(FunctionID.ModelClick, view.Id, SceneMessageCMD.CancelSelect, null);
        // In multi-selection a cancel, as sent by a tap beside the parts, leaves the selection
        // alone. Parts leave it one by one when tapped again.
        Assert.Equal("A,B", Lit(view));
        Tap(view, "A");
        Assert.Equal("B", Lit(view));
        Tap(view, "C");
        view.SendMessageInModelView(FunctionID.ModelMessage, view.Id, SceneMessageCMD.SetMultiSelectionMode, false);
        Assert.Equal("", Lit(view));
        // Leaving the mode is one record, so a single undo brings back B and C together.
        steps.Undo(steps.Steps.Count - 1);
        Assert.Equal("B,C", Lit(view));
        Tap(view, "A");
        // A joins B and C instead of replacing them, which shows that the undo has also brought
        // back the multi-selection mode.
        Assert.Equal("A,B,C", Lit(view));
    }

    [Fact]
    public void A_menu_that_selects_hidden_parts_shows_them_in_a_step_of_its_own()
    {
        using var stage = new ModelStage();
        (AnatomyModelView view, Recorder steps) = Begin(stage);
        // Hides the parts directly on the view, before the menu is used, so that the menu has
        // something to show.
        view.SetModelsVisible(["B", "C"], false);
        view.SendMessageInModelView(FunctionID.TopParentMenu, view.Id, SceneMessageCMD.ParentMenuSelect,
            new ModelsSelectBackEvent("P", "B", ["A", "B", "C", "gone"]));
        // The name "gone" belongs to no part and is passed over.
        Assert.Equal(("A,B,C", "A,B,C"), (Shown(view), Lit(view)));
        // The one menu choice made two records. They are undone in reverse, and only after both
        // are B and C hidden again.
        steps.Undo(1);
        steps.Undo(0);
        Assert.Equal("A", Shown(view));
    }

    [Fact]
    public void A_tap_on_the_screen_selects_what_lies_under_it()
    {
        using var stage = new ModelStage();
        (AnatomyModelView view, _) = Begin(stage);
        var click = new ModelClickFunction(view, FunctionID.ModelClick, true);
        ModelStage.Start(click);
        Vector3 over = ModelStage.Over(view.GetModelByName("B")!.Place.Position);
        click.modelclick(over);
        Assert.Equal("B", Lit(view));
        // A height of 20 pixels is far from the cubes, so the tap hits no part and clears the
        // selection.
        click.modelclick(over with { Y = 20 });
        Assert.Equal("", Lit(view));
        // With the flag off, the same tap that selected B before has no effect.
        click.ModelSelectFlag = false;
        click.modelclick(over);
        Assert.Equal("", Lit(view));
    }

    [Fact]
    public void A_part_is_found_beside_the_finger_but_not_far_above_it()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default));
        // The cube stands at z -4.5 and reaches 0.1 towards the camera, so its front face is at
        // -4.4.
        Vector3 edge = ModelStage.Over(new Vector3(0.1f, 0.1f, -4.4f)); // its left upper corner on the screen
        // Five pixels left of the cube but 20 below its upper edge is still a hit. The second
        // point lies within the cube's width but 5 pixels above it, and must find nothing.
        Assert.NotNull(view.FindClickModelByMousePosition(edge + new Vector3(-5, -20, 0)));
        Assert.Null(view.FindClickModelByMousePosition(edge + new Vector3(20, 5, 0)));
    }

    /// <summary>A view that lights lines up.</summary>
    private sealed class LineView : AnatomyModelView
    {
        /// <summary>
        /// Registers what to do when a line selection is entered and left. The text given to the
        /// selection arrives as line, so "7" is noted as "on 7" or "off 7".
        /// </summary>
        public LineView(BaseKeltoScene scene)
            : base(scene, FunctionID.ModelView_Anatomy, ModelStage.At) =>
            OwnSteps[KeltoSelectType.ACULine] = SelectionStep.With<string>(
                (_, line) => Done.Add("on " + line), (_, line, _) => Done.Add("off " + line));

        /// <summary>
        /// The order of the entries is what the test checks, since it shows each switching exactly
        /// once.
        /// </summary>
        public List<string> Done { get; } = [];
    }
}
