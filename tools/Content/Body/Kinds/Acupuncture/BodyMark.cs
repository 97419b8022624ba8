using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A measure of bone proportion or a landmark on one side of the body.</summary>
/// <param name="Name">Of its object; that of a right one ends in "_R".</param>
/// <param name="Chinese">What its plate says.</param>
/// <param name="English">The same in English.</param>
/// <param name="Side">'l', 'r' or 'm'.</param>
/// <param name="Form">Its surface, in millimetres.</param>
/// <param name="Middle">Where its plate stands.</param>
/// <param name="Front">The way out of the skin there.</param>
public sealed record BodyMark(string Name, string Chinese, string English, char Side, Surface Form, Vector3 Middle, Vector3 Front)
{
    private const float LineRadius = 1.3f;
    private const float EndLength = 9;
    private const float BallRadius = 5;
    private const float Step = 6;

    /// <summary>The shorts lie less far above the skin, and almost straight above a point that they cover.</summary>
    private const float Cloth = 10;
    private const float Straight = 0.8f;

    public static IEnumerable<BodyMark> Landmarks(BodyKit body, BodyPlaces skin)
    {
        foreach (Table.Row row in body.Table("places").Rows)
        {
            Vector3 near = PointLines.Read(row["place"])[0][0].Place();
            foreach (char side in Sides(near.X != 0))
            {
                string name = NameOf("BJD_" + row["key"], side);
                SurfacePoint at = skin.At(Sided(near, side));
                Surface form = PlaceShapes.Ball(name, BallRadius);
                form.Points = [.. form.Points.Select(point => point + at.Place)];
                yield return new BodyMark(name, row["chinese"], row["english"], side, form, at.Place, at.Normal);
            }
        }
    }

    public static IEnumerable<BodyMark> Measures(BodyKit body, BodyPlaces skin)
    {
        Dictionary<string, Vector3> places = body.Table("places").Rows.ToDictionary(row => row["key"], row => PointLines.Read(row["place"])[0][0].Place());
        var shorts = new SurfaceSearch(body.System("skin").Where(part => part.Key.StartsWith("PF_PEWA", StringComparison.Ordinal)));
        foreach (Table.Row row in body.Table("measures").Rows)
        {
            Vector3[] course = [.. row["course"].Split(';', StringSplitOptions.TrimEntries).Select(point => PlaceOf(places, point))];
            foreach (char side in Sides(row["side"] == "pair"))
            {
                string name = NameOf("GDFC_" + row["key"], side);
                SurfacePoint[] line = [.. skin.Line([.. course.Select(point => Sided(point, side))], Step).Select(point => OnTop(point, shorts))];
                var form = new Surface(name);
                form.Join(PlaceShapes.Line(name, line, LineRadius));
                form.Join(End(name, line[0], line[1]));
                form.Join(End(name, line[^1], line[^2]));
                yield return new BodyMark(name, row["cun"] + "寸", row["cun"] + " cun", side, form, line[line.Length / 2].Place, line[line.Length / 2].Normal);
            }
        }
    }

    /// <summary>A measure is read over the clothes.</summary>
    private static SurfacePoint OnTop(SurfacePoint skin, SurfaceSearch clothes)
    {
        Vector3 way = (clothes.Nearest(skin.Place, Cloth)?.Place ?? skin.Place) - skin.Place;
        float height = Vector3.Dot(way, skin.Normal);
        return height > Straight * way.Length() ? skin with { Place = skin.Place + (skin.Normal * height) } : skin;
    }

    private static Vector3 PlaceOf(Dictionary<string, Vector3> places, string point) => places.TryGetValue(point, out Vector3 known)
        ? known
        : PointLines.Read(point)[0][0].Place();

    private static Surface End(string name, SurfacePoint end, SurfacePoint next)
    {
        Vector3 across = Surface.Direction(Vector3.Cross(end.Normal, next.Place - end.Place)) * EndLength;
        return PlaceShapes.Line(name, [end with { Place = end.Place - across }, end with { Place = end.Place + across }], LineRadius);
    }

    private static string Sides(bool isPair) => isPair ? "lr" : "m";

    private static string NameOf(string name, char side) => side == 'r' ? name + "_R" : name;

    private static Vector3 Sided(Vector3 right, char side) => side == 'l' ? right with { X = -right.X } : right;
}
