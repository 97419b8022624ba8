using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// Template files are right-handed and count v downward; the engine is left-handed and counts v upward.
/// Each change is its own opposite, so reading and writing share them.
/// </summary>
internal static class Handedness
{
    public static Vector3 Turned(Vector3 point) => point with { X = -point.X };

    public static Quaternion Turned(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    public static Vector2 TurnedUv(Vector2 uv) => uv with { Y = 1 - uv.Y };

    /// <summary>The mirrored tangent has its second axis on the other side.</summary>
    public static Vector4 TurnedTangent(Vector4 tangent) => tangent with { X = -tangent.X, W = -tangent.W };

    public static Matrix4x4 Turned(Matrix4x4 m)
    {
        (m.M12, m.M13, m.M14) = (-m.M12, -m.M13, -m.M14);
        (m.M21, m.M31, m.M41) = (-m.M21, -m.M31, -m.M41);
        return m;
    }

    public static PlaceValues Turned(PlaceValues place) =>
        new(Turned(place.Position), Turned(place.Rotation), place.Scale);

    public static void TurnAll<T>(Span<T> values, Func<T, T> turn)
    {
        for (int i = 0; i < values.Length; i++)
        {
            values[i] = turn(values[i]);
        }
    }

    /// <summary>A mirrored triangle keeps its front only in the opposite order.</summary>
    public static void TurnTriangles(Span<int> corners)
    {
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            (corners[i + 1], corners[i + 2]) = (corners[i + 2], corners[i + 1]);
        }
    }
}
