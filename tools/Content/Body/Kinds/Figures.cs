using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>The body again as figures that move: bones hang on joints, everything else bends with them.</summary>
public sealed class Figures : BodyContent
{
    public override string[] Tables => ["templates", "joints", "hangs"];

    public override string[] OtherSources => Code;

    /// <summary>What decides how parts hang; movements may change without it.</summary>
    internal static string[] Code { get; } = [Flesh.Stamp, .. Flesh.Code];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        foreach (TemplateRow row in body.Templates.Where(row => row.Kind == "figure"))
        {
            var template = new BodyTemplate(row.Name);
            Fill(body, template, body.PartsOf(row), row.Prefix);
            yield return template;
        }
    }

    /// <summary>Metres by which each layer of flesh gives way to the one above it, where they bend into each other.</summary>
    private const float BehindLayer = 0.002f;
    private const float BehindFlesh = 0.006f;

    /// <summary>Bones over which the trunk's sheets of muscle glide. Others lie near the skin, and nothing beneath their muscles moves much.</summary>
    private static readonly string[] covered = ["LeiGu_", "JianJiaGu", "XiongZhui", "YaoZhui", "DiGu"];
    private static readonly string[] gliding = ["BeiJi", "XiongJi", "JianJi"];

    /// <summary>Gives a template joints and parts of the body that hang on them.</summary>
    internal static JointObjects Fill(BodyKit body, BodyTemplate template, IEnumerable<string> names, string prefix)
    {
        JointObjects joints = body.Skeleton.AddTo(template.Root);
        (string Part, TemplateNode Node)[] parts = [.. names.Select(part => (part, IsEye(part) ? body.Part(part, prefix) : body.Copy(part, prefix)))];
        parts.AsParallel().Where(item => !IsWhole(body, item.Part)).ForAll(item =>
        {
            TemplateNode source = body.Part(item.Part);
            joints.Bend(item.Node, body.Flesh.Of(item.Part, source.Mesh!, source.Place.Position));
        });
        foreach ((string part, TemplateNode node) in parts)
        {
            node.Behind = gliding.Contains(body.Parts.Groups[part]) ? (body.Parts.Layers[part] - 1) * BehindLayer
                : Array.Exists(covered, bone => part.StartsWith(bone, StringComparison.Ordinal)) ? BehindFlesh : 0;
            template.AddCopy(node, body.Parts[part]);
            if (IsWhole(body, part))
            {
                Joint joint = body.Skeleton.Holding(part);
                template.Hang(node, joints[joint], joints.PlaceOf(joint));
            }
        }

        return joints;
    }

    private static bool IsWhole(BodyKit body, string part) =>
        IsEye(part) || (body.Parts.Systems[part] == "bone" && !Flesh.IsCartilage(part));

    /// <summary>Has a surface of its own here: for two eyes alone the template of all organs would be read.</summary>
    private static bool IsEye(string part) => part.StartsWith("YanQiu", StringComparison.Ordinal);
}
