using System.Numerics;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A picture with round corners; without a picture an area in its colour.</summary>
public sealed class SimpleRoundedImage : CanvasImage
{
    private const int MinTriangleNum = 1;
    private const int MaxTriangleNum = 20;

    private float radius = 20;
    private int triangleNum = 8;

    public float Radius
    {
        get => radius;
        set => Change(ref radius, value);
    }

    /// <summary>The pieces that a quarter of a circle is made of.</summary>
    public int TriangleNum
    {
        get => triangleNum;
        set => Change(ref triangleNum, Math.Clamp(value, MinTriangleNum, MaxTriangleNum));
    }

    /// <summary>Corner after corner from the upper right one, against the clock; y points down.</summary>
    protected override Vector2[] Outline(Vector2 size)
    {
        float round = MathF.Max(0, MathF.Min(radius, MathF.Min(size.X, size.Y) / 2));
        Vector2[] centres =
        [
            new(size.X - round, round), new(round, round), new(round, size.Y - round), size - new Vector2(round),
        ];
        return [.. centres.SelectMany((centre, corner) => Enumerable.Range(0, triangleNum + 1).Select(step =>
        {
            (float sin, float cos) = MathF.SinCos((corner + ((float)step / triangleNum)) * MathF.PI / 2);
            return centre + (round * new Vector2(cos, -sin));
        }))];
    }
}
