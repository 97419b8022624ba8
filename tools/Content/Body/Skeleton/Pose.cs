using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>How far every joint is turned and shifted at one moment.</summary>
public sealed class Pose(Skeleton skeleton)
{
    private readonly Quaternion[] turns = [.. skeleton.Joints.Select(_ => Quaternion.Identity)];

    public Quaternion this[Joint joint] => turns[joint.Number];

    /// <summary>In millimetres, in the frame of the joint above.</summary>
    public Vector3[] Shifts { get; } = new Vector3[skeleton.Joints.Count];

    /// <summary>Adds a turn to those that the joint has made already.</summary>
    public void Turn(Joint joint, Quaternion turn) => turns[joint.Number] = Quaternion.Normalize(turn * turns[joint.Number]);

    /// <summary>Where a point lies that moves with a joint, in millimetres.</summary>
    /// <param name="joint">The joint that carries it.</param>
    /// <param name="point">Its place at rest.</param>
    public Vector3 Carry(Joint joint, Vector3 point)
    {
        for (Joint? at = joint; at is not null; at = at.Parent)
        {
            point = Vector3.Transform(point - at.Place, turns[at.Number]) + at.Place + Shifts[at.Number];
        }

        return point;
    }
}
