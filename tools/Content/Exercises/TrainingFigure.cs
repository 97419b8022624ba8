using System.Text.Json.Nodes;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>
/// Draws the white training figure from the side, in any pose, with the muscles at work in orange. One unit is a hundredth
/// of the body height; the hip lies at the canvas's origin.
/// </summary>
public sealed class TrainingFigure(JsonObject lit)
{
    private static readonly SKColor[] near = Colours("#ffffff", "#eaf3f9", "#b9d0df");
    private static readonly SKColor[] far = Colours("#d3e3ed", "#bdd3e1", "#9dbacc");
    private static readonly SKColor[] orange = Colours("#ffc17f", "#ff8412", "#e2610a");
    private static readonly (float X, float Y)[] head =
    [
        (0, 7), (3.6f, 5.8f), (5, 2.4f), (4.9f, -0.6f), (5.5f, -2.2f), (4.6f, -3.2f), (4.2f, -5.6f), (2.2f, -6.9f),
        (-0.6f, -5.2f), (-3.6f, -3.2f), (-5.2f, 0), (-4.9f, 3.6f), (-2.8f, 6.2f),
    ];

    private readonly Dictionary<string, float[][]> muscles = lit.ToDictionary(part => part.Key, part => Places(part.Value!.AsArray()));

    public void Draw(SKCanvas canvas, FigureJoints joints)
    {
        FigurePose pose = joints.Pose;
        Arm(canvas, "far", joints, pose.Arms[1], far);
        Leg(canvas, "far", joints, pose.Legs[1], far);
        Head(canvas, joints);
        Trunk(canvas, joints);
        Leg(canvas, "near", joints, pose.Legs[0], near);
        Arm(canvas, "near", joints, pose.Arms[0], near);
    }

    private void Arm(SKCanvas canvas, string side, FigureJoints joints, float[] angles, SKColor[] tone)
    {
        SKPoint shoulder = joints.Shoulder;
        SKPoint elbow = FigureJoints.Go(shoulder, angles[0], 16.5f);
        SKPoint wrist = FigureJoints.Go(elbow, angles[1], 14);
        Limb(canvas, side + "Hand", tone, [wrist, FigureJoints.Go(wrist, angles[2], 4), FigureJoints.Go(wrist, angles[2], 7.5f)], [1.5f, 2, 1.1f]);
        Limb(canvas, side + "Forearm", tone, [elbow, FigureJoints.Go(elbow, angles[1], 5), wrist], [2.2f, 2.5f, 1.5f]);
        Limb(canvas, side + "Arm", tone, [shoulder, FigureJoints.Go(shoulder, angles[0], 8), elbow], [3.2f, 2.8f, 2.2f]);
    }

    private void Leg(SKCanvas canvas, string side, FigureJoints joints, float[] angles, SKColor[] tone)
    {
        SKPoint hip = joints.Hip;
        SKPoint knee = FigureJoints.Go(hip, angles[0], 24);
        SKPoint ankle = FigureJoints.Go(knee, angles[1], 23);
        SKPoint toe = FigureJoints.Go(ankle, angles[2], 10.5f);
        SKPoint sole = FigureJoints.Go(default, angles[2] + 90, 1.6f);
        SKPoint heel = FigureJoints.Go(ankle, angles[2] + 180, 2.4f);
        var middle = new SKPoint(ankle.X + (0.7f * sole.X) + (0.35f * (toe.X - ankle.X)), ankle.Y + (0.7f * sole.Y) + (0.35f * (toe.Y - ankle.Y)));
        Limb(canvas, side + "Foot", tone, [heel + Part(sole, 0.6f), middle, toe + Part(sole, 1.1f)], [1.9f, 1.9f, 1.1f]);
        SKPoint[] shin = [knee, FigureJoints.Go(knee, angles[1], 8), FigureJoints.Go(knee, angles[1], 16), ankle];
        Limb(canvas, side + "Calf", tone, shin, [3, 3.9f, 2.8f, 1.8f], [3, 2.7f, 2.2f, 1.7f]);
        Limb(canvas, side + "Thigh", tone, [hip, FigureJoints.Go(hip, angles[0], 12), knee], [5.6f, 5, 3.1f]);
    }

