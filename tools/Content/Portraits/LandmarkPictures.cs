using System.Numerics;
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>Draws each landmark on its part, lit, for the lists of landmarks.</summary>
public static class LandmarkPictures
{
    private const int Side = 240;

    /// <summary>So much of the picture the spot takes at most.</summary>
    private const float Share = 0.62f;

    /// <summary>The least that is seen, in metres, so that small spots show where they lie.</summary>
    private const float LeastSeen = 0.06f;

    /// <summary>Degrees from the spot's own side, and from below.</summary>
    private static readonly (int Turn, int Below)[] views = [(0, 0), (0, 65), (0, -65), (50, -35)];

    /// <summary>The upright view is kept unless another one shows so many times as much.</summary>
    private const int Upright = 3;

    public static void Build(string root, string target)
    {
        // Both sides and all lists share one picture.
        MadePart[] areas =
        [
            .. MadeParts.Read(target).Where(area => area.Template.StartsWith("GX", StringComparison.Ordinal) || area.Template == "XinZangJG")
                .DistinctBy(area => area.Mask),
        ];
        Dictionary<string, PartSurface> parts = BodySurfaces.Read(target);
        Dictionary<string, PartSurface> spots = AreaSurfaces.Read(target, areas);
        string folder = Path.Combine(target, "served/landmark");
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }

        Directory.CreateDirectory(folder);
        Parallel.ForEach(areas, area => File.WriteAllBytes($"{target}/served{LandmarkRows.PictureOf(area)}", Draw(parts[area.On[0]], spots[area.Name])));
    }

    /// <summary>A spot that is hardly seen from its side, such as an opening in the base of the skull, is drawn from below, above or aslant.</summary>
    private static byte[] Draw(PartSurface part, PartSurface spot)
    {
        int side = AreaSurfaces.Facing(spot);
        return views.Select(from =>
        {
            Matrix4x4 view = ModelPictures.View([spot], side + from.Turn, Share, 1, LeastSeen, from.Below);
            var easel = new Easel(Side, Side);
            easel.Draw(part, view);
            return (Easel: easel, Seen: easel.Draw(spot, view) * (from.Below == 0 ? Upright : 1));
        }).MaxBy(drawn => drawn.Seen).Easel.ToPng();
    }
}
