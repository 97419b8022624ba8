using System.Numerics;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Joints that bend parts, from joints.tsv. A joint takes over what lies beyond its plane, softly; bones move as a whole
/// with the first joint whose pattern fits.
/// </summary>
public sealed class Rig
{
    /// <summary>The object above all joints of a template.</summary>
    public const string Frame = "GuJia";
    private readonly Joint[] joints;

    public Rig(BodyKit body, string name) => joints =
    [
        .. body.Table("joints").Rows.Where(row => row["rig"] == name).Select(row => new Joint(
            row["key"], row["parent"], Vector(row["place"]), Vector(row["way"]), PointLines.Number(row["soft"]), new Regex(row["bones"]))),
    ];

    public static Vector3 Vector(string text) => new(PointLines.Numbers(text));

    /// <summary>The way from a template's root to a joint.</summary>
    public string PathTo(string joint, string side) =>
        (joint.Length == 0 ? Frame : PathTo(joints.First(known => known.Key == joint).Parent, side) + $"/{joint}_{side}");

    /// <summary>Adds the joints of both sides and lets them bend the parts that are there.</summary>
    /// <param name="root">The template.</param>
    /// <param name="boneOf">The plain name of a part that is a bone, none for others.</param>
    public void AddTo(TemplateNode root, Func<TemplateNode, string?> boneOf)
    {
        TemplateNode[] parts = [.. root.Children];
        TemplateNode frame = root.Add(new TemplateNode { Name = Frame });
        Dictionary<string, TemplateNode[]> sides = ((string[])["L", "R"]).ToDictionary(side => side, side => AddJoints(frame, side));
        Parallel.ForEach(parts, part =>
        {
            string side = part.Place.Position.X < 0 ? "L" : "R";
            Vector3[] places = [.. joints.Select(joint => Sided(joint.Place, side) / 1000)];
            part.Skin = new TemplateSkin(
                sides[side], [.. places.Select(place => Matrix4x4.CreateTranslation(part.Place.Position - place))]);
            Weigh(part.Mesh!, part.Place.Position, boneOf(part));
        });
    }

    private static Vector3 Sided(Vector3 point, string side) => side == "L" ? point with { X = -point.X } : point;

    private TemplateNode[] AddJoints(TemplateNode frame, string side)
    {
        var nodes = new Dictionary<string, TemplateNode>();
        foreach (Joint joint in joints)
        {
            Vector3 above = joint.Parent.Length > 0 ? joints.First(known => known.Key == joint.Parent).Place : Vector3.Zero;
            nodes[joint.Key] = (joint.Parent.Length > 0 ? nodes[joint.Parent] : frame).Add(new TemplateNode
            {
                Name = $"{joint.Key}_{side}",
                Place = TemplateNode.Unmoved with { Position = Sided(joint.Place - above, side) / 1000 },
            });
        }

        return [.. joints.Select(joint => nodes[joint.Key])];
    }

    private void Weigh(Mesh mesh, Vector3 centre, string? bone)
    {
        int[] numbers = [.. Enumerable.Range(0, 4).Select(i => i < joints.Length ? i : 0)];
        mesh.BoneNumbers = [.. mesh.Positions.SelectMany(_ => numbers)];
        if (bone is not null)
        {
            var whole = default(Vector4);
            whole[Array.FindIndex(joints, joint => joint.Bones.IsMatch(bone))] = 1;
            mesh.BoneWeights = [.. mesh.Positions.Select(_ => whole)];
            return;
        }

        mesh.BoneWeights = [.. mesh.Positions.Select(point => WeightsAt(Sided((point + centre) * 1000, centre.X < 0 ? "L" : "R")))];
    }

    private Vector4 WeightsAt(Vector3 point)
    {
        var weights = new Vector4(1, 0, 0, 0);
        for (int i = 1; i < joints.Length; i++)
        {
            float beyond = Vector3.Dot(point - joints[i].Place, Vector3.Normalize(joints[i].Way));
            float share = Math.Clamp(0.5f + (beyond / (2 * joints[i].Soft)), 0, 1);
            share = share * share * (3 - (2 * share));
            int parent = Array.FindIndex(joints, joint => joint.Key == joints[i].Parent);
            weights[i] = weights[parent] * share;
            weights[parent] *= 1 - share;
        }

        return weights;
    }

    private sealed record Joint(string Key, string Parent, Vector3 Place, Vector3 Way, float Soft, Regex Bones);
}
