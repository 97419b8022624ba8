using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Templates that hold a timeline, whose tracks move the figures that are bound to them, and an arrow that shows the way.</summary>
public sealed class Motions : BodyContent
{
    /// <summary>They take part in every movement; motions.tsv may name further ones.</summary>
    private static readonly string[] figures = ["Am_guge", "Am_JR"];

    public override string[] Tables => ["motions", "joints", "directions"];

    public override string[] OtherSources => ["tools/Content/Body/Skeleton"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        foreach (Movement movement in body.Movements)
        {
            var template = new BodyTemplate(movement.Name);
            MotionClip clip = movement.Clip();
            template.Root.Components.Add(new TemplateComponent("TimelinePlayer")
            {
                Fields =
                {
                    ["Timeline"] = new TemplateComponent("Timeline")
                    {
                        Fields = { ["Name"] = movement.Name, ["Tracks"] = figures.Concat(movement.Figures).Select(figure => Track(figure, clip)).ToArray() },
                    },
                },
            });
            template.Root.Add(MotionArrow.Make(body, movement));
            yield return template;
        }
    }

    private static TemplateComponent Track(string figure, MotionClip clip)
    {
        var use = new TemplateComponent("MotionUse") { Fields = { ["Duration"] = clip.Length, ["Motion"] = clip } };
        return new TemplateComponent("TimelineTrack") { Fields = { ["Name"] = figure, ["Clips"] = new[] { use } } };
    }
}
