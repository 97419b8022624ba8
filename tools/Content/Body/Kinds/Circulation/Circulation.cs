/*
 * Builds two templates, one of the vessels with running pulses and arrows, one of the heart cut
 * into chambers with blood inside. Both gather their pulses in a BloodFlow, whose Finish must
 * follow the last Add, since it takes the curves gathered so far into the timeline. The
 * "FeiJingMai" row of the circulation table goes to the vessels and its other rows to the heart.
 * Courses are in millimetres and become metres when nodes are placed.
 */
using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// The moving blood: pulses that run along the vessels and through the heart, arrows that show the way, and the heart in its
/// four chambers, clear enough to see the blood inside.
/// </summary>
public sealed class Circulation : BodyContent
{
    private const string Vessels = "XingZhang_XueYe_ani";
    private const string Heart = "XYXHXinZang";

    /// <summary>Arrows are called by the choice in ChoiceConditions.tsv with which they come and go.</summary>
    private const string OfBody = "10001";
    private const string OfLungs = "10002";
    private const string Red = "#FF5A4E";
    private const string Blue = "#6F8CFF";
    /// <summary>
    /// In millimetres. It only serves to tell which end of a vessel is nearer the heart.
    /// </summary>
    private static readonly Vector3 heart = new(0, 1290, 30);

    /// <summary>Blood that rests in the heart while its flow is not shown.</summary>
    private static readonly string[] resting =
    [
        .. Enumerable.Range(3, 35).Concat(Enumerable.Range(40, 8)).Concat(Enumerable.Range(51, 4))
            .Select(number => "xy_xy_XunHuan_XueYe_xingzang_0" + number.ToString(CultureInfo.InvariantCulture)),
        "xy_XunHuan_XueYe_xingzang_03",
    ];

    /// <summary>What lies in the shape belongs to the chamber; later ones take from what is left.</summary>
    private static readonly (string Key, string Chinese, string English, string Colour, Func<Vector3, float> At)[] chambers =
    [
        ("YouXinFang", "右心房", "right atrium", "#7F93E8", point => 8 - point.X),
        ("ZuoXinFang", "左心房", "left atrium", "#F0857C", point => MathF.Max(point.Z - 22, 1282 - point.Y)),
        ("ZuoXinShi", "左心室", "left ventricle", "#E5554C", point => point.X + 36 + ((point.Z - 46) * 0.9f)),
        ("YouXinShi", "右心室", "right ventricle", "#5F77DD", _ => -1),
    ];

    public override string[] Tables => ["circulation", "tubes"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body) => [MakeVessels(body), MakeHeart(body)];

    private static BodyTemplate MakeVessels(BodyKit body)
    {
        var template = new BodyTemplate(Vessels);
        var flow = new BloodFlow(template, body);
        Surface[] arrows = [new(OfBody), new(OfLungs)];
        foreach (Table.Row row in body.Table("tubes").Rows)
        {
            string part = body.Parts.Names.First(row["key"]);
            // Only the first name of the key is asked for its system, so both sides of a pair
            // count as the same kind.
            if (body.Parts.Systems[part] is not ("artery" or "vein") || row["key"] == "MenJingMai")
            {
                continue;
            }

            bool isArtery = body.Parts.Systems[part] == "artery";
            bool isOfLungs = row["key"] == "FeiDongMai";
            Vector4[] course = PointLines.Read(row["branches"])[0];
            // Pulses run from the first point to the last, so an artery must start near the heart
            // and a vein far from it. If a course starts 300 mm away and ends 40 mm away, it is
            // turned round for an artery and kept for a vein.
            course = Vector3.Distance(course[0].Place(), heart) > Vector3.Distance(course[^1].Place(), heart) == isArtery ? [.. course.Reverse()] : course;
            // The table holds one side of a pair. Mirroring X keeps the order of the points, so
            // the direction found above holds for the left side too.
            foreach (bool isLeft in body.Parts.Names.IsPair(row["key"]) ? [false, true] : new[] { false })
            {
                Vector4[] own = isLeft ? [.. course.Select(point => point with { X = -point.X })] : course;
                // Blood in the arteries is red and in the veins blue, but the other way round for
                // the lungs: an artery that is also "FeiDongMai" gives true != true and so Blue.
                flow.Add(isOfLungs ? "XY_Fei" : "XY_Ti", own, isArtery != isOfLungs ? Red : Blue);
                arrows[isOfLungs ? 1 : 0].Join(FlowArrow.Make(own));
            }
        }

        // These vessels are not turned by their distance from the heart, so their branches must be
        // written in the direction of the blood. All branches get pulses, not just the first, and
        // the tube itself is added here too.
        foreach (Table.Row row in body.Table("circulation").Rows.Where(row => row["key"] == "FeiJingMai"))
        {
            Vector4[][] branches = PointLines.Read(row["branches"]);
            template.Add(body.Part(row["key"], Tubes.Make(row["key"], branches), body.Looks.Of("lungvein", "#D8544A", 0.6f)), row["chinese"], row["english"]);
            Array.ForEach(branches, branch => flow.Add("XY_Fei", branch, Red));
        }

        var all = new TemplateNode { Name = "daoju" };
        // All arrows of one circuit are a single surface, so that each of the two nodes shows or
        // hides its whole circuit at once. They hang below "daoju" without components.
        foreach (Surface some in arrows)
        {
            TemplateNode ways = PartNode.Make(some.Key, some, body.Looks.Of("way", "#F5A300", 0.1f), origin: Vector3.Zero);
            ways.Components.Clear();
            all.Add(ways);
        }

        template.Root.Add(all);
        flow.Finish();
        return template;
    }

