using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The finished surface of a solid: bones, organs, eyes.</summary>
public static class SolidSurface
{
    /// <summary>Of the volume of a solid's largest piece; what is smaller was left over by a cut.</summary>
    private const float SmallestPiece = 0.05f;

    /// <summary>Cosines between which a point's own slope gives way to the triangles around it.</summary>
    private const float Alike = 0.985f;
    private const float Unlike = 0.94f;

    /// <param name="key">The part or pair.</param>
    /// <param name="solid">Its shape.</param>
    /// <param name="cell">Millimetres of a mesh cell.</param>
    /// <param name="tolerance">How far the surface may leave the shape to save triangles.</param>
    public static Surface Make(string key, Solid solid, float cell, float tolerance)
    {
        var surface = new Surface(key);
        Func<Vector3, Shape> near = SurfaceNet.Wrap(solid, solid.Low, solid.High, cell, surface);
        surface.DropCrumbs(SmallestPiece);
        Simplifier.Run(surface, tolerance);
        surface.FindNormals();
        surface.Normals = [.. surface.Points.Zip(surface.Normals, (point, wide) => Mixed(Surface.Direction(near(point).Slope(point, 0.4f * cell)), wide))];
        return surface;
    }

    /// <summary>
    /// On the brink of a furrow the slope would darken the large triangles beside it too, far beyond the furrow; there they count as much
    /// as they are wide.
    /// </summary>
    private static Vector3 Mixed(Vector3 slope, Vector3 wide) =>
        Surface.Direction(Vector3.Lerp(wide, slope, Math.Clamp((Vector3.Dot(slope, wide) - Unlike) / (Alike - Unlike), 0, 1)));
}
