/*
 * Turns the rows of the table "acu-lines" into parts of a body template. AddTo picks the rows that
 * name the template and has Part build each one, with a second, wider part where the row gives a
 * chosen colour. Part finds the places of a course through PlaceOf, for the middle or for both
 * sides, and shapes them as a tube, a band or a thin line. Bands and thin lines first pass through
 * OnSkin, while inner courses keep their depth in the body.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Lines that are parts of the body, so that they can be shown, lit and faded like bones: collaterals, inner courses, trains of muscles.</summary>
public sealed class PartLines
{
    private const float InnerRadius = 3;
    private const float ThinRadius = 1.8f;
    private const float ThickRadius = 3.6f;
    private const float HalfBand = 9;
    private const float BandLift = 1.4f;

    /// <summary>The chosen band lies over the plain one's place, a little wider.</summary>
    private const float Wider = 1.25f;
    private const int BandPoints = 9;
    private const int CurveSteps = 6;
    private const float Step = 7;
    private const string Twin = "_Cu";
    private readonly BodyKit body;
    private readonly BodyPlaces skin;
    private readonly Dictionary<string, Vector3> points;

    public PartLines(BodyKit body, BodyPlaces skin)
    {
        (this.body, this.skin) = (body, skin);
        // Codes must be unique, or ToDictionary throws. The places are those of the right side;
        // PlaceOf mirrors them.
        points = body.Table("acupoints").Rows.ToDictionary(
            row => row["code"], row => new Vector3(PointLines.Number(row["x"]), PointLines.Number(row["y"]), PointLines.Number(row["z"])));
    }

    public void AddTo(BodyTemplate template)
    {
        foreach (Table.Row row in body.Table("acu-lines").Rows.Where(row => row["template"] == template.Name))
        {
            template.Add(Part(row["key"], row, row["colour"], isChosen: false), row["chinese"], row["english"]);
            // Without a chosen colour the row gets no twin.
            if (row["chosen"].Length > 0)
            {
                template.Add(Part(row["key"] + Twin, row, row["chosen"], isChosen: true), row["chinese"], row["english"]);
            }
        }
    }

    private TemplateNode Part(string name, Table.Row row, string colour, bool isChosen)
    {
        // A paired row yields each course twice, right then left, all joined in one surface.
        Vector3[][] courses =
        [
            .. from course in row["course"].Split('|')
               from side in row["side"] == "middle" ? "m" : "rl"
               select course.Split(';', StringSplitOptions.TrimEntries).Select(point => PlaceOf(point, side)).ToArray(),
        ];
        Surface surface = row["form"] switch
        {
            "inner" => Tubes.Make(name, [.. courses.Select(course => course.Select(point => new Vector4(point, InnerRadius * (isChosen ? Wider : 1))).ToArray())]),
            "band" => Band(name, courses, isChosen ? HalfBand * Wider : HalfBand),
            _ => LineShapes.Make(name, [.. courses.Select(OnSkin)], isChosen ? ThickRadius : ThinRadius, 0),
        };
        return body.Part(name, surface, body.Looks.Of("line_" + colour[1..], colour, 0.3f));
    }

    /// <summary>
    /// A point is tried as an acupoint code, then as coordinates, which contain a space, and last
    /// as the name of a part. A part's centre isn't mirrored, because the name already picks the
    /// side; an unknown name throws.
    /// </summary>
    private Vector3 PlaceOf(string point, char side)
    {
        if (points.TryGetValue(point, out Vector3 right) || IsPlace(point, out right))
        {
            return side == 'l' ? right with { X = -right.X } : right;
        }

        string part = body.Surfaces.ContainsKey(point) ? point : PartNames.Side(point, side == 'l' ? "L" : "R");
        return body.Surfaces[part].Centre();
    }

    private static bool IsPlace(string text, out Vector3 place)
    {
        bool isPlace = text.Contains(' ');
        place = isPlace ? PointLines.Read(text)[0][0].Place() : default;
        return isPlace;
    }

    /// <summary>
    /// The curve is rounded before it is laid on the skin, with more points for longer courses:
    /// four places ask for 24.
    /// </summary>
    private SurfacePoint[] OnSkin(Vector3[] course) =>
        skin.Line([.. Curve.Through([.. course.Select(point => new Vector4(point, 0))], CurveSteps * course.Length).Select(point => point.Place())], Step);

    /// <summary>A strip that follows the skin across its width too.</summary>
    private Surface Band(string name, Vector3[][] courses, float half)
    {
        var band = new Surface(name);
        foreach (SurfacePoint[] line in courses.Select(OnSkin))
        {
            // Indices count from here, so that no triangle ties one course to the next.
            int start = band.Points.Count;
            for (int i = 0; i < line.Length; i++)
            {
                // From the point before to the point after; at the ends the point itself stands in
                // for the missing neighbour.
                Vector3 along = line[Math.Min(i + 1, line.Length - 1)].Place - line[Math.Max(i - 1, 0)].Place;
                Vector3 across = Surface.Direction(Vector3.Cross(along, line[i].Normal));
                // The share of the width grows from either end as 0.3, 0.55, 0.8 and then 1.
                float width = half * MathF.Min(1, 0.3f + (0.25f * Math.Min(i, line.Length - 1 - i))); // round ends
                for (int k = 0; k < BandPoints; k++)
                {
                    // The last factor runs from -1 to 1 and is 0 at k = 4, the middle of the
                    // strip.
                    SurfacePoint at = skin.At(line[i].Place + (across * width * ((2f * k / (BandPoints - 1)) - 1)));
                    band.Points.Add(at.Place + (at.Normal * BandLift));
                    if (i > 0 && k > 0)
                    {
                        // The point just added; the other three corners of the square came
                        // earlier, hence the check for the first row and column.
                        int corner = start + (i * BandPoints) + k;
                        band.Add(corner - BandPoints - 1, corner - BandPoints, corner);
                        band.Add(corner - BandPoints - 1, corner, corner - 1);
                    }
                }
            }
        }

        band.FindNormals();
        return band;
    }
}
