using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// The courses of the meridians as rows of unseen balls, by which the practice judges what a student draws: the larger a
/// ball, the farther off a line may run. The right side is judged by the same balls.
/// </summary>
public sealed class MeridianBalls : BodyContent
{
    /// <summary>Millimetres, as all here.</summary>
    private const float Gap = 30;
    private const float Radius = 10;
    private const float Step = 2;

    public override string[] Tables => ["meridians"];

    public override string[] OtherSources => ["tools/Content/Rows/AcupunctureRows.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        var template = new BodyTemplate("PEWA6_ZCXL");
        BodyPlaces skin = body.PlacesOn("skin", BodyShape.Man);
        Mesh ball = PartNode.Make("ball", PlaceShapes.Ball("ball", Radius), body.Looks.Of("acupoint", "#F2C230", 0.5f)).Mesh!;
        foreach (Table.Row row in body.Table("meridians").Rows)
        {
            TemplateNode meridian = template.Root.Add(new TemplateNode { Name = AcupunctureRows.NumberOf(row["chinese"]) });
            foreach (Vector3 place in PointLines.Read(row["line"]).SelectMany(course => Spread(skin, course)))
            {
                meridian.Add(new TemplateNode
                {
                    Name = $"{row["code"]}_{meridian.Children.Count + 1}",
                    Mesh = ball,
                    IsOn = false,
                    Place = TemplateNode.Unmoved with { Position = place / 1000 },
                });
            }
        }

        yield return template;
    }

    /// <summary>Places on the left side of the body, evenly from one end of a course to the other.</summary>
    private static IEnumerable<Vector3> Spread(BodyPlaces skin, Vector4[] course)
    {
        Vector3[] line = [.. skin.Line([.. course.Select(point => point.Place() with { X = -point.X })], Step).Select(point => point.Place)];
        float way = Gap;
        for (int i = 0; i < line.Length; i++)
        {
            way += i == 0 ? 0 : Vector3.Distance(line[i - 1], line[i]);
            if (way >= Gap || i == line.Length - 1)
            {
                way = 0;
                yield return line[i];
            }
        }
    }
}
