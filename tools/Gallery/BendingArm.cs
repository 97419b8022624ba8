/*
 * Builds a spindle whose points hang on two bones, and starts a looping clip that turns the upper
 * one. Make hands the arm to Play as the timeline's target, and the clip finds its bone by the
 * path "lower/upper", so the objects' names and nesting must match that path.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Gallery;

/// <summary>A surface on two bones, bent again and again by a timeline.</summary>
public static class BendingArm
{
    private const float MostDegrees = 75;

    public static SkinnedRenderer Make(SceneObject parent, Material material)
    {
        var arm = new SceneObject("arm", parent);
        var lower = new SceneObject("lower", arm);
        var upper = new SceneObject("upper", lower);
        upper.Place.LocalPosition = new Vector3(0, 0.5f, 0);
        var surface = new SceneObject("surface", arm);
        Mesh mesh = Shapes.Spindle(32, 48);
        mesh.Positions = [.. mesh.Positions.Select(point => point * new Vector3(0.16f, 1, 0.16f))];
        // The uneven scaling above changes the slopes, so the normals are worked out afresh.
        mesh.RecalculateNormals();
        // The nearer bone comes first, as its weight below is the greater; the numbers index Bones
        // and ToBones.
        mesh.BoneNumbers = [.. mesh.Positions.SelectMany(point => point.Y < 0.5f ? new[] { 0, 1, 0, 0 } : [1, 0, 0, 0])];
        // The nearer bone's weight grows from 0.5 at the middle to 1 at 0.125 from it: height 0.55
        // gives 0.7 to upper and 0.3 to lower. Both are equal at 0.5, so the change of order there
        // makes no jump.
        mesh.BoneWeights =
        [
            .. mesh.Positions.Select(point => Math.Clamp(0.5f + MathF.Abs((point.Y - 0.5f) * 4), 0, 1)).Select(most => new Vector4(most, 1 - most, 0, 0)),
        ];
        SkinnedRenderer renderer = surface.Add<SkinnedRenderer>();
        renderer.Surface = mesh;
        renderer.Bones = [lower, upper];
        // Takes a point of the mesh into each bone's space at rest; the 0.5 undoes the height at
        // which upper was placed.
        renderer.ToBones = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(0, -0.5f, 0)];
        renderer.Material = material;
        Play(arm);
        return renderer;
    }

    private static void Play(SceneObject arm)
    {
        // The first and last keys are equal, so the loop closes without a jump.
        var bend = new MotionClip
        {
            Name = "bend",
            Length = 2,
            Curves = [new MotionCurve("lower/upper", MotionPart.Rotation, [0, 1, 2], [Turned(0), Turned(MostDegrees), Turned(0)])],
        };
        var timeline = new Timeline();
        timeline.Tracks.Add(new TimelineTrack { Name = "bend", Target = arm, Clips = [new MotionUse { Duration = 2, Motion = bend }] });
        TimelinePlayer player = arm.Add<TimelinePlayer>();
        player.Timeline = timeline;
        player.Wrap = TimelineWrap.Loop;
        player.Play();
    }

    private static Vector4 Turned(float degrees)
    {
        Quaternion turn = Angles.FromEuler(0, 0, degrees);
        return new Vector4(turn.X, turn.Y, turn.Z, turn.W);
    }
}
