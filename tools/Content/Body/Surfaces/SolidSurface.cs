using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The finished surface of a solid: bones, organs, eyes.</summary>
public static class SolidSurface
{
    /// <summary>Of the volume of a solid's largest piece; what is smaller was left over by a cut.</summary>
    private const float SmallestPiece = 0.05f;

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
        surface.Normals = [.. surface.Points.Select(point => Surface.Direction(near(point).Slope(point, 0.4f * cell)))];
        return surface;
    }
}
