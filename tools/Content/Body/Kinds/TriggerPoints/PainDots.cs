using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Red dots on the skin, denser towards the middle of each spot.</summary>
public static class PainDots
{
    private const float DotRadius = 1.3f;
    private const float Height = 0.8f;
    private const int Corners = 6;

    /// <summary>Square millimetres for each dot.</summary>
    private const float Room = 11;

    /// <param name="skin">What they lie on.</param>
    /// <param name="spots">Middle and radius of each spot.</param>
    public static Surface Make(BodyPlaces skin, Vector4[] spots)
    {
        var dots = new Surface("pain");
        uint seed = 7; // the same dots in every build
        foreach (Vector4 spot in spots)
        {
            SurfacePoint middle = skin.At(spot.Place());
            (Vector3 across, Vector3 along) = Plane(middle.Normal);
            int count = (int)(MathF.PI * spot.W * spot.W / Room);
            for (int i = 0; i < count; i++)
            {
                float way = spot.W * MathF.Pow(Next(), 0.8f);
                (float sin, float cos) = MathF.SinCos(Next() * MathF.Tau);
                Add(dots, skin.At(middle.Place + (((across * cos) + (along * sin)) * way)));
            }
        }

        return dots;

        float Next()
        {
            seed = (seed * 1664525) + 1013904223;
            return (seed >> 8) / (float)(1 << 24);
        }
    }

    private static (Vector3 Across, Vector3 Along) Plane(Vector3 normal)
    {
        Vector3 across = Surface.Direction(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        return (across, Vector3.Cross(normal, across));
    }

    private static void Add(Surface dots, SurfacePoint place)
    {
        (Vector3 across, Vector3 along) = Plane(place.Normal);
        int first = dots.Points.Count;
        for (int i = 0; i < Corners; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Corners);
            dots.Points.Add(place.Place + (place.Normal * Height) + (((across * cos) + (along * sin)) * DotRadius));
            dots.Normals.Add(place.Normal);
            if (i > 1)
            {
                dots.Add(first, first + i - 1, first + i);
            }
        }
    }
}
