using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Furrows along lines on a surface that bulges around a middle, as the brain has them. They go straight down towards the middle, so
/// their lines needn't lie exactly on the surface.
/// </summary>
public sealed class Furrows
{
    /// <summary>Beyond so many half widths nothing is left of a furrow.</summary>
    private const float Farthest = 5;

    /// <summary>The brinks are round: this share of the depth falls gently, the rest steeply.</summary>
    private const float Brink = 0.42f;

    /// <summary>No furrow runs straight: it sways by so many millimetres in waves of that length.</summary>
    private const float Sway = 1.1f;
    private const float SwayLength = 15;
    private readonly Vector3 middle;
    private readonly Piece[] pieces;

    /// <param name="middle">Where all furrows lead down to.</param>
    /// <param name="lines">Their depths, and their points with half their width.</param>
    public Furrows(Vector3 middle, IEnumerable<(float Depth, Vector4[] Points)> lines)
        : this(middle, [.. lines.SelectMany(line => Pieces(middle, line.Depth, line.Points))])
    {
    }

    private Furrows(Vector3 middle, Piece[] pieces) => (this.middle, this.pieces) = (middle, pieces);

    /// <summary>How deep the surface lies here.</summary>
    public float At(Vector3 point)
    {
        (Vector3 way, float away) = Seen(point);
        float deepest = 0;
        foreach (Piece piece in pieces)
        {
            float share = piece.Distance(way) * away / piece.Width;
            if (share < Farthest)
            {
                float left = 1 - (share * share / (Farthest * Farthest));
                deepest = MathF.Max(deepest, piece.Depth * (((1 - Brink) * MathF.Exp(-share * share)) + (Brink * left * left * left)));
            }
        }

        return deepest;
    }

    /// <summary>Those that matter within a ball.</summary>
    public Furrows Near(Vector3 point, float radius)
    {
        (Vector3 way, float away) = Seen(point);
        float nearest = MathF.Max(away - radius, 1);
        return new Furrows(middle, Array.FindAll(pieces, piece =>
            (piece.Distance(way) - (2 * (radius + Sway) / nearest)) * nearest < Farthest * piece.Width));
    }

    private static IEnumerable<Piece> Pieces(Vector3 middle, float depth, Vector4[] points)
    {
        Vector4[] line = Curve.Through(points, Math.Max(2, (int)(PointLines.Length(points) / 4)));
        return line.Zip(line.Skip(1), (from, to) => new Piece(
            Vector3.Normalize(from.Place() - middle), Vector3.Normalize(to.Place() - middle), depth, (from.W + to.W) / 2));
    }

    private (Vector3 Way, float Away) Seen(Vector3 point)
    {
        Vector3 at = point * (MathF.Tau / SwayLength);
        Vector3 from = point - middle;
        float away = from.Length();
        from += Sway * new Vector3(MathF.Sin(at.Y + at.Z), MathF.Sin(at.Z - at.X), MathF.Sin(at.X + at.Y));
        return (from / MathF.Max(from.Length(), 0.1f), away);
    }

    private sealed class Piece(Vector3 from, Vector3 to, float depth, float width)
    {
        private readonly Vector3 way = to - from;
        private readonly float perSquare = 1 / MathF.Max((to - from).LengthSquared(), 1e-9f);

        public float Depth { get; } = depth;

        public float Width { get; } = width;

        public float Distance(Vector3 seen)
        {
            Vector3 here = seen - from;
            return (here - (way * Math.Clamp(Vector3.Dot(here, way) * perSquare, 0, 1))).Length();
        }
    }
}
