/*
 * Holds the bounds that colliders and trees grow point by point, compare and carry between frames.
 */
using System.Numerics;

namespace Kelto.Engine;

/// <summary>A box along the axes.</summary>
public readonly record struct Box(Vector3 Min, Vector3 Max)
{
    /// <summary>
    /// Inside out, so that the first point added becomes both Min and Max.
    /// </summary>
    public static Box Empty { get; } = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public bool IsEmpty => Min.X > Max.X;

    public Vector3 Centre => (Min + Max) / 2;

    public Vector3 Size => IsEmpty ? Vector3.Zero : Max - Min;

    public IEnumerable<Vector3> Corners
    {
        get
        {
            (Vector3 min, Vector3 max) = (Min, Max);
            // The bits of the number choose the side on X, Y and Z: corner 5 takes max X, min Y
            // and max Z.
            return Enumerable.Range(0, 8).Select(corner => new Vector3(
                (corner & 1) == 0 ? min.X : max.X, (corner & 2) == 0 ? min.Y : max.Y, (corner & 4) == 0 ? min.Z : max.Z));
        }
    }

    public Box With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Box With(Box other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>
    /// Equal bounds count as overlapping, which lets Contains ask with a box of no size.
    /// </summary>
    public bool Overlaps(Box other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X
        && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y
        && Min.Z <= other.Max.Z && Max.Z >= other.Min.Z;

    public bool Contains(Vector3 point) => Overlaps(new Box(point, point));

    /// <summary>The box around this one after a move, turn or scale.</summary>
    public Box Transformed(in Matrix4x4 by)
    {
        // Otherwise an empty box, with centre and size zero, would turn into a real point at the
        // matrix's translation.
        if (IsEmpty)
        {
            return this;
        }

        Vector3 centre = Vector3.Transform(Centre, by);
        Vector3 half = Size / 2;
        // Absolute values add up how far each half side reaches along a new axis, whatever its
        // sign. A quarter turn about Z makes half sides 1, 2, 3 into 2, 1, 3; slanted turns give a
        // looser box.
        var reach = new Vector3(
            (MathF.Abs(by.M11) * half.X) + (MathF.Abs(by.M21) * half.Y) + (MathF.Abs(by.M31) * half.Z),
            (MathF.Abs(by.M12) * half.X) + (MathF.Abs(by.M22) * half.Y) + (MathF.Abs(by.M32) * half.Z),
            (MathF.Abs(by.M13) * half.X) + (MathF.Abs(by.M23) * half.Y) + (MathF.Abs(by.M33) * half.Z));
        return new Box(centre - reach, centre + reach);
    }
}
