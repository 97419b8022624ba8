using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>All that lies within a distance of some triangles.</summary>
public sealed class NearSurface : Shape
{
    private readonly SurfaceSearch search;
    private readonly float reach;

    public NearSurface(Surface triangles, float reach)
    {
        this.reach = reach;
        search = new SurfaceSearch([triangles]);
        Vector3[] corners = [.. triangles.Triangles.Select(corner => triangles.Points[corner])];
        (Vector3 low, Vector3 high) = (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        Centre = (low + high) / 2;
        Reach = ((high - low).Length() / 2) + reach;
    }

    public override float At(Vector3 point) =>
        (search.Nearest(point, 4 * reach) is { } nearest ? Vector3.Distance(point, nearest.Place) : 4 * reach) - reach;
}
