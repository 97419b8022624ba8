/*
 * Checks selection, hiding, fading, isolating and centring in an older view with three parts, A, B
 * and C, in a row along X. Each test acts through a tap, the canvas, the registry or a host
 * command on ModelSearch, and then compares the selection list, the lit parts, the visible parts
 * or the notices. Selected comes from the registry's list and Lit from flags on the parts, so
 * comparing both shows that the two stay in step.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>What taps, buttons and commands do to the parts of an older view.</summary>
public sealed class OlderSelectionTests : IDisposable
{
    private readonly OlderStage stage = new(("A", new Vector3(-1, 0, 0), -1), ("B", default, -1), ("C", new Vector3(1, 0, 0), -1));

    private static ModelControll Registry => OlderStage.Registry;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void One_part_makes_way_for_the_next()
    {
        stage.Tap("A");
        stage.Tap("B");
        // A second single tap on the selected part must leave it selected and not switch it off,
        // unlike in the mode for several parts.
        stage.Tap("B");
        Assert.Equal(("B", "B"), (OlderStage.Selected, stage.Lit));
        Assert.Equal("model", stage.Notices[^1].name);
        Assert.Equal("", stage.Lit.Replace("B", ""));
        // A null object stands for a tap on empty ground: it clears the selection and sends
        // ClickBlank.
        ModelClickController.instance!.singleClick(null);
        Assert.Equal(("", "", "ClickBlank"), (OlderStage.Selected, stage.Lit, stage.Notices[^1].name));
    }

    [Fact]
    public void A_finger_beside_a_thin_part_still_means_it_and_a_quick_second_tap_brings_it_to_the_middle()
    {
        Model part = stage["C"];
        // The part shrinks to a fiftieth of its width and depth, and a frame runs before the tap.
        // The tap then lands five pixels to its left, where selection has to allow for the
        // finger's width.
        part.Place.LocalScale = new Vector3(0.02f, 1, 0.02f);
        stage.World.Frame.Run(0.02f);
        Vector3 beside = ModelStage.Over(part.Place.Position) + new Vector3(-5, 0, 0);
        ModelClickController taps = ModelClickController.instance!;
        taps.modelSelect(beside);
        Assert.Equal("C", OlderStage.Selected);
        // The same part was selected just before, so this call counts as the second tap and starts
        // the move. Eighty frames of 0.02 seconds give it 1.6 seconds to finish; the last argument
        // of the check is a number of decimal places.
        taps.doubleClickCallback(beside);
        stage.World.Frame.RunMany(80, 0.02f);
        Assert.Equal(0, part.Place.Position.X, 2);
        taps.doubleClickCallback(ModelStage.Over(stage["B"].Place.Position));
        Assert.Equal("B", OlderStage.Selected); // two parts, so two taps
    }

    [Fact]
    public void Several_parts_join_and_leave_and_a_group_is_dissolved_by_a_tap()
    {
        OlderStage.Canvas.OpenMultiChoose(true);
        stage.Tap("A");
        stage.Tap("B");
        // With several parts allowed, a tap on a selected part takes it out, so A leaves and B
        // stays.
        stage.Tap("A");
        Assert.Equal(("B", "B"), (OlderStage.Selected, stage.Lit));
        Registry.mulModelList.Add(Registry.AddModelToMultiple(["A", "C"]));
        // Earlier notices are dropped so that index 0 is the first one caused by the tap on the
        // group.
        stage.Notices.Clear();
        stage.Tap("C");
        Assert.Equal("A,C", stage.Notices[0].data.TextOf("ModelName"));
        // Tapping C reports the whole group A,C but leaves only C of it lit. B was selected
        // outside the group and is untouched.
        Assert.Equal("BC", stage.Lit);
        OlderStage.Canvas.OpenMultiChoose(false);
        Assert.Equal("", stage.Lit);
    }

    [Fact]
    public void Others_are_hidden_and_come_back_and_another_view_knows_nothing_of_it()
    {
        stage.Tap("B");
        Registry.HideOthers();
        Assert.Equal("B", stage.Shown);
        // HideOthers is a switch: the second call shows again what the first one hid.
        Registry.HideOthers();
        Assert.Equal("ABC", stage.Shown);
        // Two modes are turned on so that the reset has something to clear; all three flags have
        // to be false afterwards.
        Registry.FadeOthers();
        Registry.ISO();
        SceneManagement.instance.Older.ResetOlderModes();
        Assert.Equal((false, false, false), (Registry.isISO, Registry.isFadeOther, Registry.IsSelectionLock));
    }

    [Fact]
    public void The_host_hides_exactly_the_named_parts()
    {
        stage.Tap("A");
        // A is selected when it is hidden, so the command also has to take it out of the
        // selection.
        ModelSearch.instance!.ModelHideEvent("A,C");
        Assert.Equal(("B", ""), (stage.Shown, OlderStage.Selected));
    }

    [Fact]
    public void The_host_isolates_parts_and_a_second_command_brings_the_view_back()
    {
        Vector3 before = stage["B"].Place.Position;
        ModelSearch.instance!.ModelSearchEvent("A,C");
        Assert.Equal(("AC", ""), (stage.Shown, OlderStage.Selected));
        // While parts are isolated, the next command ends the isolation whatever it names: A alone
        // is asked for, yet all three parts return and B stands where it was.
        ModelSearch.instance.ModelSearchEvent("A");
        Assert.Equal(("ABC", before), (stage.Shown, stage["B"].Place.Position));
        Assert.Null(SceneManagement.instance.CurrentSubScene);
    }

    [Fact]
    public void What_the_host_finds_comes_to_the_middle_of_a_moved_and_turned_model()
    {
        // The shift of the parts' parent and the quarter turn of the root put C one unit off the
        // middle in both X and Y. A move that left out either of them would miss the middle.
        stage.Root.Children[0].Place.LocalPosition = new Vector3(0, -1, 0);
        stage.Root.Place.Euler = new Vector3(0, 0, 90);
        ModelSearch.instance!.AddModelToMultiple("C");
        stage.World.Frame.RunMany(80, 0.02f);
        Vector3 place = stage["C"].Place.Position;
        Assert.Equal((0, 0), (MathF.Round(place.X, 2), MathF.Round(place.Y, 2)));
    }
}
