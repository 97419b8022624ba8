using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>All skin in one piece, from which clothes are cut, and how each spot of it moves.</summary>
public sealed class WholeSkin
{
    private const float Reach = 7;
    private readonly Dictionary<Vector3, uint> colours = [];
    private readonly float[][] shares;
    private readonly NearPoints points;

    public WholeSkin(BodyKit body)
    {
        Surface = new Surface("@PiFu");
        foreach (string part in body.Parts.Parts.Where(row => row["system"] == "skin" && !IsApart(row["key"])).Select(row => row["key"]))
        {
            Surface own = body.Surfaces[part];
            Surface.Join(new Surface(part) { Points = own.Points, Normals = own.Normals, Triangles = own.Triangles });
            for (int i = 0; i < own.Colours.Count; i++)
            {
                colours[own.Points[i]] = own.Colours[i];
            }
        }

        Surface.Sew();
        shares = body.Flesh.Skin([.. Surface.Points], [.. Surface.Normals], [.. Surface.Triangles]);
        int[] used = [.. Surface.Triangles.Distinct()];
        points = new NearPoints([.. used.Select(i => (Surface.Points[i], i))]);
    }

    public Surface Surface { get; }

    /// <summary>The tint of a point, such as that of the lips.</summary>
    public uint ColourAt(Vector3 point) => colours.GetValueOrDefault(point, uint.MaxValue);

    /// <summary>How a point on or near the skin hangs on the joints.</summary>
    public float[] SharesAt(Vector3 point)
    {
        float[] sum = new float[shares[0].Length];
        points.Around(point, Reach, (number, distance, nearest) =>
        {
            float near = 1.001f - ((distance - nearest) / Reach);
            Modelling.Shares.Add(sum, shares[number], near * near);
        });
        return sum;
    }

    private static bool IsApart(string part) => part.StartsWith("PF_Eyes", StringComparison.Ordinal) || part.StartsWith("PF_PEWA", StringComparison.Ordinal);
}
