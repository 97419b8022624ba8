/*
 * Builds the acupuncture scene templates one by one as the caller asks for them. Make sets up the
 * man's skin, the needle ways and the point surroundings once and hands them to methods that build
 * one template each. Points are read from tables, placed on the skin or the large ear, then given
 * both to an AcuTemplate, whose Finish comes last to list what was added, and to the shared
 * surroundings. Templates of lines or organs alone use BodyTemplate directly.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>All that acupuncture scenes put on the body: acupoints with needles and names, meridians, measures and landmarks, and a large ear.</summary>
public sealed class Acupuncture : BodyContent
{
    private const float LineStep = 6;

    /// <summary>The ear stands alone, so many times as large as life.</summary>
    private const float EarSize = 10;

    public override string[] Tables =>
        ["acupoints", "meridians", "places", "measures", "dong-points", "train-points", "ear-points", "ear", "acu-lines"];

    public override string[] OtherSources => ["tools/Content/Rows/AcupointRows.cs", "tools/Content/Needling.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        BodyPlaces skin = body.PlacesOn("skin", BodyShape.Man);
        var lines = new PartLines(body, skin);
        var needles = new NeedleWays(body);
        var surroundings = new PointSurroundings(body, needles);
        yield return Meridians(body, skin, needles, surroundings);
        yield return Points(body, "DongShiQiXue", "dong-points", skin, needles, surroundings);
        yield return Trains(body, skin, lines, surroundings);
        yield return Ear(body, EarShape.Make("ErKuo", body.Table("ear")), surroundings);
        foreach (string name in new[] { "JingLuoXiTong", "NeiXingXian" })
        {
            var template = new BodyTemplate(name);
            lines.AddTo(template);
            yield return template;
        }

        yield return Organs(body);
        // In an iterator this runs only when the caller asks for more after the last template; by
        // then the points of all four tables are in. A caller that stops early leaves the
        // surroundings unwritten.
        surroundings.Write();
    }

    private static BodyTemplate Meridians(BodyKit body, BodyPlaces skin, NeedleWays needles, PointSurroundings surroundings)
    {
        var template = new AcuTemplate(body, "PEWA_ZhengJiu") { Ways = needles };
        foreach (Table.Row row in body.Table("meridians").Rows)
        {
            // CV and GV run along the midline of the body, so they are told apart from the
            // meridians that come in pairs.
            template.AddLine(row["code"], LineShapes.OnBothSides(skin, row["line"], row["code"] is "CV" or "GV", LineStep));
        }

        // Read is lazy and makes new points on each pass; the array lets the template and the
        // surroundings share the same ones.
        AcuPoint[] points = [.. AcuPoint.Read(body.Table("acupoints"), skin)];
        template.AddPoints(points);
        AddMarks(template, body, skin);
        surroundings.Add(points);
        return template.Finish();
    }

    private static void AddMarks(AcuTemplate template, BodyKit body, BodyPlaces skin)
    {
        template.AddMarks("GDFCF", "acuGDFCF", ("l_acuGDFCF", "r_acuGDFCF", "m_acuGDFCF"), [.. BodyMark.Measures(body, skin)]);
        template.AddMarks("acuBJD", "acuBJD", ("l_acuBjd", "r_acuBJD", "m_acuBJD"), [.. BodyMark.Landmarks(body, skin)]);
    }

    private static BodyTemplate Points(BodyKit body, string name, string table, BodyPlaces skin, NeedleWays needles, PointSurroundings surroundings)
    {
        var template = new AcuTemplate(body, name) { Ways = needles };
        AcuPoint[] points = [.. AcuPoint.Read(body.Table(table), skin)];
        template.AddPoints(points);
        AddMarks(template, body, skin);
        surroundings.Add(points);
        return template.Finish();
    }

    private static BodyTemplate Trains(BodyKit body, BodyPlaces skin, PartLines lines, PointSurroundings surroundings)
    {
        // Without Ways, each needle stands along the normal of the skin at its point.
        var template = new AcuTemplate(body, "JPLC01", "JinMoLian") { HasRims = true };
        AcuPoint[] points = [.. AcuPoint.Read(body.Table("train-points"), skin)];
        template.AddPoints(points);
        surroundings.Add(points);
        // The lines go straight onto the tree and so stay out of the lists that Finish writes.
        lines.AddTo(template.Template);
        return template.Finish();
    }

    /// <summary>Needles of the ear are called like its points, by which their areas are found.</summary>
    private static BodyTemplate Ear(BodyKit body, Surface ear, PointSurroundings surroundings)
    {
        // Size multiplies only the needle's depth: 3 becomes 30, while the 20 of shaft outside
        // stay as they are.
        var template = new AcuTemplate(body, "ErXue") { HasRims = true, NeedleEnding = "", PlateLift = 1.2f, Size = EarSize };
        AcuPoint[] points = [.. AcuPoint.Read(body.Table("ear-points"), new BodyPlaces([ear], BodyShape.Man))];
        template.AddPoints(points);
        template.Template.Add(body.Part(ear.Key, ear, body.Looks.Of("PF_TouBu_L")), "耳廓", "auricle");
        surroundings.AddPlain(points);
        return template.Finish();
    }

    private static BodyTemplate Organs(BodyKit body)
    {
        var template = new BodyTemplate("PF_ShengZhiQi");
        // Courses hold X, Y, Z and radius for the right side. Each radius exceeds its X, as 11
        // against 9, so the tube reaches past the midline to -2 and overlaps its mirror image
        // without a gap.
        foreach ((string part, string chinese, string english, Vector4[] course) in new[]
        {
            ("PF_GaoWanBu", "阴囊皮肤", "scrotal skin", new Vector4[] { new(9, 822, 66, 11), new(13, 796, 65, 16), new(13, 774, 65, 16) }),
            ("PF_ShengZhiBu", "阴茎皮肤", "penile skin", [new(4, 850, 76, 12), new(4, 826, 88, 12), new(4, 784, 93, 11)]),
        })
        {
            Surface right = Tubes.Make(part + "_R", [course]);
            PartLooks looks = body.Looks.Of("PF_TuiBu_L");
            template.Add(body.Part(right.Key, right, looks), "右" + chinese, "right " + english);
            template.Add(body.Part(part + "_L", right.Mirrored(part + "_L"), looks), "左" + chinese, "left " + english);
        }

        return template;
    }
}