    private void Trunk(SKCanvas canvas, FigureJoints joints)
    {
        float[] spine = joints.Pose.Spine;
        SKPoint[] line =
        [
            FigureJoints.Go(joints.Hip, spine[0] + 180, 1.5f), joints.Hip, joints.Waist, joints.Chest,
            FigureJoints.Go(joints.Collar, spine[2] + 180, 2),
        ];
        Limb(canvas, "trunk", near, line, [5.4f, 6.2f, 4.8f, 5.8f, 3.6f], [5, 5.4f, 5, 6.6f, 3.8f]);
    }

    private void Head(SKCanvas canvas, FigureJoints joints)
    {
        SKPoint up = FigureJoints.Go(default, joints.Pose.Head, 1);
        SKPoint skull = joints.Skull;
        var middle = new SKPoint(skull.X + (4.2f * up.X) - up.Y, skull.Y + (4.2f * up.Y) + up.X);
        var throat = new SKPoint(float.Lerp(skull.X, middle.X, 0.2f), float.Lerp(skull.Y, middle.Y, 0.2f));
        Limb(canvas, "neck", near, [joints.Shoulder, joints.Collar, throat], [3.4f, 2.9f, 2.5f]);
        Fill(canvas, near, [.. head.Select(point => new SKPoint(
            middle.X + (up.X * point.Y) - (up.Y * point.X), middle.Y + (up.Y * point.Y) + (up.X * point.X)))]);
    }

    private void Limb(SKCanvas canvas, string name, SKColor[] tone, SKPoint[] line, float[] left, float[]? right = null)
    {
        var limb = new FigureLimb(line, left, right ?? left);
        Fill(canvas, tone, limb.Edge());
        foreach (float[] place in muscles.GetValueOrDefault(name) ?? [])
        {
            Fill(canvas, orange, limb.Muscle(place));
        }
    }

    /// <summary>Light comes from the upper left.</summary>
    private static void Fill(SKCanvas canvas, SKColor[] tone, SKPoint[] edge)
    {
        var middle = new SKPoint((edge.Min(point => point.X) + edge.Max(point => point.X)) / 2, (edge.Min(point => point.Y) + edge.Max(point => point.Y)) / 2);
        float deep = edge.Max(point => MathF.Abs(((point.X - middle.X) * 0.45f) + ((point.Y - middle.Y) * 0.89f)));
        var light = new SKPoint(0.45f * deep, 0.89f * deep);
        using SKShader shader = SKShader.CreateLinearGradient(middle - light, middle + light, tone, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        using SKPath path = Smooth(edge);
        canvas.DrawPath(path, paint);
    }

    /// <summary>A closed line that bends softly through all points.</summary>
    private static SKPath Smooth(SKPoint[] points)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        SKPoint At(int i) => points[(i + points.Length) % points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            (SKPoint before, SKPoint from, SKPoint to, SKPoint after) = (At(i - 1), At(i), At(i + 1), At(i + 2));
            path.CubicTo(from + Part(to - before, 1 / 6f), to - Part(after - from, 1 / 6f), to);
        }

        path.Close();
        return path.Detach();
    }

    private static SKPoint Part(SKPoint way, float part) => new(way.X * part, way.Y * part);

    private static SKColor[] Colours(params string[] names) => [.. names.Select(SKColor.Parse)];

    /// <summary>One muscle on a limb, or several.</summary>
    private static float[][] Places(JsonArray places) => places[0] is JsonArray
        ? [.. places.Select(place => Numbers(place!.AsArray()))]
        : [Numbers(places)];

    private static float[] Numbers(JsonArray list) => [.. list.Select(number => (float)number!)];
}
