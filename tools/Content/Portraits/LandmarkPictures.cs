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
        Parallel.ForEach(areas, area =>
        {
            PartSurface spot = spots[area.Name];
            File.WriteAllBytes(
                $"{target}/served{LandmarkRows.PictureOf(area)}",
                ModelPictures.Draw([parts[area.On[0]], spot], [spot], AreaSurfaces.Facing(spot), Share, Side, Side, LeastSeen));
        });
    }
}
