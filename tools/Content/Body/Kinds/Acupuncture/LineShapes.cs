using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>How lines on the skin look: thin, or thick on a white band.</summary>
public static class LineShapes
{
    private const float ThinRadius = 1.5f;
    private const float ThickRadius = 2.5f;
    private const float EdgeRadius = 3.6f;

    /// <summary>The band lies so deep that only its edges show beside the thick line.</summary>
    private const float EdgeDepth = 1.6f;

    public static Material Plain { get; } = Look("JL", "#0094E5");

    public static Material Chosen { get; } = Look("JL_Cu", "#0070B4");

    public static Material White { get; } = Look("JL_Bian", "#FFFFFF");

    public static Surface Thin(string key, SurfacePoint[][] courses) => Make(key, courses, ThinRadius, 0);

    public static Surface Thick(string key, SurfacePoint[][] courses) => Make(key, courses, ThickRadius, 0);

    public static Surface Edge(string key, SurfacePoint[][] courses) => Make(key, courses, EdgeRadius, EdgeDepth);

    public static Surface Make(string key, SurfacePoint[][] courses, float radius, float depth)
    {
        var all = new Surface(key);
        foreach (SurfacePoint[] course in courses)
        {
            all.Join(PlaceShapes.Line(key, [.. course.Select(point => point with { Place = point.Place - (point.Normal * depth) })], radius));
        }

        return all;
    }

    /// <summary>A course on the right side of the table, on one or both sides of the body.</summary>
    public static SurfacePoint[][] OnBothSides(BodyPlaces skin, string line, bool isMiddle, float step) =>
    [
        .. from course in PointLines.Read(line)
           from side in isMiddle ? [1] : new[] { -1, 1 }
           select skin.Line([.. course.Select(point => point.Place() * new Vector3(side, 1, 1))], step),
    ];

    private static Material Look(string name, string colour)
    {
        var look = new Material("Kelto/Line") { Name = name, Colour = Colour.Parse(colour) };
        look.SetFloat("_Mode", 0);
        return look;
    }
}
