/*
 * Checks the basic behaviour of a world through its public parts: routines, destruction, copying,
 * angles, the camera, input and rays. Scene objects are made without being handed the world, yet
 * are found through it. Where time matters, a test first queues its change or event, then runs
 * frames and looks at the state after each. xUnit makes a new instance for each case, so each has
 * a world of its own.
 */
using System.Collections;
using System.Numerics;

namespace Kelto.Engine.Tests;

public sealed class WorldTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void RoutineTakesItsFirstStepInTheCallAndLaterOnesAFrameAfter()
    {
        var steps = new List<int>();
        Routine routine = new SceneObject().Add<Plain>().Run(Count());
        Assert.Equal([0], steps);
        world.Frame.RunMany(2);
        // The first frame adds 1 and at once enters Inner up to its yield; the second adds 2 and
        // ends both, so the routine is done without a further frame.
        Assert.Equal([0, 1, 2], steps);
        Assert.True(routine.IsDone);

        IEnumerator Count()
        {
            steps.Add(0);
            yield return null;
            steps.Add(1);
            yield return Inner();
        }

        IEnumerator Inner()
        {
            yield return null;
            steps.Add(2);
        }
    }

    [Fact]
    public void DestroyedObjectIsFoundUntilTheFrameEnds()
    {
        var gone = new SceneObject("a");
        gone.Destroy();
        // Destroy just marks the object; the removal waits for the end of the frame, so other code
        // in the same frame can still find it.
        Assert.Same(gone, world.Objects.Find("a"));
        world.Frame.Run(0.01f);
        Assert.Null(gone.Alive());
        Assert.Null(world.Objects.Find("a"));
    }

    [Fact]
    public void CopyPointsIntoItself()
    {
        var source = new SceneObject("a");
        var child = new SceneObject("b", source);
        source.Add<Plain>().Other = child;
        SceneObject copy = source.Copy();
        Assert.Equal("a(Clone)", copy.Name);
        // Other pointed to a child of the source, so in the copy it must point to the copied
        // child, not to the source's.
        Assert.Same(copy.Find("b"), copy.Get<Plain>()!.Other);
    }

    [Theory]
    [InlineData(1, 0, 0, 0, 90, 0, 0, 0, -1)]
    [InlineData(0, 1, 0, 90, 0, 0, 0, 0, 1)]
    [InlineData(0, 1, 0, 90, 90, 0, 1, 0, 0)]
    public void EulerAnglesTurnZThenXThenY(
        float x, float y, float z, float turnX, float turnY, float turnZ, float toX, float toY, float toZ)
    {
        // The order shows in the last row: (0, 1, 0) turned by 90 about x becomes (0, 0, 1), and
        // then by 90 about y (1, 0, 0). With y first it would end at (0, 0, 1).
        Vector3 turned = Vector3.Transform(new Vector3(x, y, z), Angles.FromEuler(turnX, turnY, turnZ));
        Assert.Equal(0, Vector3.Distance(new Vector3(toX, toY, toZ), turned), 5);
    }

    [Fact]
    public void ScreenPointsLieAtSignedDistances()
    {
        world.Screen.Resize(1920, 1080);
        Camera camera = new SceneObject("Main Camera").Add<Camera>();
        // Turned by 180 degrees, the camera looks along -z, so a distance of -4.5 lies behind it
        // at z = 4.5.
        camera.Place.LocalEuler = new Vector3(0, 180, 0);
        AssertNear(new Vector3(0, 0, 4.5f), camera.ToWorld(new Vector2(960, 540), -4.5f));
        AssertNear(new Vector3(-1.921f, 0, -4.5f), camera.ToWorld(new Vector2(1920, 540), 4.5f));
        // At distance 4.5, 960 pixels span about 1.92 units, so 100 pixels are 0.2. Behind the
        // camera the sides are swapped: a pixel further right lies at greater x, where in front it
        // lies at smaller x.
        AssertNear(new Vector3(-0.2f, 0, 0), camera.ToWorld(new Vector2(960, 540), -4.5f) - camera.ToWorld(new Vector2(1060, 540), -4.5f));
        AssertNear(new Vector3(1920, 540, 4.5f), camera.ToScreen(new Vector3(-1.9206f, 0, -4.5f)), 0.1f);
    }

    [Fact]
    public void QuickTapIsSeenInTwoFrames()
    {
        world.Input.Add(new InputEvent(InputKind.TouchBegan) { Number = 1, Point = new Vector2(5, 5) });
        // Press and release both arrive before a frame runs. Shown together, the press could be
        // missed, so the release is held until the second frame.
        world.Input.Add(new InputEvent(InputKind.TouchEnded) { Number = 1, Point = new Vector2(5, 5) });
        world.Frame.Run(0.01f);
        Assert.True(world.Input.WasButtonPressed(0));
        world.Frame.Run(0.01f);
        Assert.True(world.Input.WasButtonReleased(0));
        Assert.Equal(TouchPhase.Ended, Assert.Single(world.Input.Touches).Phase);
    }

    /// <summary>A touchpad sends parts of a turn; turned back, they begin anew.</summary>
    [Fact]
    public void PartsOfAWheelAddUpToSteps()
    {
        var steps = new List<int>();
        // Ten parts of 0.1 make one step at the tenth. The 0.9 is then dropped when the wheel
        // turns back, so two parts of -0.5 make -1; had it been kept, the sum would be -0.1 and no
        // step. A turn of 3 gives three steps in one frame.
        foreach (float turn in (float[])[.. Enumerable.Repeat(0.1f, 10), 0.9f, -0.5f, -0.5f, 3])
        {
            world.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, turn) });
            world.Frame.Run(0.01f);
            steps.Add(world.Input.WheelSteps);
        }

        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0, 0, -1, 3], steps);
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(-2f)]
    public void RaysMeetFrontSidesOnlyAtAnyMirroring(float scaleX)
    {
        var part = new SceneObject("part");
        part.Place.LocalPosition = new Vector3(0, 0, -5);
        part.Place.LocalScale = new Vector3(scaleX, 1, 1);
        // The corners run anticlockwise seen from +z, so the front faces the ray that starts at
        // the origin. A negative x scale reverses that order, and the front must still face +z.
        part.Add<MeshHolder>().Mesh = new Mesh
        {
            Positions = [new(-1, -1, 0), new(1, -1, 0), new(0, 1, 0)],
            Triangles = [0, 1, 2],
        };
        part.Add<MeshCollider>();
        var towards = new Ray(Vector3.Zero, -Vector3.UnitZ);
        Assert.True(RaySpace.Nearest(towards, out RayHit hit));
        Assert.Equal(5, hit.Distance, 4);
        AssertNear(Vector3.UnitZ, hit.Normal);
        // This ray starts behind the part and meets its back, which must not count as a hit.
        Assert.False(RaySpace.Nearest(new Ray(new Vector3(0, 0, -9), Vector3.UnitZ), out _));
    }

    /// <summary>
    /// Compares the distance between the points, not each axis; the check in screen pixels passes a
    /// wider limit.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual, float within = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} instead of {expected}");

    private sealed class Plain : Component
    {
        public SceneObject? Other { get; set; }
    }
}
