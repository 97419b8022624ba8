using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>All that lies within a distance of some triangles.</summary>
public sealed class NearSurface : Shape
{
    private readonly SurfaceSearch search;
    private readonly float reach;
    private readonly float below;

    /// <param name="triangles">Their normals tell what lies below them.</param>
    /// <param name="reach">Millimetres.</param>
    /// <param name="below">So far below the triangles it ends, since a thin bone has another side.</param>
    public NearSurface(Surface triangles, float reach, float below = float.MaxValue)
    {
        (this.reach, this.below) = (reach, below);
        search = new SurfaceSearch([triangles]);
        Vector3[] corners = [.. triangles.Triangles.Select(corner => triangles.Points[corner])];
        (Vector3 low, Vector3 high) = (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        Centre = (low + high) / 2;
        Reach = ((high - low).Length() / 2) + reach;
    }

    public override float At(Vector3 point) => search.Nearest(point, 4 * reach) is { } nearest
        ? MathF.Max(Vector3.Distance(point, nearest.Place) - reach, Vector3.Dot(nearest.Place - point, nearest.Normal) - below)
        : 3 * reach;
}
