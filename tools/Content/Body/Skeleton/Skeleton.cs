using System.Numerics;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>All joints of the body, from joints.tsv. Every template that moves has the same ones, so one movement moves them all.</summary>
public sealed partial class Skeleton
{
    /// <summary>The object above all joints of a template.</summary>
    public const string Frame = "GuJia";
    private readonly List<Joint> joints = [];
    private readonly Dictionary<string, Joint> byName;
    private readonly List<(Regex Bones, string Joint)> holders = [];

    public Skeleton(Table table)
    {
        foreach (Table.Row row in table.Rows)
        {
            holders.Add((new Regex(row["bones"]), row["key"]));
            foreach (string side in row["sides"].Length == 0 ? [""] : row["sides"].Select(letter => letter.ToString()))
            {
                joints.Add(Read(row, side));
            }
        }

        byName = joints.ToDictionary(joint => joint.Name);
        Trunk = [.. joints.Where(joint => joint.IsTrunk)];
    }

    public IReadOnlyList<Joint> Joints => joints;

    /// <summary>From the pelvis up to the skull.</summary>
    public IReadOnlyList<Joint> Trunk { get; }

    public Joint this[string name] => byName.TryGetValue(name, out Joint? joint) ? joint
        : throw new InvalidDataException($"joints.tsv has no joint '{name}'");

    /// <summary>The joint with which a bone or disc moves as a whole.</summary>
    public Joint Holding(string bone)
    {
        string joint = holders.First(row => row.Bones.IsMatch(bone)).Joint;
        return byName.TryGetValue(joint, out Joint? middle) ? middle : this[Sided(joint, SideOf(bone))];
    }

    /// <summary>The name of one side's joint; those of the middle have no side.</summary>
    public string Sided(string key, string side) => joints.Exists(joint => joint.Name == key) ? key : $"{key}_{side}";

    /// <summary>"L" or "R", empty for a part of the middle.</summary>
    public static string SideOf(string part) => Side().Match(part).Groups[1].Value;

    /// <summary>Adds an object for each joint, and names those that figures know.</summary>
    public JointObjects AddTo(TemplateNode root, BodyShape? shape = null) => new(this, root, shape ?? BodyShape.Man);

    /// <summary>
    /// The joints that lie on the way from one to another, each with what moves beyond it. The trunk counts as one, since flesh passes
    /// gradually along it.
    /// </summary>
    public static IEnumerable<(Joint Hinge, Joint Beyond)> Between(Joint from, Joint to)
    {
        Joint[] up = [.. Above(from)];
        Joint[] down = [.. Above(to)];
        return
        [
            .. up.TakeWhile(joint => !down.Contains(joint)).Select(joint => (joint, joint.Parent!)),
            .. down.TakeWhile(joint => !up.Contains(joint)).Reverse().Select(joint => (joint, joint)),
        ];
    }

    /// <summary>The joint and those above it up to the trunk, for which the pelvis stands.</summary>
    private static IEnumerable<Joint> Above(Joint joint)
    {
        Joint at = joint;
        for (; !at.IsTrunk; at = at.Parent!)
        {
            yield return at;
        }

        while (at.Parent is { } parent)
        {
            at = parent;
        }

        yield return at;
    }

    [GeneratedRegex("_([LR])(?=_|$)")]
    private static partial Regex Side();

    private Joint Read(Table.Row row, string side)
    {
        var place = new Vector3(PointLines.Numbers(row["place"]));
        string figure = row["figure"];
        string above = row["parent"];
        return new Joint(
            joints.Count,
            side.Length == 0 ? row["key"] : $"{row["key"]}_{side}",
            above.Length == 0 ? null : joints.Find(joint => joint.Name == above || joint.Name == $"{above}_{side}"),
            side == "L" ? place with { X = -place.X } : place,
            side,
            figure.Length == 0 || side.Length == 0 ? figure : (side == "L" ? "Left" : "Right") + figure);
    }
}
