/*
 * Measures the signed distance to a tube by cutting its curve into short straight pieces with
 * changing radius and taking the least of their distances. Near makes a tube with fewer pieces for
 * questions around one place.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A round tube along a curve, as thick as its points say.</summary>
public sealed class Tube : Shape
{
    private readonly Piece[] pieces;

    public Tube(Vector4[] line)
    {
        int spans = line.Length - 1;
        // Two spans of length 50 in all give 20 steps, within 8 to 24; a single point still gets
        // one.
        int steps = spans == 0 ? 1 : Math.Clamp((int)(PointLines.Length(line) / 2.5f), spans * 4, spans * 12);
        Vector4[] curve = Curve.Through(line, steps);
        pieces = [.. curve.Zip(curve.Skip(1), (a, b) => new Piece(a, b))];
        (Vector3 low, Vector3 high) = Bounds.Of(curve);
        Centre = (low + high) / 2;
        Reach = (high - low).Length() / 2;
    }

    private Tube(Tube whole, Piece[] pieces)
    {
        this.pieces = pieces;
        // The whole tube's bounds still enclose the fewer pieces.
        Centre = whole.Centre;
        Reach = whole.Reach;
    }

    public override float At(Vector3 point)
    {
        float least = float.MaxValue;
        foreach (Piece piece in pieces)
        {
            least = MathF.Min(least, piece.At(point));
        }

        return least;
    }

    public override Shape Near(Vector3 point, float radius, float most)
    {
        if (pieces.Length == 1)
        {
            return this;
        }

        // Within the radius the nearest piece may recede and another approach by about as much,
        // hence twice the radius and a little more. The nearest piece itself passes.
        float farthest = At(point) + (2.2f * radius);
        return new Tube(this, Array.FindAll(pieces, piece => piece.At(point) <= farthest));
    }

    private sealed class Piece(Vector4 from, Vector4 to)
    {
        private readonly Vector3 start = from.Place();
        private readonly Vector3 way = to.Place() - from.Place();
        /// <summary>
        /// The floor keeps a piece without length from dividing by zero; it then acts as a ball.
        /// </summary>
        private readonly float perSquare = 1 / MathF.Max((to.Place() - from.Place()).LengthSquared(), 1e-9f);
        private readonly float radius = from.W;
        private readonly float growth = to.W - from.W;

        public float At(Vector3 point)
        {
            Vector3 here = point - start;
            float share = Math.Clamp(Vector3.Dot(here, way) * perSquare, 0, 1);
            return (here - (way * share)).Length() - (radius + (growth * share));
        }
    }
}
