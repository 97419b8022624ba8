using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// A limb, a neck or a trunk told by its level sections. A section is a rounded box: height, the place of its middle (x, z), half its width,
/// its depth to the front and to the back; between sections the form flows.
/// </summary>
public sealed class Rings : Shape
{
    /// <summary>Between the sections that are kept.</summary>
    private const float Step = 0.2f;

    /// <summary>How far above and below a point the surface's slope is taken.</summary>
    private const float Reaching = 1;

    /// <summary>How steeply both ends sink in, so that they pass into other shapes without a step.</summary>
    private const float Sinking = 0.35f;
    private readonly float taper;
    private readonly Section[] sections;
    private readonly float lowest;
    private readonly float highest;

    public Rings(float[][] rings)
    {
        (lowest, highest) = (rings[0][0], rings[^1][0]);
        taper = MathF.Min(40, (highest - lowest) / 8);
        Func<float, float>[] curves = [.. Enumerable.Range(1, 5).Select(column => Curve([.. rings.Select(ring => ring[0])], [.. rings.Select(ring => ring[column])]))];
        sections =
        [
            .. Enumerable.Range(0, (int)((highest - lowest) / Step) + 2).Select(i => lowest + (i * Step))
                .Select(y => new Section(curves[0](y), curves[1](y), curves[2](y), curves[3](y), curves[4](y))),
        ];
        float wide = sections.Max(section => MathF.Abs(section.X - sections[0].X) + section.Wide);
        float deep = sections.Max(section => MathF.Abs(section.Z - sections[0].Z) + MathF.Max(section.Front, section.Back));
        Centre = new Vector3(sections[0].X, (lowest + highest) / 2, sections[0].Z);
        Reach = new Vector3(wide, (highest - lowest) / 2, deep).Length();
    }

    public override float At(Vector3 point)
    {
        float end = MathF.Max(lowest - point.Y, point.Y - highest);
        float sunk = Math.Clamp(1 + (end / taper), 0, 1);
        float side = Side(point) + (Sinking * taper * sunk * sunk * (3 - (2 * sunk)));
        return end <= 0 ? MathF.Max(side, end) : new Vector2(MathF.Max(side, 0), end).Length();
    }

    /// <summary>The curve that bends least on its way through the values; a surface along it shows no bands.</summary>
    private static Func<float, float> Curve(float[] places, float[] values)
    {
        int last = places.Length - 1;
        float[] bends = new float[last + 1];
        float[] rest = new float[last + 1];
        for (int i = 1; i < last; i++)
        {
            (float before, float after) = (places[i] - places[i - 1], places[i + 1] - places[i]);
            float turn = ((values[i + 1] - values[i]) / after) - ((values[i] - values[i - 1]) / before);
            float weight = (2 * (before + after)) - (before * rest[i - 1]);
            rest[i] = after / weight;
            bends[i] = ((6 * turn) - (before * bends[i - 1])) / weight;
        }

        for (int i = last - 1; i > 0; i--)
        {
            bends[i] -= rest[i] * bends[i + 1];
        }

        return at =>
        {
            int i = Math.Clamp(Array.FindLastIndex(places, place => place <= at), 0, last - 1);
            float length = places[i + 1] - places[i];
            (float low, float high) = ((places[i + 1] - at) / length, (at - places[i]) / length);
            return (low * values[i]) + (high * values[i + 1])
                + (((((low * low * low) - low) * bends[i]) + (((high * high * high) - high) * bends[i + 1])) * length * length / 6);
        };
    }

    /// <summary>To the surface around the sections, as far as its slope tells.</summary>
    private float Side(Vector3 point)
    {
        float here = SectionAt(point.Y).Share(point, out Vector2 slope);
        if (here < 0.1f)
        {
            return -0.9f * sections[0].Wide;
        }

        float rising = (SectionAt(point.Y + Reaching).Share(point, out _) - SectionAt(point.Y - Reaching).Share(point, out _)) / (2 * Reaching);
        return (here - 1) / new Vector3(slope, rising).Length();
    }

    private Section SectionAt(float height)
    {
        float at = Math.Clamp((height - lowest) / Step, 0, sections.Length - 1.001f);
        return Section.Between(sections[(int)at], sections[(int)at + 1], at - (int)at);
    }

    private readonly record struct Section(float X, float Z, float Wide, float Front, float Back)
    {
        public static Section Between(Section a, Section b, float share) => new(
            float.Lerp(a.X, b.X, share), float.Lerp(a.Z, b.Z, share), float.Lerp(a.Wide, b.Wide, share),
            float.Lerp(a.Front, b.Front, share), float.Lerp(a.Back, b.Back, share));

        /// <summary>How far out a point lies; 1 on the border of the section. A body is a little squarer than an ellipse: the power is 2.5.</summary>
        public float Share(Vector3 point, out Vector2 slope)
        {
            float deep = point.Z > Z ? Front : Back;
            float across = MathF.Abs(point.X - X) / Wide;
            float along = MathF.Abs(point.Z - Z) / deep;
            float share = MathF.Pow((across * across * MathF.Sqrt(across)) + (along * along * MathF.Sqrt(along)), 0.4f);
            (float x, float z) = share < 1e-3f ? (0, 0) : (across / share, along / share);
            slope = new Vector2(x * MathF.Sqrt(x) / Wide, z * MathF.Sqrt(z) / deep);
            return share;
        }
    }
}
