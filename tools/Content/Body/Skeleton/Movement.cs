using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>A movement of the whole body: some joints, each with a curve of its value. From the rows of motions.tsv with one name.</summary>
public sealed class Movement
{
    public const float FramesPerSecond = 24;
    private const string Stands = "stand";
    private const string Walks = "walk";
    private const string Even = "even";

    /// <summary>What the value in the program may differ from the joint's, in its unit.</summary>
    private const float RangeNoise = 0.4f;

    /// <summary>Where heel and ball of the right foot and the tips of its toes touch the ground.</summary>
    private static readonly (string Joint, Vector3 Point)[] soles =
        [("Zu", new(86, 1, -72)), ("Zu", new(80, 1, 92)), ("Zu", new(122, 1, 62)), ("ZuZhi", new(92, 1, 150))];

    private readonly Skeleton skeleton;
    private readonly List<Line> lines = [];
    private readonly (string Side, bool IsStanding)[] feet;

    public Movement(string name, IEnumerable<Table.Row> rows, Skeleton skeleton, IReadOnlyCollection<Direction> directions)
    {
        Name = name;
        this.skeleton = skeleton;
        Figures = rows.First()["figures"].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Muscles = rows.First()["muscles"].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var onGround = new List<(string, bool)>();
        foreach (Table.Row row in rows)
        {
            string way = row["direction"];
            if (way is Stands or Walks)
            {
                onGround.AddRange(row["side"].Select(side => (side.ToString(), way == Stands)));
                continue;
            }

            Direction direction = directions.FirstOrDefault(known => known.Is(row["joint"], way))
                ?? throw new InvalidDataException($"directions.tsv has no '{way}' for '{row["joint"]}'");
            bool isEven = row["cycle"] == Even;
            float cycle = isEven || row["cycle"].Length == 0 ? 0 : PointLines.Number(row["cycle"]);
            (float Time, float Value)[] keys =
            [
                .. row["values"].Split(';').Select(PointLines.Numbers).Select(key => (cycle > 0 ? key[0] * cycle / 100 : key[0], key[1])),
            ];
            string[] sides = row["side"].Split('/');
            for (int i = 0; i < sides.Length; i++)
            {
                var curve = new KeyCurve(keys, cycle, isEven);
                lines.AddRange(sides[i].Select(side => new Line(direction, side.ToString(), curve, i * cycle / sides.Length)));
            }

            Length = MathF.Max(Length, cycle > 0 ? cycle : keys[^1].Time);
        }

        feet = [.. onGround];
    }

    public string Name { get; }

    /// <summary>Figures that take part beside bones and muscles.</summary>
    public string[] Figures { get; }

    /// <summary>Those that the timeline's template brings itself, in place of the ones of the figures; without a side both.</summary>
    public string[] Muscles { get; }

    /// <summary>Both feet stay in their place.</summary>
    public bool Sinks => feet.Length > 0 && feet.All(foot => foot.IsStanding);

    /// <summary>Seconds.</summary>
    public float Length { get; private set; }

    /// <summary>What the movement is about: the first row.</summary>
    public Direction Main => lines[0].Direction;

    public string MainSide => lines[0].Side;

    /// <summary>The value that the program shows: how far the joint of the first row is.</summary>
    public float ValueAt(float time) => lines[0].At(time);

    public Pose PoseAt(float time)
    {
        var pose = new Pose(skeleton);
        foreach (Line line in lines)
        {
            line.Direction.Apply(pose, line.Side, line.At(time) - line.Direction.Rest);
        }

        if (feet.Length > 0)
        {
            pose.Shifts[0] += Stand(pose);
        }

        return pose;
    }

    /// <summary>The movement for every figure; joints that rest in it are brought back to rest.</summary>
    public MotionClip Clip()
    {
        int frames = Math.Max(1, (int)MathF.Round(Length * FramesPerSecond));
        float[] times = [.. Enumerable.Range(0, frames + 1).Select(frame => frame / FramesPerSecond)];
        return PoseClip.Make(Name, skeleton, times, [.. times.Select(PoseAt)], withResting: true);
    }

    /// <summary>Stretches of the movement in which the shown value runs evenly, as frames and values, there and back.</summary>
    public IEnumerable<(int From, float First, int To, float Last)> Ranges()
    {
        int frames = (int)MathF.Round(Length * FramesPerSecond);
        return Ranges([.. Enumerable.Range(0, frames + 1).Select(frame => ValueAt(frame / FramesPerSecond))]);
    }

    /// <param name="values">One for each frame.</param>
    public static IEnumerable<(int From, float First, int To, float Last)> Ranges(float[] values)
    {
        int frames = values.Length - 1;
        for (int from = 0; from < frames;)
        {
            int to = from + 1;
            while (to < frames && IsEven(from, to + 1))
            {
                to++;
            }

            yield return (from, values[from], to, values[to]);
            from = to;
        }

        bool IsEven(int from, int to) => Enumerable.Range(from, to - from).All(frame =>
            MathF.Abs(float.Lerp(values[from], values[to], (frame - from) / (float)(to - from)) - values[frame]) < RangeNoise);
    }

    /// <summary>How the body has to move so that its feet stay on the ground, and standing ones in their place.</summary>
    private Vector3 Stand(Pose pose)
    {
        float lowest = float.MaxValue;
        Vector3 sum = Vector3.Zero;
        int standing = 0;
        foreach ((string side, bool isStanding) in feet)
        {
            foreach ((string joint, Vector3 sole) in soles)
            {
                Vector3 rest = side == "L" ? sole with { X = -sole.X } : sole;
                Vector3 now = pose.Carry(skeleton[$"{joint}_{side}"], rest);
                lowest = MathF.Min(lowest, now.Y - rest.Y);
                sum += isStanding ? rest - now : Vector3.Zero;
                standing += isStanding ? 1 : 0;
            }
        }

        return standing > 0 ? sum / standing : new Vector3(0, -lowest, 0);
    }

    private sealed record Line(Direction Direction, string Side, KeyCurve Curve, float Later)
    {
        public float At(float time) => Curve.At(time - Later);
    }
}
