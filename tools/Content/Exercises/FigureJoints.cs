using SkiaSharp;

namespace Kelto.Content;

/// <summary>Where the joints of a pose lie: hundredths of the body height from the hip, downwards.</summary>
public sealed class FigureJoints
{
    private readonly Dictionary<string, SKPoint> joints;

    public FigureJoints(FigurePose pose)
    {
        Pose = pose;
        Waist = Go(Hip, pose.Spine[0], 8.5f);
        Chest = Go(Waist, pose.Spine[1], 10.5f);
        Collar = Go(Chest, pose.Spine[2], 9);
        Skull = Go(Collar, pose.Neck, 6);
        Shoulder = Go(Collar, pose.Spine[2] + 180, 3.2f);
        joints = new Dictionary<string, SKPoint> { ["hip"] = Hip, ["waist"] = Waist };
        foreach ((string side, int i) in new[] { ("", 0), ("far ", 1) })
        {
            float[] arm = pose.Arms[i];
            float[] leg = pose.Legs[i];
            SKPoint elbow = joints[side + "elbow"] = Go(Shoulder, arm[0], 16.5f);
            SKPoint wrist = joints[side + "wrist"] = Go(elbow, arm[1], 14);
            joints[side + "hand"] = Go(wrist, arm[2], 4);
            SKPoint knee = joints[side + "knee"] = Go(Hip, leg[0], 24);
            SKPoint ankle = joints[side + "ankle"] = Go(knee, leg[1], 23);
            joints[side + "toe"] = Go(ankle, leg[2], 10.5f);
        }
    }

    public FigurePose Pose { get; }

    public SKPoint Hip { get; }

    public SKPoint Waist { get; }

    public SKPoint Chest { get; }

    public SKPoint Collar { get; }

    public SKPoint Skull { get; }

    public SKPoint Shoulder { get; }

    public SKPoint this[string joint] => joints[joint];

    /// <summary>The point at some distance from another one.</summary>
    public static SKPoint Go(SKPoint from, float angle, float length)
    {
        (float sine, float cosine) = MathF.SinCos(angle * MathF.PI / 180);
        return new SKPoint(from.X + (cosine * length), from.Y + (sine * length));
    }
}
