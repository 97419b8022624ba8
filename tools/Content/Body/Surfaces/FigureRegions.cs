/*
 * Finds the region of a point by trying the solids of regions.tsv in key order: the first that
 * holds it wins, and the last key takes what none holds.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Which region of the orientation figure a point lies in.</summary>
public sealed class FigureRegions(string folder)
{
    private readonly SolidTable regions = new(Path.Combine(folder, "regions.tsv"), new PartTable(folder).Names);

    /// <param name="point">Millimetres.</param>
    public string At(Vector3 point)
    {
        // Left points are tested mirrored; the unfolded X then picks the side.
        Vector3 folded = point with { X = MathF.Abs(point.X) };
        string region = Array.Find(regions.Keys, key => regions[key].At(folded) < 0) ?? regions.Keys[^1];
        return regions.Names.IsPair(region) ? PartNames.Side(region, point.X < 0 ? "L" : "R") : region;
    }
}
