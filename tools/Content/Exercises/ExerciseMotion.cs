using System.Text.Json.Nodes;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>How the figure moves in one exercise: poses, when it is in which, and the joint that keeps its place.</summary>
public sealed class ExerciseMotion
{
    private const string Far = "far ";
    private readonly FigurePose[] poses;
    private readonly bool alternates;
    private readonly string still;
    private readonly SKPoint stillPlace;

    public ExerciseMotion(JsonNode film)
    {
        poses = [.. film["poses"]!.AsArray().Select(pose => FigurePose.Read(pose!))];
        Path = [.. film["path"]!.AsArray().Select(step => ((int)step![0]!, (float)step[1]!))];
        alternates = film["alternate"] is not null;
        still = (string)film["still"]![0]!;
        stillPlace = new SKPoint((float)film["still"]![1]!, (float)film["still"]![2]!);
        Seconds = (float)film["seconds"]!;
    }

    public float Seconds { get; }

    /// <summary>When the figure is in which pose.</summary>
    public (int Pose, float Second)[] Path { get; }

    /// <summary>The joint that keeps its place, on the near side (0) or the far one (1).</summary>
    public (string Joint, int Side) Still => still.StartsWith(Far, StringComparison.Ordinal) ? (still[Far.Length..], 1) : (still, 0);

    /// <summary>The joints at a second of the pass, and where the hip is: to the right, and above the floor.</summary>
    public (FigureJoints Joints, SKPoint Hip) At(float second)
    {
        (int from, int to, float part, bool isExchanged) = PlaceAt(second);
        return Stand(poses[from].Towards(poses[to], part), isExchanged);
    }

    /// <summary>Between which poses the figure is at a second, how far it has come, and whether near and far limbs are exchanged.</summary>
    public (int From, int To, float Part, bool IsExchanged) PlaceAt(float second)
    {
        float half = Seconds / 2;
        bool isExchanged = alternates && second >= half;
        float time = isExchanged ? second - half : second;
        int next = Math.Max(1, Array.FindIndex(Path, step => step.Second >= time));
        (int from, float start) = Path[next - 1];
        (int to, float end) = Path[next];
        return (from, to, Soft(Math.Clamp((time - start) / MathF.Max(0.01f, end - start), 0, 1)), isExchanged);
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
