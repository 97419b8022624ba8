using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>What lies or stands on places: lines, balls and needles.</summary>
public static class PlaceShapes
{
    private const int Ring = 6;
    private const int BallRings = 10;

    /// <summary>A tube along a line on a surface, in the body's frame.</summary>
    /// <param name="line">Its points.</param>
    /// <param name="radius">Millimetres. Half of the tube lies above the surface.</param>
    public static Surface Line(string key, SurfacePoint[] line, float radius)
    {
        var tube = new Surface(key);
        for (int i = 0; i < line.Length; i++)
        {
            Vector3 along = Surface.Direction(line[Math.Min(i + 1, line.Length - 1)].Place - line[Math.Max(i - 1, 0)].Place);
            Vector3 up = Surface.Direction(line[i].Normal - (along * Vector3.Dot(line[i].Normal, along)));
            Vector3 side = Vector3.Cross(along, up);
            for (int k = 0; k < Ring; k++)
            {
                (float sin, float cos) = MathF.SinCos(k * MathF.Tau / Ring);
                tube.Points.Add(line[i].Place + (((up * cos) + (side * sin)) * radius));
            }
        }

        Tubes.Close(tube, 0, line.Length - 1, Ring);
        tube.FindNormals();
        return tube;
    }

    /// <summary>A ball around the origin, in millimetres.</summary>
    public static Surface Ball(string key, float radius) => Turned(
        key, [.. Enumerable.Range(0, BallRings + 1).Select(i => MathF.SinCos(i * MathF.PI / BallRings)).Select(at => (at.Sin * radius, -at.Cos * radius))]);

    /// <summary>A needle whose tip is the origin; its handle is thicker.</summary>
    /// <param name="shaft">Where the handle begins, in millimetres.</param>
    /// <param name="length">With the handle.</param>
    public static Surface Needle(string key, float shaft, float length) => Turned(
        key, [(0, 0), (0.25f, 2), (0.25f, shaft), (0.9f, shaft + 1), (0.9f, length - 1), (0, length)]);

    /// <summary>A round form about the y axis, from the lowest point up.</summary>
    private static Surface Turned(string key, (float Radius, float Height)[] outline)
    {
        var form = new Surface(key);
        int ring = 2 * Ring;
        for (int i = 0; i < outline.Length; i++)
        {
            for (int k = 0; k < ring; k++)
            {
                (float sin, float cos) = MathF.SinCos(k * MathF.Tau / ring);
                form.Points.Add(new Vector3(cos * outline[i].Radius, outline[i].Height, sin * outline[i].Radius));
                if (i > 0)
                {
                    int a = ((i - 1) * ring) + k;
                    int b = ((i - 1) * ring) + ((k + 1) % ring);
                    form.Add(a, a + ring, b + ring);
                    form.Add(a, b + ring, b);
                }
            }
        }

        form.FindNormals();
        return form;
    }
}
