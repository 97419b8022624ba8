/*
 * Builds the ring as one closed outline from FillAmount: the outer arc, then the inner one run
 * backwards so that their ends meet.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A ring of a panel that opens clockwise from the top as its amount falls.</summary>
internal sealed class CountRing : CanvasImage
{
    private const float Line = 12;
    private const int Steps = 60;

    public CountRing() => Colour = Colour.FromBytes(0, 148, 229);

    protected override Vector2[]? Outline(Vector2 size)
    {
        float outer = Math.Min(size.X, size.Y) / 2;
        IEnumerable<Vector2> Arc(float radius) => Enumerable.Range(0, Steps + 1).Select(step =>
        {
            (float sin, float cos) = MathF.SinCos(-MathF.Tau * FillAmount * step / Steps);
            // Angles are negative: at FillAmount 0.5, step 30 lies far left and step 60 at the
            // bottom.
            return (size / 2) + (radius * new Vector2(sin, -cos));
        });
        return [.. Arc(outer), .. Arc(outer - Line).Reverse()];
    }
}
