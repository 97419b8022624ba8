using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The angle that runs along with an exercise: that of the joint that it moves.</summary>
public sealed class ExerciseValue
{
    /// <summary>What turns against what, forwards or backwards, and what this is called.</summary>
    private static readonly Dictionary<string, (string From, string To, int Forwards, string Bent, string Stretched)> joints = new()
    {
        ["颈椎"] = ("XiongZhui_01", "TouLu", 1, "前屈", "后伸"),
        ["胸腰椎"] = ("PenGu", "XiongZhui_01", 1, "前屈", "后伸"),
        ["肩关节"] = ("XiongZhui_04", "ShangBi", -1, "前屈", "后伸"),
        ["肘关节"] = ("ShangBi", "QianBi", -1, "屈曲", "伸展"),
        ["髋关节"] = ("PenGu", "DaTui", -1, "屈曲", "伸展"),
        ["膝关节"] = ("DaTui", "XiaoTui", 1, "屈曲", "伸展"),
        ["踝关节"] = ("XiaoTui", "Zu", -1, "背屈", "跖屈"),
    };

    /// <summary>Degrees that make a movement.</summary>
    private const float Least = 15;

    /// <summary>So many degrees to the other side a joint is drawn that counts as straight.</summary>
    private const float Straight = 5;

    /// <summary>No joint bends back so far: an arm straight overhead has turned a little past half a circle.</summary>
    private const float FarthestBack = -120;

    public ExerciseValue(Exercise exercise, Skeleton skeleton, TouchSpot[] spots)
    {
        var figure = new ExerciseFigure(exercise.Film, skeleton, spots);
        int frames = (int)MathF.Round(figure.Seconds * Movement.FramesPerSecond);
        (string Joint, float[] Values)[] all = [.. joints.Keys.SelectMany(joint => FreePosture.Sides.Select(_ => (joint, new float[frames + 1])))];
        for (int frame = 0; frame <= frames; frame++)
        {
            figure.At(frame / Movement.FramesPerSecond, body =>
            {
                for (int i = 0; i < all.Length; i++)
                {
                    string side = FreePosture.Sides[i % FreePosture.Sides.Length];
                    (string from, string to, int forwards, _, _) = joints[all[i].Joint];
                    float degrees = forwards * DegreesOf(body.Between(body.Of(from, side), body.Of(to, side)));
                    all[i].Values[frame] = degrees < FarthestBack ? 180 : degrees;
                }
            });
        }

        // The exercise says which joint it is about; a pose like it may rather move another one.
        (Joint, float[] most) = all.MaxBy(joint => RangeOf(joint.Values) + (joint.Joint == (string)exercise.Action["joint"]! && RangeOf(joint.Values) > Least ? 360 : 0));
        bool isBent = most.Max() > -most.Min();
        Direction = isBent ? joints[Joint].Bent : joints[Joint].Stretched;
        Degrees = [.. most.Select(value => isBent ? value : -value).Select(value => value is < 0 and > -Straight ? 0 : value)];
        Range = $"{MathF.Floor(Degrees.Min()):0}°～{MathF.Ceiling(Degrees.Max()):0}°";
    }

    /// <summary>As users call it.</summary>
    public string Joint { get; }

    public string Direction { get; }

    /// <summary>One for each frame.</summary>
    public float[] Degrees { get; }

    public string Range { get; }

    private static float RangeOf(float[] values) => values.Max() - values.Min();

    /// <summary>How far it turns about the axis from side to side.</summary>
    private static float DegreesOf(Quaternion turn) => MathF.IEEERemainder(2 * MathF.Atan2(turn.X, turn.W) * 180 / MathF.PI, 360);
}
