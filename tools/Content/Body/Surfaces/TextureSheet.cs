using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Lays surfaces side by side on one square picture: each spot has a place of its own there, so that one mask can colour
/// several parts at once. Corners on the border of a piece are doubled.
/// </summary>
public static class TextureSheet
{
    /// <summary>Pixels of a mask's side.</summary>
    public const int Side = 2048;

    /// <summary>Pixels around each piece that belong to it, so that no seam shows.</summary>
    public const int Margin = 2;

    /// <summary>Gives all surfaces their texture places.</summary>
    public static void Lay(Surface[] surfaces)
    {
        var pieceOf = new int[surfaces.Length][];
        FlatPiece[][] pieces = [.. surfaces.Select((surface, i) => (surface, i)).AsParallel().AsOrdered()
            .Select(pair => FlatPieces.Cut(pair.surface, out pieceOf[pair.i]))];
        FlatPiece[] all = [.. pieces.SelectMany(own => own).OrderByDescending(piece => piece.Size.Y)];
        float pixel = MathF.Sqrt(all.Sum(piece => piece.Size.X * piece.Size.Y)) / Side;
        Dictionary<FlatPiece, Vector2>? places;
        while ((places = Pack(all, pixel)) is null)
        {
            pixel *= 1.02f;
        }

        Parallel.For(0, surfaces.Length, i => Give(surfaces[i], pieces[i], pieceOf[i], places, pixel));
    }

    /// <summary>Sets each piece, the highest first, where it comes to stand lowest. None if they don't fit.</summary>
    private static Dictionary<FlatPiece, Vector2>? Pack(FlatPiece[] pieces, float pixel)
    {
        var places = new Dictionary<FlatPiece, Vector2>();
        int[] heights = new int[Side];
        foreach (FlatPiece piece in pieces)
        {
            int wide = (int)MathF.Ceiling(piece.Size.X / pixel) + 1 + (2 * Margin);
            int high = (int)MathF.Ceiling(piece.Size.Y / pixel) + 1 + (2 * Margin);
            (int best, int lowest) = (0, int.MaxValue);
            for (int x = 0; x + wide <= Side; x++)
            {
                int height = 0;
                for (int at = x; at < x + wide; at++)
                {
                    if (heights[at] >= lowest)
                    {
                        (x, height) = (at, int.MaxValue); // nothing better before this column has passed
                        break;
                    }

                    height = Math.Max(height, heights[at]);
                }

                (best, lowest) = height < lowest ? (x, height) : (best, lowest);
            }

            if (lowest > Side - high)
            {
                return null;
            }

            Array.Fill(heights, lowest + high, best, wide);
            places[piece] = new Vector2(best + Margin + 0.5f, lowest + Margin + 0.5f);
        }

        return places;
    }

    private static void Give(Surface surface, FlatPiece[] pieces, int[] pieceOf, Dictionary<FlatPiece, Vector2> places, float pixel)
    {
        var corners = new Dictionary<(int Corner, int Piece), int>();
        var sources = new List<int>();
        var uvs = new List<Vector2>();
        for (int i = 0; i < surface.Triangles.Count; i++)
        {
            (int Corner, int Piece) at = (surface.Triangles[i], pieceOf[i / 3]);
            if (!corners.TryGetValue(at, out int known))
            {
                corners[at] = known = sources.Count;
                sources.Add(at.Corner);
                FlatPiece piece = pieces[at.Piece];
                uvs.Add((places[piece] + (piece.Place(surface.Points[at.Corner]) / pixel)) / Side);
            }

            surface.Triangles[i] = known;
        }

        surface.Points = [.. sources.Select(corner => surface.Points[corner])];
        surface.Normals = [.. sources.Select(corner => surface.Normals[corner])];
        surface.Colours = surface.Colours.Count > 0 ? [.. sources.Select(corner => surface.Colours[corner])] : [];
        surface.Uvs = uvs;
    }
}
