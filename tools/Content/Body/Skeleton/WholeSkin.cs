using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>All skin in one piece, from which clothes are cut, and how each spot of it moves.</summary>
public sealed class WholeSkin
{
    private const float Reach = 14;
    private const float Opposite = -0.1f;

    /// <summary>Long triangles would break open in furrows where a joint bends them.</summary>
    private const float LongestSide = 9;

    private readonly Skeleton skeleton;
    private readonly Dictionary<Vector3, uint> colours = [];
    private readonly float[][] shares;
    private readonly NearPoints points;

    public WholeSkin(BodyKit body, BodyShape shape)
    {
        skeleton = body.Skeleton;
        Surface = new Surface("@PiFu");
        foreach (Surface own in body.SkinOf(shape).Where(part => !part.Key.StartsWith("PF_Eyes", StringComparison.Ordinal)))
        {
            Surface.Join(new Surface(own.Key) { Points = own.Points, Normals = own.Normals, Triangles = own.Triangles });
            for (int i = 0; i < own.Colours.Count; i++)
            {
                colours[own.Points[i]] = own.Colours[i];
            }
        }

        Surface.Sew();
        Surface = SmallTriangles.Of(Surface, LongestSide);
        Surface.Points = [.. Surface.Points.Select(Armpit.Raised)];
        shares = body.Flesh.Skin([.. Surface.Points], [.. Surface.Normals], [.. Surface.Triangles]);
        int[] used = [.. Surface.Triangles.Distinct()];
        points = new NearPoints([.. used.Select(i => (Surface.Points[i], i))]);
    }

    public Surface Surface { get; }

    /// <summary>The tint of a point, such as that of the lips.</summary>
    public uint ColourAt(Vector3 point) => colours.GetValueOrDefault(point, uint.MaxValue);

    /// <summary>How a point on or near the skin hangs on the joints.</summary>
    /// <param name="point">In millimetres.</param>
    /// <param name="normal">Skin that looks the other way belongs to another limb, as that of the arm beside the chest.</param>
    public float[] SharesAt(Vector3 point, Vector3 normal)
    {
        float[] sum = Sum(point, (_, number) => Vector3.Dot(Surface.Normals[number], normal) > Opposite);
        return Shares.Gathered(skeleton, WithoutCollarBone(sum.Any(share => share > 0) ? sum : Sum(point, null), point));
    }

    /// <summary>
    /// On the chest skin follows trunk, collar bone, shoulder blade and arm. A point can hang on four joints, two of them for the trunk, and where
    /// one falls away there would be a crease; so the collar bone, which turns between trunk and blade, hands its share to the one that is nearer.
    /// </summary>
    private float[] WithoutCollarBone(float[] shares, Vector3 point)
    {
        foreach (string side in (string[])["L", "R"])
        {
            (Joint collar, Joint blade) = (skeleton["JianDai_" + side], skeleton["JianJia_" + side]);
            float outward = Math.Clamp((point.X - collar.Place.X) / (blade.Place.X - collar.Place.X), 0, 1);
            float share = shares[collar.Number];
            shares[collar.Number] = 0;
            shares[collar.Parent!.Number] += share * (1 - outward);
            shares[blade.Number] += share * outward;
        }

        return shares;
    }

    private float[] Sum(Vector3 point, Func<Vector3, int, bool>? counts)
    {
        float[] sum = Shares.None(skeleton);
        points.Around(point, Reach, (number, distance, nearest) => Shares.Add(sum, shares[number], NearPoints.Nearness(distance, nearest, Reach)), counts);
        return sum;
    }
}
