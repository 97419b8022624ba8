/*
 * Splits a surface into the part where a function is negative and the rest. Along evaluates the
 * function at the points, hands whole triangles to one Half and divides those that the cut crosses
 * between both. Each Half builds its own surface and numbers its own points, adding a point when a
 * triangle first needs it. Both work out a border point from the same ordered pair of ends, so
 * they arrive at the same place without sharing indices.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Cuts a surface in two exactly where a function is zero, so that both sides share their border points.</summary>
public static class SurfaceCut
{
    private const float Least = 0.02f;

    /// <summary>So many points are worth the trouble of sharing the work.</summary>
    private const int Many = 4000;

    public static (Surface Inside, Surface Outside) Along(Surface surface, Func<Vector3, float> function, string key)
    {
        // The order must be kept, as values[i] belongs to point i. Above 4000 points the function
        // is called from several threads at once and must allow that.
        float[] values = surface.Points.Count > Many
            ? [.. surface.Points.AsParallel().AsOrdered().Select(function)]
            : [.. surface.Points.Select(function)];
        for (int i = 0; i < values.Length; i++)
        {
            // Points almost on the cut count as outside: -0.01 becomes 0.02. This also keeps 0 out
            // of the values that Crossing first divides by.
            values[i] = MathF.Abs(values[i]) < Least ? Least : values[i];
        }

        var inside = new Half(surface, function, values, key);
        var outside = new Half(surface, function, values, key);
        for (int i = 0; i < surface.Triangles.Count; i += 3)
        {
            (int a, int b, int c) = (surface.Triangles[i], surface.Triangles[i + 1], surface.Triangles[i + 2]);
            int count = (values[a] < 0 ? 1 : 0) + (values[b] < 0 ? 1 : 0) + (values[c] < 0 ? 1 : 0);
            if (count is 0 or 3)
            {
                (count == 3 ? inside : outside).Add((a, a), (b, b), (c, c));
                continue;
            }

            // With one negative corner a has to be that one, with two it has to be the one that is
            // not. Turning the corners in a circle preserves the winding.
            while (values[a] < 0 != (count == 1))
            {
                (a, b, c) = (b, c, a); // until a stands alone on its side
            }

            (Half alone, Half others) = count == 1 ? (inside, outside) : (outside, inside);
            alone.Add((a, a), (a, b), (a, c));
            // The far side is left with four corners, which make two triangles.
            others.Add((a, b), (b, b), (c, c));
            others.Add((a, b), (c, c), (a, c));
        }

        return (inside.Surface, outside.Surface);
    }

    private sealed class Half(Surface source, Func<Vector3, float> function, float[] values, string key)
    {
        /// <summary>
        /// Keyed by the smaller index first, so triangles on both sides of an edge find the same
        /// border point. A pair of equal indices is a corner of the source.
        /// </summary>
        private readonly Dictionary<(int, int), int> places = [];

        public Surface Surface { get; } = new(key);

        /// <summary>Each corner is a point, or the border point between two.</summary>
        public void Add((int, int) a, (int, int) b, (int, int) c) => Surface.Add(Place(a), Place(b), Place(c));

        private int Place((int From, int To) between)
        {
            (int a, int b) = between.From < between.To ? between : (between.To, between.From);
            if (places.TryGetValue((a, b), out int place))
            {
                return place;
            }

            float share = a == b ? 0 : Crossing(a, b);
            Surface.Points.Add(Vector3.Lerp(source.Points[a], source.Points[b], share));
            // The source needs a normal for each point used here.
            Surface.Normals.Add(Surface.Direction(Vector3.Lerp(source.Normals[a], source.Normals[b], share)));
            return places[(a, b)] = Surface.Points.Count - 1;
        }

        /// <summary>The function bends between two points that lie far apart, so its zero is approached.</summary>
        private float Crossing(int a, int b)
        {
            (float low, float high, float atLow, float atHigh) = (0, 1, values[a], values[b]);
            float share = atLow / (atLow - atHigh);
            for (int round = 0; round < 4; round++)
            {
                float value = function(Vector3.Lerp(source.Points[a], source.Points[b], share));
                // Replaces the end on the same side, so the zero stays between low and high. With
                // values 1 and -3 the first share is 0.25; if the function gives 0.5 there, low
                // moves to 0.25 and the next share is 0.25 + 0.75 * 0.5 / 3.5, about 0.36.
                if (value < 0 == atLow < 0)
                {
                    (low, atLow) = (share, value);
                }
                else
                {
                    (high, atHigh) = (share, value);
                }

                share = atLow == atHigh ? low : low + ((high - low) * atLow / (atLow - atHigh));
            }

            return share;
        }
    }
}
