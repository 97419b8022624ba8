using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Templates that hold a timeline, whose tracks move the figures that are bound to them, and an arrow that shows the way.
/// Where people in clothes take part, each figure has an arrow of its own.
/// </summary>
public sealed class Motions : BodyContent
{
    /// <summary>The program puts muscles with this prefix in the place of those of the figure.</summary>
    private const string MusclePrefix = "jirou_rig_";

    /// <summary>They take part in every movement; motions.tsv may name further ones.</summary>
    private static readonly string[] figures = ["Am_guge", "Am_JR"];

    /// <summary>What is shown together with a figure ends in this.</summary>
    private static readonly (string Figure, string Ending)[] companions = [("man", "_QX"), ("woman", "_NV"), ("", "_gugeQx")];

    /// <summary>For the masks that a clip doesn't use.</summary>
    private static readonly Texture black = new(1, 1, [0, 0, 0, 255]);

    public override string[] Tables => ["motions", "joints", "directions", "hangs", "masks"];

    public override string[] OtherSources => ["tools/Content/Body/Skeleton", "tools/Content/Body/Kinds/Figures.cs", "tools/Content/Body/Kinds/Dressed.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        foreach (Movement movement in body.Movements)
        {
            var template = new BodyTemplate(movement.Name);
            MotionClip clip = movement.Clip();
            string[] own = movement.Muscles.Length > 0 ? [movement.Name] : [];
            AddMuscles(body, template, movement);
            template.Root.Components.Add(new TemplateComponent("TimelinePlayer")
            {
                Fields =
                {
                    ["Timeline"] = new TemplateComponent("Timeline")
                    {
                        Fields =
                        {
                            ["Name"] = movement.Name,
                            ["Tracks"] = figures.Concat(movement.Figures).Concat(own).Select(figure => Track(body, figure, clip)).ToArray(),
                        },
                    },
                },
            });
            template.Root.Add(MotionArrow.Make(body, movement));
            AddCompanions(body, template, movement);
            yield return template;
        }
    }

    /// <summary>Moves a figure, and shows on its skin the muscles at work.</summary>
    internal static TemplateComponent Track(BodyKit body, string figure, MotionClip clip)
    {
        var use = new TemplateComponent("MotionUse") { Fields = { ["Duration"] = clip.Length, ["Motion"] = clip } };
        return new TemplateComponent("TimelineTrack")
        {
            Fields = { ["Name"] = figure, ["Clips"] = MaskClip(body, clip, figure) is { } masks ? new[] { use, masks } : [use] },
        };
    }

    /// <summary>Lets the muscles at work appear on skin and clothes; none where the figure has no mask for the movement.</summary>
    private static TemplateComponent? MaskClip(BodyKit body, MotionClip movement, string figure)
    {
        string file = Path.Combine(body.Root, $"artifacts/content/BZJG/{movement.Name}_{figure}.png");
        if (!File.Exists(file))
        {
            return null;
        }

        Texture[] mask = [Texture.FromPicture(File.ReadAllBytes(file))!];
        var clip = new TemplateComponent("ShowMuscleOrArrowClipAsset")
        {
            Fields =
            {
                ["Start"] = 0.3, ["Duration"] = movement.Length - 0.6, ["guodushichang"] = 0.6f, ["isMan"] = figure == "man", ["BlackMask"] = black,
            },
        };
        foreach (string part in figure == "man"
            ? (string[])["maskTex", "maskTexTou", "maskTexKuzi", "maskTexYiFu"]
            : ["WomanMaskTex", "WomanMaskTexTou", "WomanMaskTexKuzi", "WomanMaskTexYiFu"])
        {
            clip.Fields[part] = mask;
        }

        return clip;
    }

    private static void AddMuscles(BodyKit body, BodyTemplate template, Movement movement)
    {
        if (movement.Muscles.Length > 0)
        {
            IEnumerable<string> muscles = body.System("muscle").Select(muscle => muscle.Key)
                .Where(key => movement.Muscles.Any(name => BodyKit.IsSideOf(key, name)));
            Figures.Fill(body, template, muscles, MusclePrefix);
        }
    }

    private static void AddCompanions(BodyKit body, BodyTemplate template, Movement movement)
    {
        if (!movement.Figures.Contains("man"))
        {
            return;
        }

        foreach ((string figure, string ending) in companions.Where(item => item.Figure.Length == 0 || movement.Figures.Contains(item.Figure)))
        {
            float height = figure == "woman" ? BodyShape.Woman.Height : 1;
            TemplateNode group = template.Root.Add(new TemplateNode
            {
                Name = movement.Name + ending,
                IsOn = false,
                Place = TemplateNode.Unmoved with { Scale = new Vector3(height) },
            });
            TemplateNode arrow = MotionArrow.Make(body, movement);
            arrow.IsOn = true;
            group.Add(arrow);
        }
    }
}
