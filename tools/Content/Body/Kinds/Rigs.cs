/*
 * Builds a template for each row of kind layers, clips or pose. Figures.Fill first sets up the
 * figure and returns its joints; then one of the Add methods, chosen by the kind, gives the root
 * what moves it: animator layers, a clip player, or a receiver with the components that follow it.
 */
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Figures that somebody else moves than a timeline: by layers of their animator (layers.tsv), by movements of their own, or by
/// the recorded pose of a person.
/// </summary>
public sealed class Rigs : BodyContent
{
    /// <summary>What the captured figure does.</summary>
    private const string Captured = "YDDH0001";

    public override string[] Tables => ["templates", "joints", "hangs", "directions", "layers", "motions"];

    public override string[] OtherSources => ["tools/Content/Body/Skeleton", "tools/Content/Body/Kinds/Figures.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        // The default branch below stands for "pose" alone because of this filter. A kind added
        // here without a case of its own would be built as a follower.
        foreach (TemplateRow row in body.Templates.Where(row => row.Kind is "layers" or "clips" or "pose"))
        {
            var template = new BodyTemplate(row.Name);
            JointObjects joints = Figures.Fill(body, template, body.PartsOf(row), row.Prefix);
            switch (row.Kind)
            {
                case "layers":
                    AddLayers(body, template);
                    break;
                case "clips":
                    AddClips(body, template);
                    break;
                default:
                    AddFollower(body, template, joints);
                    break;
            }

            yield return template;
        }
    }

    /// <summary>The first layer is the pose at rest.</summary>
    private static void AddLayers(BodyKit body, BodyTemplate template)
    {
        // The root must have its Animator before this runs, so Figures.Fill comes first. Layers
        // keep the order of the table: with two rows for a template, rest is 0 and the rows are 1
        // and 2. A row whose joint and direction match no known direction stops the build, as
        // First throws.
        Direction[] directions = body.Directions;
        template.Root.Components.Find(component => component.Key == "Animator")!.Fields["Layers"] = body.Table("layers").Rows
            .Where(row => row["template"] == template.Name)
            .Select(row => PoseClip.Layer(
                body.Skeleton, directions.First(known => known.Is(row["joint"], row["direction"])), row["side"], row.Number("value")))
            .Prepend(new TemplateComponent("AnimatorLayer") { Fields = { ["Name"] = "rest" } }).ToArray();
    }

    /// <summary>
    /// First throws if no movement bears the captured name, so a renamed movement shows up here and
    /// not as a figure that stands still.
    /// </summary>
    private static void AddClips(BodyKit body, BodyTemplate template) => template.Root.Components.Add(new TemplateComponent("ClipPlayer")
    {
        Fields = { ["Clips"] = new[] { body.Movements.First(movement => movement.Name == Captured).Clip() }, ["PlaysOnStart"] = true },
    });

    private static void AddFollower(BodyKit body, BodyTemplate template, JointObjects joints)
    {
        Joint head = body.Skeleton["TouLu"];
        // A child of the head joint, so it goes along with the head.
        TemplateNode nose = joints[head].Add(new TemplateNode
        {
            Name = "Nose",
            Place = TemplateNode.Unmoved with { Position = new System.Numerics.Vector3(0, 0.02f, 0.11f) },
        });
        // ModelAvator has to refer to the very driver and receiver that sit on the root, so both
        // are made once and kept in variables.
        var driver = new TemplateComponent("VNectModel") { Fields = { ["ModelObject"] = template.Root, ["Nose"] = nose } };
        var receiver = new TemplateComponent("UDPReceive");
        template.Root.Components.Add(receiver);
        template.Root.Components.Add(driver);
        template.Root.Components.Add(new TemplateComponent("ModelAvator")
        {
            Fields = { ["VNectModel"] = driver, ["udpReceive"] = receiver, ["UseLowPassFilter"] = true, ["LowPassParam"] = 0.1f },
        });
    }
}
