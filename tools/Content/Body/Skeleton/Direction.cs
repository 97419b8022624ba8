using System.Numerics;
using System.Text.RegularExpressions;

namespace Kelto.Content.Modelling;

/// <summary>One way in which a joint, or a stretch of the spine, can move; a row of directions.tsv.</summary>
public sealed class Direction
{
    private readonly Skeleton skeleton;
    private readonly Vector3 axis;
    private readonly Joint[] sharing;
    private readonly (string Joint, Vector3 Axis, float Share)[] helpers;

    public Direction(Table.Row row, Skeleton skeleton)
    {
        this.skeleton = skeleton;
        Joint = row["joint"];
        Name = row["direction"];
        Chinese = row["chinese"];
        Unit = row["unit"];
        Most = PointLines.Number(row["most"]);
        Rest = row["rest"].Length == 0 ? 0 : PointLines.Number(row["rest"]);
        axis = Vector3.Normalize(new Vector3(PointLines.Numbers(row["axis"])));
        sharing = row["joints"].Length == 0 ? [] : [.. skeleton.Joints.Where(other => Regex.IsMatch(other.Name, row["joints"]))];
        helpers =
        [
            .. row["helpers"].Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(helper =>
            {
                float[] numbers = PointLines.Numbers(helper[helper.IndexOf(' ')..]);
                return (helper[..helper.IndexOf(' ')], Vector3.Normalize(new Vector3(numbers[0], numbers[1], numbers[2])), numbers[3]);
            }),
        ];
    }

    /// <summary>A joint without its side, or the name of a stretch of the spine.</summary>
    public string Joint { get; }

    public string Name { get; }

    /// <summary>What the program writes beside the value.</summary>
    public string Chinese { get; }

    /// <summary>"°" or "mm".</summary>
    public string Unit { get; }

    /// <summary>How far a healthy joint goes.</summary>
    public float Most { get; }

    /// <summary>How far the joint has gone already where the body stands at rest: its arms hang a little aside.</summary>
    public float Rest { get; }

    /// <summary>The joint that gives the movement its place: the named one, or the lowest of a stretch.</summary>
    public Joint JointOf(string side) => sharing.Length > 0 ? sharing[0] : skeleton[skeleton.Sided(Joint, side)];

    /// <summary>The axis as a side sees it; turns count from it like the hands of a clock that looks along it.</summary>
    public Vector3 AxisOf(string side) => side == "L" ? axis with { X = -axis.X } : axis;

    public bool Is(string otherJoint, string direction) => Joint == otherJoint && Name == direction;

    /// <summary>Adds the movement to a pose, on top of what is there.</summary>
    public void Apply(Pose pose, string side, float value)
    {
        if (Unit == "mm")
        {
            pose.Shifts[JointOf(side).Number] += AxisOf(side) * value;
            return;
        }

        if (sharing.Length > 0)
        {
            foreach (Joint part in sharing)
            {
                pose.Turn(part, Turn(axis, value / sharing.Length, side));
            }

            return;
        }

        // What joints above take over, the joint itself need not do.
        Joint own = JointOf(side);
        Quaternion above = Quaternion.Identity;
        foreach ((string key, Vector3 way, float share) in helpers)
        {
            Joint helper = skeleton[skeleton.Sided(key, side)];
            Quaternion turn = Turn(way, value * share, side);
            pose.Turn(helper, turn);
            above = own.IsBelow(helper) ? above * turn : above;
        }

        pose.Turn(own, Quaternion.Inverse(above) * Turn(axis, value, side));
    }

    /// <summary>The left side turns as the mirror shows it.</summary>
    private static Quaternion Turn(Vector3 axis, float degrees, string side)
    {
        var turn = Quaternion.CreateFromAxisAngle(axis, degrees * MathF.PI / 180);
        return side == "L" ? new Quaternion(turn.X, -turn.Y, -turn.Z, turn.W) : turn;
    }
}
