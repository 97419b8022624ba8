/*
 * Checks the zooming, turning and shifting that TouchController applies to a model's root in front
 * of a fixed camera. The constructor builds a background, a root and one box-shaped part, then
 * calls Init so that the gestures find them. Some tests send wheel or mouse input through the
 * stage, others call the gesture methods directly with chosen amounts. Results are read from the
 * root's place and scale, or by projecting a point of the part back onto the screen.
 */
using System.Numerics;
using Kelto.Engine;
using Xunit;

namespace Kelto.Module.Tests;

/// <summary>The gestures of the older views: they move the root, the camera stays.</summary>
public sealed class ModelRootTests : IDisposable
{
    private readonly InputStage stage = new();
    private readonly TouchController gestures = TouchController.instance;
    private readonly SceneObject root;
    private readonly SceneObject part;

    public ModelRootTests()
    {
        gestures.Init();
        Assert.True(EventController.Instance.onefingerMoveEventQueue.isNULL()); // nothing to move yet
        Camera camera = new SceneObject("Main Camera") { Tag = "MainCamera" }.Add<Camera>();
        // The half turn makes the camera look towards negative z, where the background and the
        // model stand.
        camera.Place.LocalEuler = new Vector3(0, 180, 0);
        AddBox("BG", null, new Vector3(0, 0, -2500), new Vector3(4000, 2000, 0.1f)).Tag = "BG";
        root = new SceneObject();
        root.Place.Position = new Vector3(0, 0, -4.5f);
        // The part's centre lies at -4.5 + 0.2 = -4.3. With half an edge of 0.2 its face towards
        // the camera is at -4.1.
        part = AddBox("part", new SceneObject("parts", root), new Vector3(0, 0, 0.2f), new Vector3(0.4f));
        // The first call registered no move handler, so Init must run again now that there is a
        // camera and a model.
        gestures.Init();
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(1, 1.1f)]
    [InlineData(-1, 0.9f)]
    [InlineData(5, 1.1f)]
    public void The_wheel_scales_about_what_lies_under_the_pointer(float turns, float scale)
    {
        Camera camera = Camera.Main!;
        RaySpace.Nearest(camera.RayThrough(new Vector2(520, 420)), out RayHit hit);
        // The point is kept in the part's own coordinates, so it follows the scaling and can be
        // projected again afterwards. It must still appear at pixel (520, 420).
        Vector3 point = part.Place.ToLocal(hit.Point);
        // The wheel event's point holds the turns and not a place, so the pointer has to be
        // brought to (520, 420) by an event of its own. Five turns in one event scale no further
        // than one, to 1.1.
        stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(520, 420) });
        stage.World.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, turns) });
        stage.World.Frame.Run(InputStage.FrameSeconds);
        Assert.Equal(scale, root.Place.LocalScale.X, 4);
        Vector3 now = camera.ToScreen(part.Place.ToWorld(point));
        Assert.Equal((520, 420), (MathF.Round(now.X), MathF.Round(now.Y)));
    }

    [Fact]
    public void The_fastest_pinch_leaves_a_model_that_can_grow_again()
    {
        gestures.ZoomSpeed = 0.008f;
        // Here -400 * 0.008 = -3.2, which would take a factor of 1 - 3.2 below zero, so the scale
        // has to stop at minZoom. The next call gives 10 * 0.008 = 0.08 and thus a growth by 1.08.
        gestures.zoom(default, -400);
        Assert.Equal(gestures.minZoom, root.Place.LocalScale.X);
        gestures.zoom(default, 10);
        Assert.Equal(gestures.minZoom * 1.08f, root.Place.LocalScale.X, 4);
    }

    [Fact]
    public void A_model_at_its_smallest_draws_back_to_its_depth_and_no_further()
    {
        root.Place.LocalScale = new Vector3(0.5f);
        root.Place.Position = new Vector3(0, 0, -4.46f);
        // The scale cannot shrink below 0.5, so the root moves back by 0.03 instead, from -4.46 to
        // -4.49. Another such step would reach -4.52 but is held at -4.5, and the third changes
        // nothing.
        gestures.zoom(default, -10);
        Assert.Equal(-4.49f, root.Place.Position.Z, 4);
        gestures.zoom(default, -10);
        gestures.zoom(default, -10);
        Assert.Equal((-4.5f, 0.5f), (root.Place.Position.Z, root.Place.LocalScale.X));
    }

    [Fact]
    public void A_nearly_straight_drag_turns_about_one_axis_about_a_chosen_part()
    {
        gestures.SetChangeRotateCenter(true, part);
        Vector3 before = part.Place.Position;
        // The 5 pixels of height are dropped beside the 100 across: the root's up direction does
        // not tilt, while its forward direction swings sideways. The part stays in place because
        // it was made the centre.
        gestures.roration(default, new Vector3(100, 5, 0));
        Assert.Equal(0, Vector3.Distance(before, part.Place.Position), 4);
        Assert.Equal(0, root.Place.Up.Z, 4);
        Assert.NotEqual(0, root.Place.Forward.X, 2);
    }

    [Fact]
    public void A_right_drag_keeps_the_point_under_the_pointer()
    {
        stage.Mouse(InputKind.ButtonPressed, button: 1);
        stage.Mouse(InputKind.PointerMoved, 560, 430);
        stage.Mouse(InputKind.ButtonReleased, 560, 430, 1);
        // The press at the middle of the screen meets the centre of the part's near face, 0.2 in
        // front of its own centre. That point must have followed the pointer by 60 and 30 pixels.
        Vector3 now = Camera.Main!.ToScreen(part.Place.Position + new Vector3(0, 0, 0.2f));
        Assert.Equal((560, 430), (MathF.Round(now.X), MathF.Round(now.Y)));
    }

    private static SceneObject AddBox(string name, SceneObject? parent, Vector3 at, Vector3 size)
    {
        var thing = new SceneObject(name, parent);
        thing.Place.LocalPosition = at;
        thing.Add(new BoxCollider { Size = size });
        return thing;
    }
}
