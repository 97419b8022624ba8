/*
 * Poses a figure at the key time when its joints are turned the most, and carries surfaces along
 * from rest to that pose. The constructor picks the time, then walks the tree once and stores two
 * matrices for each node, which Move reads later. Products of matrices act from left to right, so
 * a node's own matrix stands before its parent's.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content;

/// <summary>Where the objects of a figure stand at rest and at one moment of a motion.</summary>
public sealed class MovedPose
{
    private readonly ILookup<string, MotionCurve> curves;
    private readonly float time;
    private readonly Dictionary<TemplateNode, (Matrix4x4 Before, Matrix4x4 Now)> places = [];

    private MovedPose(TemplateNode figure, MotionClip motion)
    {
        curves = motion.Curves.ToLookup(curve => curve.Path);
        time = Farthest(motion);
        Place(figure, "", Matrix4x4.Identity, Matrix4x4.Identity);
    }

    /// <summary>The figure when its joints are turned the most.</summary>
    public static MovedPose Of(TemplateNode figure, MotionClip motion) => new(figure, motion);

    /// <summary>The surfaces of the figure's parts, under the names of the body's own.</summary>
    public IEnumerable<(string Name, PartSurface Surface)> Move(Dictionary<string, PartSurface> surfaces, string prefix)
    {
        foreach (TemplateNode node in places.Keys.Where(node => node.Name.StartsWith(prefix, StringComparison.Ordinal)))
        {
            string name = node.Name[prefix.Length..];
            if (surfaces.TryGetValue(name, out PartSurface? surface))
            {
                yield return (name, Move(node, surface));
            }
        }
    }

    private static float Farthest(MotionClip motion)
    {
        MotionCurve[] turns = [.. motion.Curves.Where(curve => curve.Part == MotionPart.Rotation && curve.Times.Length > 1)];
        // For a unit quaternion Acos(|W|) is half the angle of the turn: 90 degrees have W 0.707
        // and give 0.785. Abs treats q and -q as the same turn, and Min keeps a W slightly above 1
        // from giving NaN. MaxBy takes the first of equal sums, hence the earliest time, and
        // throws when no rotation curve has two keys.
        return turns.SelectMany(turn => turn.Times).Distinct().Order()
            .MaxBy(time => turns.Sum(turn => MathF.Round(MathF.Acos(MathF.Min(1, MathF.Abs(At(turn, time).W))), 3)));
    }

    /// <summary>
    /// Holds the last key at or before the time, without blending: with keys at 0, 0.5 and 1, time
    /// 0.7 takes the second. Before the first key the index is -1 and is raised to 0.
    /// </summary>
    private static Vector4 At(MotionCurve curve, float time) => curve.Values[Math.Max(0, Array.FindLastIndex(curve.Times, key => key <= time))];

    private static Matrix4x4 Matrix(PlaceValues place) =>
        Matrix4x4.CreateScale(place.Scale) * Matrix4x4.CreateFromQuaternion(place.Rotation) * Matrix4x4.CreateTranslation(place.Position);

    private static Matrix4x4 Back(Matrix4x4 way) => Matrix4x4.Invert(way, out Matrix4x4 back) ? back : Matrix4x4.Identity;

    /// <summary>
    /// Paths leave out the root's name: the root is "", its child "a", the next "a/b". A curve
    /// replaces the rest value instead of adding to it, and what no curve names stays at rest.
    /// </summary>
    private void Place(TemplateNode node, string path, Matrix4x4 restAbove, Matrix4x4 nowAbove)
    {
        PlaceValues now = node.Place;
        foreach (MotionCurve curve in curves[path])
        {
            Vector4 value = At(curve, time);
            var vector = new Vector3(value.X, value.Y, value.Z);
            now = curve.Part switch
            {
                MotionPart.Rotation => now with { Rotation = new Quaternion(vector, value.W) },
                MotionPart.Position => now with { Position = vector },
                _ => now with { Scale = vector },
            };
        }

        (Matrix4x4 Before, Matrix4x4 Now) place = (Matrix(node.Place) * restAbove, Matrix(now) * nowAbove);
        places[node] = place;
        foreach (TemplateNode child in node.Children)
        {
            Place(child, path.Length == 0 ? child.Name : $"{path}/{child.Name}", place.Before, place.Now);
        }
    }

    /// <summary>Bones go with their joint as a whole, the rest bends between several.</summary>
    private PartSurface Move(TemplateNode node, PartSurface surface)
    {
        Matrix4x4 toNode = Back(places[node].Before);
        if (node.Skin is not { } skin || (skin.Surface ?? node.Mesh) is not { } weights)
        {
            return Moved(surface, _ => toNode * places[node].Now);
        }

        // Read from the left: from the resting figure into the node, from there into the bone,
        // then out to where the bone stands now. Each bone must be a node of this figure, or the
        // lookup in places throws.
        Matrix4x4[] moves = [.. skin.Bones.Select((bone, i) => toNode * skin.ToBones[i] * places[bone].Now)];
        return Moved(surface, corner =>
        {
            Vector4 shares = weights.BoneWeights[corner];
            Matrix4x4 move = default;
            // Shares of 0.75 and 0.25 blend two bones' matrices in that measure. Reading ends at
            // the first share that isn't above zero, so the used ones must stand first. Corner 2
            // has its bone numbers at 8 to 11.
            for (int i = 0; i < 4 && shares[i] > 0; i++)
            {
                move += moves[weights.BoneNumbers[(corner * 4) + i]] * shares[i];
            }

            return move;
        });
    }

    private static PartSurface Moved(PartSurface surface, Func<int, Matrix4x4> moveOf) => surface with
    {
        Points = [.. surface.Points.Select((point, i) => Vector3.Transform(point, moveOf(i)))],
        Normals = [.. surface.Normals.Select((normal, i) => Vector3.TransformNormal(normal, moveOf(i)))],
    };
}
