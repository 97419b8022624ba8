/*
 * Converts turns between quaternions and Euler angles in degrees, and builds turns from
 * directions. ToEuler reverses FromEuler, though the angles may come back as another triple for
 * the same turn. Looking and Between take directions of any length, as they normalise them first.
 */
using System.Numerics;

namespace Kelto.Engine;

/// <summary>Turns in degrees: Euler angles are applied z, then x, then y.</summary>
public static class Angles
{
    public static float Radians(float degrees) => degrees * (MathF.PI / 180f);

    public static float Degrees(float radians) => radians * (180f / MathF.PI);

    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(Radians(degrees.Y), Radians(degrees.X), Radians(degrees.Z));

    public static Quaternion FromEuler(float x, float y, float z) => FromEuler(new Vector3(x, y, z));

    /// <summary>The angles from 0 to 360 that give this turn.</summary>
    public static Vector3 ToEuler(Quaternion turn)
    {
        Quaternion q = Quaternion.Normalize(turn);
        float sinX = 2 * ((q.W * q.X) - (q.Y * q.Z));
        // Within about 0.26 degrees of straight up or down, y and z turn about the same axis and
        // can't be told apart. The whole turn goes to y, and z becomes 0.
        if (MathF.Abs(sinX) > 0.99999f)
        {
            float y = 2 * MathF.Atan2(q.Y, q.W);
            return Wrapped(new Vector3(MathF.CopySign(90, sinX), Degrees(y), 0));
        }

        float yaw = MathF.Atan2(2 * ((q.W * q.Y) + (q.X * q.Z)), 1 - (2 * ((q.X * q.X) + (q.Y * q.Y))));
        float roll = MathF.Atan2(2 * ((q.W * q.Z) + (q.X * q.Y)), 1 - (2 * ((q.X * q.X) + (q.Z * q.Z))));
        return Wrapped(new Vector3(Degrees(MathF.Asin(sinX)), Degrees(yaw), Degrees(roll)));
    }

    /// <summary>The turn that brings z to <paramref name="forward"/> with y as near to <paramref name="up"/> as can be.</summary>
    public static Quaternion Looking(Vector3 forward, Vector3 up)
    {
        if (forward.LengthSquared() < 1e-12f)
        {
            return Quaternion.Identity;
        }

        Vector3 z = Vector3.Normalize(forward);
        Vector3 x = Vector3.Cross(up, z);
        // When up lies along forward, the cross product vanishes and gives no side, so a slanted
        // direction stands in for up. With both at (0, 1, 0), x becomes (-1, 0, 1) normalised.
        x = x.LengthSquared() < 1e-10f ? Vector3.Normalize(Vector3.Cross(Vector3.UnitZ + Vector3.UnitX, z)) : Vector3.Normalize(x);
        Vector3 y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        float cos = Vector3.Dot(from, to);
        // Opposite directions leave both the cross product and 1 + cos near zero, with nothing to
        // normalise. Half a turn about any perpendicular axis will do; the X axis serves unless
        // from lies close to it.
        if (cos < -0.99999f)
        {
            Vector3 side = Vector3.Cross(from, MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY);
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(side), MathF.PI);
        }

        // Cross product and 1 + cos are the half-angle sine and cosine times the same factor,
        // which normalising removes. At 90 degrees, lengths 1 and 1 become 0.707 each.
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + cos));
    }

    private static Vector3 Wrapped(Vector3 degrees) => new(Wrap(degrees.X), Wrap(degrees.Y), Wrap(degrees.Z));

    private static float Wrap(float degrees)
    {
        // The remainder keeps its sign, so -90 becomes 270. A tiny negative angle can round up to
        // 360 when that is added, which the last line turns into 0.
        float wrapped = degrees % 360;
        wrapped = wrapped < 0 ? wrapped + 360 : wrapped;
        return wrapped > 359.9999f ? 0 : wrapped;
    }
}
