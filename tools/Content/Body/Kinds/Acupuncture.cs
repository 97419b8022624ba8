namespace Kelto.Content.Modelling;

/// <summary>All that acupuncture scenes put on the body: acupoints with needles and names, meridians, measures and landmarks.</summary>
public sealed class Acupuncture : BodyContent
{
    private const float LineStep = 6;

    public override string[] Tables => ["acupoints", "meridians", "places", "measures"];

    public override string[] OtherSources => ["tools/Content/Rows/AcupointRows.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        BodyPlaces skin = body.PlacesOn("skin", BodyShape.Man);
        yield return Meridians(body, skin);
    }

    private static BodyTemplate Meridians(BodyKit body, BodyPlaces skin)
    {
        var template = new AcuTemplate(body, "PEWA_ZhengJiu");
        foreach (Table.Row row in body.Table("meridians").Rows)
        {
            template.AddLine(row["code"], LineShapes.OnBothSides(skin, row["line"], row["code"] is "CV" or "GV", LineStep));
        }

        AcuPoint[] points = [.. AcuPoint.Read(body.Table("acupoints"), skin)];
        template.AddPoints(points);
        template.AddMarks("GDFCF", "acuGDFCF", ("l_acuGDFCF", "r_acuGDFCF", "m_acuGDFCF"), [.. BodyMark.Measures(body, skin)]);
        template.AddMarks("acuBJD", "acuBJD", ("l_acuBjd", "r_acuBJD", "m_acuBJD"), [.. BodyMark.Landmarks(body, skin)]);
        new PointSurroundings(body).Write(points);
        return template.Finish();
    }
}
