/*
 * Checks turning, zooming, panning, centring, stored poses and spreading by their effect on the
 * model's node and on the screen. Most tests run a view on a stage, start one function on it, call
 * its gesture methods and compare places in the world or, through ModelStage.Over, in pixels.
 * Functions read fingers, pointer and wheel from the input, so events are queued and a frame is
 * run before the gesture is called. Moves that take time need further frames before their result
 * is checked.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class GestureTests
{
    /// <summary>
    /// A drag of 100 pixels turns 22.727 degrees by finger, which is 4.4 pixels a degree, and
    /// 17.857 degrees by pointer, which is 5.6 pixels a degree.
    /// </summary>
    [Theory]
    [InlineData(true, 22.727f)]
    [InlineData(false, 17.857f)]
    public void A_drag_to_the_right_turns_the_front_after_the_finger(bool byFinger, float degrees)
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default), ("B", new Vector3(0.5f, 0, 0)));
        var rotation = new RotationFunction(view, FunctionID.Rotation, true);
        ModelStage.Start(rotation);
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        // Lies on the front of B, away from the node's own origin, so a turn about the wrong
        // centre would move it.
        Vector3 picked = new(0.45f, 0.02f, -4.4f);
        if (byFinger)
        {
            stage.World.Input.Add(new InputEvent(InputKind.TouchBegan) { Number = 1, Point = new Vector2(5, 5) });
            stage.World.Frame.Run(0.01f);
        }

        Vector3 point = ModelStage.Over(picked);
        rotation.start_rotation(point);
        rotation.SelectRotationCenter(point);
        Assert.NotNull(rotation.RotationCenterTransform);
        // The centre is kept in the node's own coordinates. After the turn the same local point
        // must still fall on the same world point, which proves that the model turned about it.
        Vector3 own = node.ToLocal(rotation.rotateCenterWorld);
        rotation.rotation(point, new Vector3(100, 0, 0));

        Assert.Equal(-degrees, SignedTurn(node), 0.01f);
        Assert.True(Vector3.Distance(node.ToWorld(own), rotation.rotateCenterWorld) < 1e-4f);
        // The node's Z axis points out of the model's front. One unit along it has to appear
        // further right than the model's middle, so the front follows the finger.
        Vector3 nose = node.DirectionToWorld(Vector3.UnitZ);
        Assert.True(ModelStage.Over(ModelStage.At + nose).X > ModelStage.Over(ModelStage.At).X);
    }

    [Fact]
    public void A_nearly_upright_drag_turns_about_one_axis_only()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default));
        var rotation = new RotationFunction(view, FunctionID.Rotation, true);
        ModelStage.Start(rotation);
        rotation.start_rotation(default);
        // The 5 pixels sideways are dropped beside the 100 upright ones. The node may then turn
        // about X alone, which leaves its right-hand direction exactly on the X axis.
        rotation.rotation(default, new Vector3(5, 100, 0));
        Vector3 side = view.ModelOperatorHandle!.newSceneObject.Place.Right;
        Assert.True(Vector3.Distance(side, Vector3.UnitX) < 1e-4f);
    }

    /// <summary>
    /// Each unit of spread changes the scale by 0.003: 1 + 10 × 0.003 = 1.03, and 1 - 10 × 0.003 =
    /// 0.97.
    /// </summary>
    [Theory]
    [InlineData(10, 1.03f)]
    [InlineData(-10, 0.97f)]
    public void A_pinch_scales_about_the_point_between_the_fingers(float spread, float factor)
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", new Vector3(0.6f, 0.3f, 0)));
        var zoom = new ZoomFunction(view, FunctionID.Zoom, true, -4.5f);
        ModelStage.Start(zoom);
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        var touched = new Vector3(0.6f, 0.3f, -4.4f);
        Vector3 own = node.ToLocal(touched);
        Vector3 point = ModelStage.Over(touched);
        // The fingers lie 40 pixels to either side of the touched point, so their middle is that
        // point. The zoom call itself gets no position and has to find the middle from these
        // touches.
        foreach ((int finger, float side) in new[] { (1, -40f), (2, 40f) })
        {
            stage.World.Input.Add(new InputEvent(InputKind.TouchBegan)
            {
                Number = finger, Point = new Vector2(point.X + side, point.Y),
            });
        }

        stage.World.Frame.Run(0.01f);
        zoom.zoom(default, spread);
        Assert.Equal(factor, node.LocalScale.Z, 1e-4f);
        // The part stands off the model's middle, so scaling about the node's origin would carry
        // the touched point away from the fingers.
        Assert.True(Vector3.Distance(ModelStage.Over(node.ToWorld(own)), point) < 0.1f);
    }

    [Fact]
    public void The_wheel_beside_a_near_model_keeps_it_before_the_camera()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default));
        var zoom = new ZoomFunction(view, FunctionID.Zoom, true, -4.5f);
        ModelStage.Start(zoom);
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        // The node is brought close to the camera, and the pointer is held beside it, where it
        // hits no part. Scaling about a point 10 units behind the node by 1.1 would push the node
        // a whole unit forward, since 10 becomes 11.
        node.Position = new Vector3(0, 0, -1.2f);
        for (int i = 0; i < 12; i++)
        {
            stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(1700, 200) });
            stage.World.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, 1) });
            // One frame for each notch, so that each call finds exactly one wheel step in the
            // input.
            stage.World.Frame.Run(0.01f);
            zoom.MouseRollWheelProc(default);
        }

        Assert.True(node.LocalScale.Z > 1.1f);
        // The last argument is a tolerance here, not a number of decimals: the scale has to grow
        // while the depth stays within 0.01.
        Assert.Equal(-1.2f, node.Position.Z, 0.01f);
    }

    /// <summary>Its camera sees only its own model, not the ground behind all.</summary>
    [Fact]
    public void The_wheel_also_works_in_a_window_with_a_camera_of_its_own()
    {
        using var stage = new ModelStage();
        var view = new AnatomyModelView(stage.Scene, FunctionID.ModelView_Anatomy, ModelStage.At);
        view.SetScreenWindow(new System.Drawing.RectangleF(0, 0, 960, 1080));
        stage.Run(view, ("A", default));
        var zoom = new ZoomFunction(view, FunctionID.Zoom, true, -4.5f);
        ModelStage.Start(zoom);
        // The window covers the left half of the screen, so this is its middle; the middle of the
        // whole screen would lie on its edge.
        stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(480, 540) });
        stage.World.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, 1) });
        stage.World.Frame.Run(0.01f);
        zoom.MouseRollWheelProc(default);
        Assert.True(view.ModelOperatorHandle!.newSceneObject.Place.LocalScale.Z > 1);
    }

    [Fact]
    public void The_smallest_model_draws_back_to_its_depth()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default));
        var zoom = new ZoomFunction(view, FunctionID.Zoom, true, -4.5f);
        ModelStage.Start(zoom);
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        // The scale is already at its lower limit and the depth is 0.02 short of the -4.5 given to
        // the function. Pinching further can no longer shrink the model, so it only moves back,
        // and it has to stop at that depth.
        node.LocalScale = new Vector3(0.5f);
        node.Position = new Vector3(0, 0, -4.48f);
        zoom.zoom(default, -10);
        zoom.zoom(default, -10);
        Assert.Equal(-4.5f, node.Position.Z, 1e-5f);
        Assert.Equal(0.5f, node.LocalScale.Z);
    }

    [Fact]
    public void A_wild_pinch_never_turns_the_model_inside_out()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default));
        var zoom = new ZoomFunction(view, FunctionID.Zoom, true, -4.5f);
        ModelStage.Start(zoom);
        stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(960, 540) });
        stage.World.Frame.Run(0.01f);
        // Unlimited, this would give 1 - 900 × 0.003 = -1.7, a negative scale that mirrors the
        // model. The limit of 0.5 has to hold within a single step too.
        zoom.zoom(default, -900);
        Assert.Equal(0.5f, view.ModelOperatorHandle!.newSceneObject.Place.LocalScale.Z);
    }

    [Fact]
    public void A_panned_part_stays_under_the_fingers()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default));
        var pan = new PanFunction(view, FunctionID.Pan, true);
        ModelStage.Start(pan);
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        // A point on the front of the part, not its middle: nearer points move further on the
        // screen, so the pan has to reckon with the depth that was touched.
        var touched = new Vector3(0, 0, -4.4f);
        Vector3 own = node.ToLocal(touched);
        Vector3 from = ModelStage.Over(touched);
        Vector3 to = from + new Vector3(30, 12, 0);
        pan.start_pan(from, from);
        pan.pan(from, to);
        // Half a pixel is allowed between the touched point and the finger after the move of 30
        // and 12 pixels.
        Assert.True(Vector3.Distance(ModelStage.Over(node.ToWorld(own)), to) < 0.5f);
    }

    [Fact]
    public void A_double_tap_brings_a_turned_part_to_the_middle_and_can_be_undone()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default), ("B", new Vector3(0.5f, 0.2f, 0)));
        var rotation = new RotationFunction(view, FunctionID.Rotation, true);
        ModelStage.Start(rotation);
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        node.LocalEuler = new Vector3(0, 40, 0);
        // Taken after the turn and before the double tap, so it is the state that undoing has to
        // restore.
        string before = view.GetCameraParam();
        Place part = view.GetModelByName("B")!.Place;
        rotation.DoubleClick(ModelStage.Over(part.Position));
        stage.World.Frame.RunMany(70);
        Vector3 middle = ModelStage.Over(part.Position);
        // 960 and 540 are the middle of the stage's screen; the part has to arrive there despite
        // the turn of 40 degrees.
        Assert.Equal(960, middle.X, 1f);
        Assert.Equal(540, middle.Y, 1f);
        // Undo is sent as a message with the earlier camera text in the record, in the way the
        // record function would send it to the rotation function.
        view.SendMessageInModelView(FunctionID.Record, FunctionID.Rotation, SceneMessageCMD.UnDo,
            new EventRecord(FunctionID.Rotation, "Camera", new RecordCameraChange(before, "")));
        Assert.Equal(ModelStage.At, node.Position);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_animated_pose_ends_where_the_direct_one_stands(bool isMirrored)
    {
        const string pose = """
            {"parent_pos":{"x":0.2,"y":0.1,"z":-3},"parent_rot":{"x":10,"y":40,"z":0},"parent_scale":{"x":2,"y":2,"z":2},"child_pos":{"x":0.1,"y":-0.4,"z":-3.2}}
            """;
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", new Vector3(0.2f, 0.3f, 0.1f)));
        Place part = view.GetModelByName("A")!.Place;
        // The direct change sets the measure: place and direction are noted from it, and the
        // animated change has to end at the same ones.
        view.ChangeCamera(pose, isMirrored);
        (Vector3 place, Vector3 front) = (part.Position, part.Forward);
        view.ResetCamera();
        // Makes sure that the reset really moved the part; otherwise the animation could do
        // nothing and the checks below would still hold.
        Assert.True(Vector3.Distance(place, part.Position) > 0.1f);
        view.ChangeCameraAnim(pose, isMirrored);
        // Twenty frames of 0.1 seconds give the animation two seconds to end.
        for (int i = 0; i < 20; i++)
        {
            stage.World.Frame.Run(0.1f);
        }

        Assert.True(Vector3.Distance(place, part.Position) < 1e-4f);
        Assert.True(Vector3.Distance(front, part.Forward) < 1e-4f);
    }

    [Fact]
    public void Search_hits_come_to_the_middle_of_a_turned_model()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", new Vector3(0.4f, 0, 0)), ("B", new Vector3(0.6f, 0.4f, 0)));
        var rotation = new RotationFunction(view, FunctionID.Rotation, true);
        ModelStage.Start(rotation);
        view.ModelOperatorHandle!.newSceneObject.Place.LocalEuler = new Vector3(0, 70, 0);
        rotation.MoveModelsToCenter(["A", "B"]);
        stage.World.Frame.RunMany(70);
        // With several hits it is their mean place that goes to the middle of the screen, not any
        // single part.
        Vector3 mean = (view.GetModelByName("A")!.Place.Position + view.GetModelByName("B")!.Place.Position) / 2;
        Assert.True(Vector3.Distance(ModelStage.Over(mean), new Vector3(960, 540, 0)) < 1);
    }

    [Fact]
    public void Parts_spread_from_the_middle_and_come_back()
    {
        using var stage = new ModelStage();
        var view = new SubAnatomyModelView(stage.Scene, ModelStage.At, null, "L,R", "ISOLATE", false);
        stage.Run(view, ("L", new Vector3(-0.5f, 0, 0)), ("R", new Vector3(0.5f, 0, 0)));
        BoxControll.instance!.CancelClickBoxCycleUpdate();
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        // Scale one and no offset, so distances in the node are the same as in the world.
        node.LocalScale = Vector3.One;
        node.Position = default;
        // Has to come before the first spread, since it notes the places the parts later return
        // to.
        view.SaveDataForBooM();
        Place part = view.GetModelByName("R")!.Place;
        Vector3 home = part.Position;

        // Two steps outward are asked for at once; the second comes before the first has moved
        // anything.
        view.BoomAll(false);
        view.BoomAll(false);
        stage.World.Frame.RunMany(10);
        // Stopping the camera after ten frames must not stop the parts: they still have to reach X
        // 0.45 in the frames that follow.
        view.StopCameraAnim(); // as a double tap or a reset does
        stage.World.Frame.RunMany(70);
        Assert.Equal(0.5f * (0.5f + 0.4f), part.Position.X, 0.01f);

        view.BoomAll(true);
        stage.World.Frame.RunMany(80);
        Assert.True(Vector3.Distance(home, part.Position) < 1e-4f);
        // Once the parts are home, no helper object may be left and both parts have to hang under
        // their template again, or a later spread would start from a changed tree.
        Assert.Empty(view.emptyGames);
        Assert.Equal(2, view.ModelOperatorHandle.modelParent.Children[0].Children.Count);
    }

    /// <summary>
    /// Euler angles run from 0 to 360, so a turn to the negative side is read as a large angle:
    /// 342.143 becomes -17.857.
    /// </summary>
    private static float SignedTurn(Place node)
    {
        float y = node.Euler.Y;
        return y > 180 ? y - 360 : y;
    }
}
