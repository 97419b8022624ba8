using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The frame of a turned shape: about x, then y, then z, in degrees.</summary>
public readonly struct Axes
{
    private readonly Vector3 x;
    private readonly Vector3 y;
    private readonly Vector3 z;

    /// <param name="numbers">The shape's numbers; the three angles may be missing.</param>
    /// <param name="from">Where the angles begin.</param>
    public Axes(float[] numbers, int from)
    {
        float Angle(int i) => numbers.Length > from + i ? numbers[from + i] * (MathF.PI / 180) : 0;
        (float a, float b, float c) = (Angle(0), Angle(1), Angle(2));
        x = Turned(Vector3.UnitX, a, b, c);
        y = Turned(Vector3.UnitY, a, b, c);
        z = Turned(Vector3.UnitZ, a, b, c);
    }

    public Vector3 Within(Vector3 way) => new(Vector3.Dot(way, x), Vector3.Dot(way, y), Vector3.Dot(way, z));

    /// <summary>The way back.</summary>
    public Vector3 Without(Vector3 way) => (x * way.X) + (y * way.Y) + (z * way.Z);

    private static Vector3 Turned(Vector3 v, float a, float b, float c)
    {
        (float sin, float cos) = MathF.SinCos(a);
        v = new Vector3(v.X, (v.Y * cos) - (v.Z * sin), (v.Y * sin) + (v.Z * cos));
        (sin, cos) = MathF.SinCos(b);
        v = new Vector3((v.Z * sin) + (v.X * cos), v.Y, (v.Z * cos) - (v.X * sin));
        (sin, cos) = MathF.SinCos(c);
        return new Vector3((v.X * cos) - (v.Y * sin), (v.X * sin) + (v.Y * cos), v.Z);
    }
}
