/*
 * Builds a tree of nodes that mirrors the skeleton below one scaled frame, and lists the joints
 * with a figure name in an Animator on the template's root. The constructor fills the node table,
 * which the indexer and the skinning method then read. Joint places pass through the body shape
 * and from millimetres to metres.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>The joints of one template.</summary>
public sealed class JointObjects
{
    private readonly Dictionary<Joint, TemplateNode> nodes = [];
    private readonly BodyShape shape;

    public JointObjects(Skeleton skeleton, TemplateNode root, BodyShape shape)
    {
        this.shape = shape;

        // Movements are made for the man; another figure is as much smaller as this object says.
        TemplateNode frame = root.Add(new TemplateNode
        {
            Name = Skeleton.Frame,
            Place = TemplateNode.Unmoved with { Scale = new Vector3(shape.Height) },
        });
        // Parents must come before their children in the skeleton's list, since each joint looks
        // up its parent's finished node.
        foreach (Joint joint in skeleton.Joints)
        {
            Vector3 above = joint.Parent is { } parent ? PlaceOf(parent) : Vector3.Zero;
            // The frame scales by the height, so offsets are divided by it first: at height 0.9,
            // 0.09 m is stored as 0.1.
            nodes[joint] = (joint.Parent is null ? frame : nodes[joint.Parent]).Add(new TemplateNode
            {
                Name = joint.Name,
                Place = TemplateNode.Unmoved with { Position = (PlaceOf(joint) - above) / shape.Height },
            });
        }

        root.Components.Add(new TemplateComponent("Animator")
        {
            Fields =
            {
                ["Bones"] = skeleton.Joints.Where(joint => joint.Figure.Length > 0).Select(joint => new TemplateComponent
                {
                    Fields = { ["Bone"] = joint.Figure, ["Object"] = nodes[joint] },
                }).ToArray(),
            },
        });
    }

    public TemplateNode this[Joint joint] => nodes[joint];

    /// <summary>Where a joint stands, in metres.</summary>
    public Vector3 PlaceOf(Joint joint) => shape.At(joint.Place) / 1000;

    /// <summary>Lets joints bend a part that stands directly below the template's root.</summary>
    public void Bend(TemplateNode part, Hanging hanging) => part.Skin = new TemplateSkin(
        [.. hanging.Joints.Select(joint => nodes[joint])],
        [.. hanging.Joints.Select(joint => Matrix4x4.CreateTranslation(part.Place.Position - PlaceOf(joint)) * Matrix4x4.CreateScale(1 / shape.Height))])
    {
        // The numbers index the joint list above, so nodes, matrices and numbers must share the
        // order of the hanging's joints.
        Surface = part.Mesh is null ? new Mesh { BoneNumbers = hanging.Numbers, BoneWeights = hanging.Shares } : null,
        Straightness = hanging.Straightness,
    };
}
