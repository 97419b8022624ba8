using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// Turn and shift of a bone as a pair of quaternions. A mean of such pairs turns too, where a mean of matrices would
/// shrink: flesh over a joint keeps its distance from the bone.
/// </summary>
internal readonly struct BoneMove
{
    private const float MostStretch = 0.002f;
    private readonly Vector4 turn;
    private readonly Vector4 shift;

    private BoneMove(Vector4 turn, Vector4 shift) => (this.turn, this.shift) = (turn, shift);

    public BoneMove(in Matrix4x4 matrix)
    {
        var quaternion = Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(matrix));
        Quaternion half = new Quaternion(matrix.Translation / 2, 0) * quaternion;
        turn = quaternion.AsVector4();
        shift = half.AsVector4();
    }

    /// <summary>False for a matrix that stretches or mirrors, which no such pair can tell.</summary>
    public static bool Fits(in Matrix4x4 matrix)
    {
        var right = new Vector3(matrix.M11, matrix.M12, matrix.M13);
        var up = new Vector3(matrix.M21, matrix.M22, matrix.M23);
        var forward = new Vector3(matrix.M31, matrix.M32, matrix.M33);
        return (Vector3.Cross(right, up) - forward).LengthSquared() < MostStretch * MostStretch
            && MathF.Abs(right.LengthSquared() - 1) < MostStretch && MathF.Abs(up.LengthSquared() - 1) < MostStretch;
    }

    /// <summary>Adds another move by its weight; both ways round count as the same turn.</summary>
    public BoneMove With(in BoneMove other, float weight)
    {
        weight = Vector4.Dot(turn, other.turn) < 0 ? -weight : weight;
        return new BoneMove(turn + (other.turn * weight), shift + (other.shift * weight));
    }

    public static BoneMove operator *(in BoneMove move, float weight) => new(move.turn * weight, move.shift * weight);

    /// <summary>Brings a sum of weighted moves back to one that doesn't stretch, and applies it.</summary>
    public void Apply(ref Vector3 point, ref Vector3 normal)
    {
        float scale = 1 / turn.Length();
        Vector4 q = turn * scale;
        Vector4 d = shift * scale;
        var axis = new Vector3(q.X, q.Y, q.Z);
        var half = new Vector3(d.X, d.Y, d.Z);
        point += 2 * (Vector3.Cross(axis, Vector3.Cross(axis, point) + (q.W * point)) + (q.W * half) - (d.W * axis) + Vector3.Cross(axis, half));
        normal += 2 * Vector3.Cross(axis, Vector3.Cross(axis, normal) + (q.W * normal));
    }
}
