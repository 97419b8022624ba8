/*
 * Checks the results of three separate operations: which layers a selection adds or lets go, where
 * the cut plane of a needle lies, and which pen buttons stay hidden. The objects are built in a
 * bare World without running frames.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>What single operations work out.</summary>
public sealed class ReckoningTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void OnlyPartsThatTheViewHoldsCountAsAddedOrLetGo()
    {
        // Part c does not exist in the view, so it must not appear in the names below.
        LayerInfo[] parts = [.. ((string[])["a", "b", "c"]).Select(name => new LayerInfo(name, []) { isExist = name != "c" })];
        var body = new LayerInfo("body", parts) { isExist = true };
        Array.ForEach(parts, part => part.parent = body);
        var group = new LayerStateGroup(() => { });
        group.Select(parts[0], true, false);
        group.Select(body, true, true);
        // Part a was selected before, so choosing the whole body adds only b.
        Assert.Equal(("b", ""), Change());
        group.Select(parts[0], true, false);
        // Going back from the body to a lets b go; c was never held.
        Assert.Equal(("", "b"), Change());

        body.isSelected = true;
        // A change at a part clears the selected mark of the body above it.
        group.ChangePanrent(parts[0]);
        Assert.False(body.isSelected);

        (string Added, string LetGo) Change() => (string.Join(' ', group.GetAddNames()), string.Join(' ', group.GetRemoveNames()));
    }

    /// <summary>Also for a needle along the axis of its point.</summary>
    [Theory]
    [InlineData(0, 0, 3)]
    [InlineData(0, -1, 0)]
    [InlineData(1, 1, 1)]
    public void ANeedleLiesInItsCut(float x, float y, float z)
    {
        var way = new Vector3(x, y, z);
        SceneObject point = new("point");
        point.Place.Position = new Vector3(0.1f, 1.2f, 0.3f);
        CutData cut = NeedleCut.Along(point.Place, way, 1);
        // The normal is built from two directions within the cut. The needle's direction and the
        // point must both be at right angles to it, which puts the needle in the plane.
        var normal = Vector3.Normalize(Vector3.Cross(cut.Point2 - cut.Point1, cut.normalize));
        Assert.Equal(0, Vector3.Dot(normal, way), 0.001f);
        Assert.Equal(0, Vector3.Dot(normal, point.Place.Position - cut.Point1), 0.001f);
        // The middle of the first edge lies behind the point, against the needle's direction.
        Assert.True(Vector3.Dot((cut.Point1 + cut.Point2) / 2 - point.Place.Position, way) < 0, "it begins outside");
    }

    [Fact]
    public void AButtonTakenOutOfThePensStaysAwayWhateverTheirBarSwitches()
    {
        CanvasDrawLineEntity bar = new SceneObject("bar").Add<CanvasDrawLineEntity>();
        var row = new SceneObject("row", bar.Object);
        SceneObject[] buttons = [.. ((string[])["Solid", "Share", "Close"]).Select(name => new SceneObject(name, row).Add<CanvasButton>().Object)];
        bar.CloseShare();
        bar.DisableThreeDBtn(true);
        // Switching each button on imitates the bar. Solid and Share must stay out of sight all
        // the same, so their absence cannot rest on IsOn alone.
        Array.ForEach(buttons, button => button.IsOn = true);
        Assert.Equal([false, false, true], buttons.Select(button => button.IsOnInTree));
        bar.DisableThreeDBtn(false);
        // Solid returns to its old place at the front of the row.
        Assert.Equal((true, 0), (buttons[0].IsOnInTree, buttons[0].SiblingIndex));
    }
}
