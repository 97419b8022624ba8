/*
 * Makes the arrow as a tube whose thickness changes along the vessel. The course is divided finely
 * and its length summed up, so that Before can find the point at any distance from the start, and
 * Tubes.Add joins these points from tail to tip.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A slim arrow before the middle of a vessel that shows which way the blood goes. It bends with the vessel.</summary>
public static class FlowArrow
{
    private const float HalfLength = 18;
    private const float HeadLength = 13;
    private const float Shaft = 1.7f;
    private const float Head = 5.2f;
    private const int Steps = 10;

    public static Surface Make(Vector4[] course)
    {
        Vector4[] way = Curve.Through(course, 60);
        float[] along = new float[way.Length];
        for (int i = 1; i < way.Length; i++)
        {
            along[i] = along[i - 1] + Vector3.Distance(way[i - 1].Place(), way[i].Place());
        }

        float middle = along[^1] / 2;
        // A short vessel shortens the arrow. At 100 mm it reaches from 32 to 68 with its neck at
        // 55; at 20 mm it fills the whole length and the head takes the front half.
        float half = MathF.Min(HalfLength, middle);
        float neck = middle + half - MathF.Min(HeadLength, half);
        var arrow = new Surface("arrow");
        Tubes.Add(arrow,
        [
            Before(middle - half, 0.2f),
            .. Enumerable.Range(0, Steps + 1).Select(i => Before(float.Lerp(middle - half + 0.5f, neck, (float)i / Steps), Shaft)),
            Before(neck + 0.3f, Head),
            Before(middle + half, 0.3f),
        ]);
        arrow.FindNormals();
        return arrow;

        Vector4 Before(float distance, float thick)
        {
            // At least 1, so that there is a point before it even at distance 0.
            int next = Math.Clamp(Array.FindIndex(along, length => length >= distance), 1, way.Length - 1);
            Vector4 at = Vector4.Lerp(way[next - 1], way[next], (distance - along[next - 1]) / MathF.Max(along[next] - along[next - 1], 0.01f));
            // Moved forward by the vessel's thickness, the head's and 1 mm more, so that the head
            // clears the wall: 3 + 5.2 + 1 = 9.2 mm.
            return new Vector4(at.Place() + new Vector3(0, 0, at.W + Head + 1), thick);
        }
    }
}
