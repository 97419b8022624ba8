/*
 * Turns a motion clip into a still of the body, bent as at one chosen moment. Draw reads the
 * motion's template, has MovedPose move the surfaces of both figures, then hands ModelPictures two
 * lists: the parts to show and those that set the frame. The figures, the surfaces and the colour
 * table are read once and shared by all drawings. Has tells a caller beforehand whether a number
 * stands for a motion.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content;

/// <summary>Draws a motion at the moment when the body is farthest from rest, with the muscles at work in their colours.</summary>
public sealed class MotionPictures(string root, string target, Body body, Lazy<Dictionary<string, PartSurface>> surfaces)
{
    private const string Prefix = "Am_";
    private const float Share = 0.9f;
    private static readonly string[] figures = ["Am_guge", "Am_JR"];

    /// <summary>Of prime movers and those that help them, by the numbers of their groups.</summary>
    private static readonly Dictionary<string, Vector3> dyes = new() { ["4"] = new(1, 0.52f, 0.07f), ["5"] = new(0.96f, 0.72f, 0.18f) };

    private readonly HashSet<string> known =
        [.. Table.Read(Path.Combine(root, "content/body/motions.tsv")).Rows.Select(row => row["motion"])];

    private readonly Lazy<Table.Row[]> rows = new(() => Table.Read(Path.Combine(root, "content/rows/tables/kelto_anim_info.tsv")).Rows);
    /// <summary>
    /// Stays lazy because these templates may be read only after surfaces.Value, which Draw asks
    /// for first. MovedPose reads the nodes without changing them, so one copy serves every motion.
    /// </summary>
    private readonly Lazy<TemplateNode[]> bodies = new(() => [.. figures.Select(figure => Read(target, figure))]);

    public bool Has(string number) => known.Contains(number);

    public byte[] Draw(Table.Row noun, int degrees)
    {
        _ = surfaces.Value; // templates can be read from then on
        MotionClip motion = ClipOf(Read(target, noun["number"]));
        // ToDictionary throws if both figures yield a part of the same name, so a part may belong
        // to only one of them.
        Dictionary<string, PartSurface> moved = bodies.Value
            .SelectMany(figure => MovedPose.Of(figure, motion).Move(surfaces.Value, Prefix)).ToDictionary(part => part.Name, part => part.Surface);
        Dictionary<string, Vector3> colours = ColoursOf(noun["number"]);
        // Names lose the prefix so that they match the keys of moved. A part without a moved
        // surface drops out, and one named both with and without the prefix is drawn once.
        IEnumerable<PartSurface> Of(IEnumerable<BodyPart> parts) => parts
            .Select(part => part.Name.StartsWith(Prefix, StringComparison.Ordinal) ? part.Name[Prefix.Length..] : part.Name)
            .Distinct().Where(moved.ContainsKey)
            .Select(name => colours.TryGetValue(name, out Vector3 colour) ? moved[name] with { Colour = colour, Flesh = [] } : moved[name]);
        IEnumerable<PartSurface> working = colours.Keys.Where(moved.ContainsKey).Select(name => moved[name]);
        return ModelPictures.Draw([.. Of(body.Expand(noun["shown"]))], [.. Of(NounRows.Middle(body, noun)), .. working], degrees, Share);
    }

    private static TemplateNode Read(string target, string template) =>
        TemplateReader.Read(template, File.ReadAllBytes(Path.Combine(target, "templates", template + ".glb"))).Root;

    /// <summary>Every track of a motion's timeline moves any figure.</summary>
    private static MotionClip ClipOf(TemplateNode template)
    {
        TemplateComponent player = template.All().SelectMany(node => node.Components).First(component => component.Key == "TimelinePlayer");
        var timeline = (TemplateComponent)player.Fields["Timeline"]!;
        TemplateComponent clip = First(First(timeline, "Tracks"), "Clips");
        return (MotionClip)clip.Fields["Motion"]!;
    }

    private static TemplateComponent First(TemplateComponent of, string field) => ((List<object?>)of.Fields[field]!).OfType<TemplateComponent>().First();

    private Dictionary<string, Vector3> ColoursOf(string motion)
    {
        Dictionary<string, Vector3> colours = [];
        if (Array.Find(rows.Value, row => row["am_no"] == motion) is { } row)
        {
            // Groups pair up by position: ids "4,5" with models "(Am_a,Am_b):(Am_c)" give a and b
            // the first colour and c the second. Zip drops what has no partner, ids missing from
            // dyes add nothing, and a muscle listed twice keeps the later colour.
            foreach ((string dye, string muscles) in row["dye_menu_id_list"].Split(',').Zip(row["dye_menu_model_list"].Split(':')))
            {
                foreach (string muscle in muscles.Trim('(', ')').Split(',').Where(_ => dyes.ContainsKey(dye)))
                {
                    colours[muscle.Replace(Prefix, "")] = dyes[dye];
                }
            }
        }

        return colours;
    }
}
