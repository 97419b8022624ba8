using System.Text.Json.Nodes;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>How the figure moves in one exercise: poses, when it is in which, and the joint that keeps its place.</summary>
public sealed class ExerciseMotion
{
    private const string Far = "far ";
    private readonly FigurePose[] poses;
    private readonly (int Pose, float Second)[] path;
    private readonly bool alternates;
    private readonly string still;
    private readonly SKPoint stillPlace;

    public ExerciseMotion(JsonNode film)
    {
        poses = [.. film["poses"]!.AsArray().Select(pose => FigurePose.Read(pose!))];
        path = [.. film["path"]!.AsArray().Select(step => ((int)step![0]!, (float)step[1]!))];
        alternates = film["alternate"] is not null;
        still = (string)film["still"]![0]!;
        stillPlace = new SKPoint((float)film["still"]![1]!, (float)film["still"]![2]!);
        Seconds = (float)film["seconds"]!;
    }

    public float Seconds { get; }

    /// <summary>The joints at a second of the pass, and where the hip is: to the right, and above the floor.</summary>
    public (FigureJoints Joints, SKPoint Hip) At(float second)
    {
        float half = Seconds / 2;
        bool isExchanged = alternates && second >= half;
        float time = isExchanged ? second - half : second;
        int next = Math.Max(1, Array.FindIndex(path, step => step.Second >= time));
        (int from, float start) = path[next - 1];
        (int to, float end) = path[next];
        float part = Math.Clamp((time - start) / MathF.Max(0.01f, end - start), 0, 1);
        return Stand(poses[from].Towards(poses[to], Soft(part)), isExchanged);
    }

    public (FigureJoints Joints, SKPoint Hip) InPose(int pose) => Stand(poses[pose], isExchanged: false);

    public (FigureJoints Joints, SKPoint Hip) Between(int from, int to, float part) =>
        Stand(poses[from].Towards(poses[to], Soft(part)), isExchanged: false);

    private static float Soft(float part) => part * part * (3 - (2 * part));

    private (FigureJoints Joints, SKPoint Hip) Stand(FigurePose pose, bool isExchanged)
    {
        var joints = new FigureJoints(isExchanged ? pose.Exchanged() : pose);
        string joint = !isExchanged ? still : still.StartsWith(Far, StringComparison.Ordinal) ? still[Far.Length..] : Far + still;
        SKPoint at = joints[joint is "far hip" or "far waist" ? still : joint];
        return (joints, new SKPoint(stillPlace.X - at.X, stillPlace.Y + at.Y));
    }
}