    private static BodyTemplate MakeHeart(BodyKit body)
    {
        var template = new BodyTemplate(Heart);
        var flow = new BloodFlow(template, body);
        Surface rest = body.Surfaces["XinZang"];
        // A chamber takes the points where its function is below zero, and the next one cuts what
        // remains, so the order matters. At (20, 1290, 10) the first gives 8 - 20 = -12, the right
        // atrium. At (0, 1290, 10) it gives 8, and the second gives max(-12, -8) = -8, the left
        // atrium. The last is -1 everywhere and takes the remainder.
        foreach (var (key, chinese, english, colour, at) in chambers)
        {
            (Surface inside, rest) = SurfaceCut.Along(rest, at, key);
            PartLooks looks = body.Looks.Of("chamber_" + key, colour, 0.8f);
            // A copy is made clear, so the material that the looks came with keeps its full
            // colour. The highlight stays as it was.
            Material clear = looks.Normal.Copy();
            (clear.Name, clear.Colour, clear.RenderType) = ("clear_" + key, clear.Colour with { A = 0.5f }, "Transparent");
            clear.SetFloat("_Mode", 3);
            template.Add(body.Part(key, inside, looks with { Normal = clear }), chinese, english);
        }

        // The first two rows that remain count by their order: the first way is blue, the second
        // red. Fewer than two would throw below.
        Vector4[][] ways = [.. body.Table("circulation").Rows.Where(row => row["key"] != "FeiJingMai").Select(row => PointLines.Read(row["branches"])[0])];
        // The ways through the heart are short, so the pulses lie closer: 140 mm give 10 of them,
        // where the usual spacing would give one.
        flow.Add("XY_Xin", ways[0], Blue, 14);
        flow.Add("XY_Xin", ways[1], Red, 14);
        Surface drop = PlaceShapes.Ball("drop", 3.2f);
        // Even numbers lie on the blue way and odd ones on the red. With 48 names each way gets 24
        // drops, and i / 2 is the place along it.
        for (int i = 0; i < resting.Length; i++)
        {
            Vector4[] way = Curve.Through(ways[i % 2], resting.Length / 2);
            // Scatters the drops by up to 5 mm on each axis. It depends on the number alone, so
            // every build gives the same places.
            Vector3 beside = new Vector3(MathF.Sin(i * 2.4f), MathF.Cos(i * 1.7f), MathF.Sin(i * 3.1f)) * 5;
            TemplateNode node = PartNode.Make(resting[i], drop, body.Looks.Of("blood_" + (i % 2), i % 2 == 0 ? Blue : Red, 0.6f), origin: Vector3.Zero);
            node.Place = TemplateNode.Unmoved with { Position = (way[Math.Min(i / 2, way.Length - 1)].Place() + beside) / 1000 };
            node.Components.RemoveAll(component => component.Key == "MeshCollider");
            template.Add(node, "心腔血液", "blood in the heart");
        }

        flow.Finish();
        return template;
    }
}
