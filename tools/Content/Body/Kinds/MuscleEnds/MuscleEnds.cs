using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Where muscles begin and end on the bones: a pick mesh and a frame for each end, and one mask a muscle, red where it
/// begins and blue where it ends.
/// </summary>
public sealed class MuscleEnds : BodyContent
{
    private static readonly EndKind[] ends =
    [
        new(0, "Q_", "#E5352B", "起点", "origin of the"), new(1, "H_", "#1769E0", "止点", "insertion of the"),
    ];

    public override string[] Tables => ["muscles", "muscle-ends"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        string[] muscles = [.. body.System("muscle").Select(muscle => muscle.Key)];
        Dictionary<(string Muscle, EndKind End), Area> areas = Find(body, muscles);
        var template = new BodyTemplate("JiRouQiZhiDian");
        foreach ((string muscle, EndKind end) in muscles.SelectMany(muscle => ends.Select(end => (muscle, end))).Where(areas.ContainsKey))
        {
            Area area = areas[(muscle, end)];
            string chinese = body.Parts[muscle]["chinese"] + end.Chinese;
            string english = $"{end.English} {body.Parts[muscle]["english"]}";
            PartLooks looks = body.Looks.Of("end_" + end.Prefix, end.Colour, 0.2f);
            string name = end.Prefix + muscle;
            TemplateNode spot = template.AddArea(body.Part(name, area.PickMesh(name), looks), chinese, english, area, MaskOf(muscle));
            spot.Tag = "ALL_START_STOP";
            TemplateNode frame = body.Part("KuangXian_" + name, area.Frame(name), body.Looks.Of("frame", "#F5B82E", 0.2f));
            frame.Components.RemoveAll(component => component.Key == "MeshCollider"); // a tap goes to the spot inside
            template.AddArea(frame, "", "", area, MaskOf(muscle));
        }

        Parallel.ForEach(muscles.Where(muscle => MaskOf(muscle) == "QZD_" + muscle), () => new Mask(body.Bones), (muscle, _, mask) =>
        {
            mask.Clear();
            foreach (EndKind end in ends.Where(end => areas.ContainsKey((muscle, end))))
            {
                mask.Paint(areas[(muscle, end)], Colour.Parse(end.Colour));
            }

            template.AddMask("QZD_" + muscle, mask);
            return mask;
        }, _ => { });
        yield return template;

        // The left half has the texture places of the right one, so its masks serve both, unless a bone of the middle is painted.
        string MaskOf(string muscle) => "QZD_" + (ends.Any(end => areas.TryGetValue((muscle, end), out Area? area)
            && area.Parts.Exists(part => PartNames.OtherSide(part.Key) == part.Key)) || !PartNames.IsLeft(muscle) ? muscle : PartNames.OtherSide(muscle));
    }

    private static Dictionary<(string, EndKind), Area> Find(BodyKit body, string[] muscles)
    {
        var finder = new EndFinder(body);
        (string Muscle, EndKind End)[] pairs = [.. muscles.SelectMany(muscle => ends.Select(end => (muscle, end)))];
        Area?[] found = [.. pairs.AsParallel().AsOrdered().Select(pair => finder.Find(pair.Muscle, pair.End.Number))];
        finder.FailIfWrong();
        return pairs.Zip(found).Where(pair => pair.Second is not null).ToDictionary(pair => pair.First, pair => pair.Second!);
    }

    private sealed record EndKind(int Number, string Prefix, string Colour, string Chinese, string English);
}
