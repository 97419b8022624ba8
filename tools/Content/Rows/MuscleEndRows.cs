/*
 * Ties muscles to the painted spots on bones where they begin and end. A spot is an area of one
 * template whose name is a prefix plus the muscle's name, and all lookups here rest on that
 * naming. Write makes one kevr_rgb row per muscle with a spot, and up to two image rows that
 * repeat its colours. The static methods answer for other row writers whether a muscle has spots,
 * on which bones, and which spots go with a set of muscles.
 */
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>Where muscles begin and end: the spots on their bones, the pictures that paint them, and the texts.</summary>
public sealed class MuscleEndRows(string root, Body body, RowWriter rows)
{
    public const string Template = "JiRouQiZhiDian";
    private const string Start = "Q_";
    /// <summary>
    /// Must stay as long as the start prefix, because SpotsOf cuts that length off both kinds to
    /// get the muscle's name.
    /// </summary>
    private const string Stop = "H_";
    /// <summary>
    /// Goes before the whole name of a spot, so a frame is named "KuangXian_Q_" or "KuangXian_H_"
    /// plus the muscle.
    /// </summary>
    private const string Frame = "KuangXian_";

    /// <summary>So much more than the spot itself is seen.</summary>
    private const float Around = 3;

    /// <summary>Whether some bone holds the muscle; else its ends are told as a text.</summary>
    public static bool Has(Body body, BodyPart muscle) =>
        Array.Exists(body.Areas, area => area.Template == Template && (area.Name == Start + muscle.Name || area.Name == Stop + muscle.Name));

    /// <summary>The bones on which a muscle begins and ends. A piece from its middle ends where the whole muscle does.</summary>
    public static IEnumerable<string> BonesOf(Body body, BodyPart muscle, IEnumerable<BodyPart> itsPieces)
    {
        // Each end is decided by itself: the muscle's own spot wins, and only where it is missing
        // are the bones of its pieces taken. A bone that holds both ends comes twice.
        return ((string[])[Start, Stop]).SelectMany(end =>
            Spot(end, muscle)?.On ?? itsPieces.SelectMany(piece => Spot(end, piece)?.On ?? []));

        MadePart? Spot(string end, BodyPart piece) =>
            Array.Find(body.Areas, area => area.Template == Template && area.Name == end + piece.Name);
    }

    /// <summary>The spots that belong to some muscles, without their frames.</summary>
    public static IEnumerable<MadePart> SpotsOf(Body body, Func<string, bool> isShown) =>
        body.Areas.Where(area => area.Template == Template && !area.Name.StartsWith(Frame, StringComparison.Ordinal) && isShown(area.Name[Start.Length..]));

    public void Write()
    {
        // Keyed by name, so two areas of this template with one name would throw here.
        Dictionary<string, MadePart> spots = body.Areas.Where(area => area.Template == Template).ToDictionary(area => area.Name);
        Dictionary<string, PartSurface> surfaces = AreaSurfaces.Read(Path.Combine(root, "artifacts/content"), spots.Values);
        foreach (BodyPart muscle in body.Parts.Where(part => part.System == "muscle"))
        {
            MadePart? start = spots.GetValueOrDefault(Start + muscle.Name);
            MadePart? stop = spots.GetValueOrDefault(Stop + muscle.Name);
            // A muscle with one end is still written, with blanks for the other. One with neither
            // is passed over before an id is drawn.
            if ((start ?? stop) is not { } any)
            {
                continue;
            }

            // The id becomes the colour: its high byte is green and its low byte blue, so id 300
            // gives g 1 and b 44. Red alone tells the start (10) from the stop (20).
            int id = rows.NextId("kevr_rgb");
            // Bones of both ends, the start's first, each named once.
            string bones = string.Join(',', new[] { start, stop }.OfType<MadePart>().SelectMany(spot => spot.On).Distinct());
            (int g, int b) = (id >> 8, id & 0xFF);
            rows.Add("kevr_rgb", new
            {
                mod_name = muscle.Name,
                ch_name = muscle.Chinese,
                en_name = muscle.English,
                load_model_list = bones,
                q_load_model_list = bones,
                s_load_model_list = bones,
                start_model = start?.Name ?? "",
                start_highlight_model = start is null ? "" : Frame + start.Name,
                start_camera_params = View(start),
                stop_model = stop?.Name ?? "",
                stop_highlight_model = stop is null ? "" : Frame + stop.Name,
                stop_camera_params = View(stop),
                qr = 10,
                qg = g,
                qb = b,
                zr = 20,
                zg = g,
                zb = b,
                qrgb = $"10,{g},{b}",
                zrgb = $"20,{g},{b}",
                start_desc = body.Text(muscle, "origin"),
                stop_desc = body.Text(muscle, "insertion"),
                camera_params = FirstView.Of([muscle], AreaSurfaces.Facing(surfaces[any.Name])),
            });
            // These colours must equal qrgb and zrgb above, since they link the painted spot to
            // its muscle.
            Add(start, $"10,{g},{b}");
            Add(stop, $"20,{g},{b}");
        }

        // The first part of the body serves only as a carrier whose centre and size are replaced
        // by the spot's, so the body must have at least one part. The camera turns to the side
        // that the spot's surface faces.
        string View(MadePart? spot) => spot is null ? "" : FirstView.Of(
            [body.Parts[0] with { Centre = spot.Centre, Size = spot.Size * Around }], AreaSurfaces.Facing(surfaces[spot.Name]));
    }

    /// <summary>
    /// A missing end adds nothing and draws no id.
    /// </summary>
    private void Add(MadePart? spot, string colour)
    {
        if (spot is not null)
        {
            rows.Add("kevr_rgb_split_img", new
            {
                split_id = rows.NextId("kevr_rgb_split_img"), split_name = spot.Mask, x = 0, y = 0, width = 0, rgb = colour,
                split_type = "QZD", material_name = "Bone", pengzhuangkuang = spot.Name,
            });
        }
    }
}
