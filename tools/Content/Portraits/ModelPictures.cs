using System.Numerics;

namespace Kelto.Content;

/// <summary>Draws a picture of each model for lists, from the side from which the model is seen at first.</summary>
public static class ModelPictures
{
    private const int Width = 480;
    private const int Height = 400;

    /// <summary>So much of the picture's height or width the model takes at most.</summary>
    private const float Share = 0.88f;

    /// <summary>Kinds of scenes that show parts of the body and nothing else.</summary>
    public static bool IsDrawn(string scene) => scene is "MODELS" or "KEVR_MODELS" or "DetailSystem" or "LCJP_MODELS" or "CLD" or "Oral";

    /// <summary>The picture's path on the content server.</summary>
    public static string PathOf(string noun) => $"/model/{noun}.png";

    public static void Build(string root, string target)
    {
        var body = new Body(root);
        Dictionary<string, PartSurface> surfaces = BodySurfaces.Read(target, hasWoman: true);
        Directory.CreateDirectory(Path.Combine(target, "served/model"));
        Parallel.ForEach(
            Table.Read(Path.Combine(root, "content/rows/nouns.tsv")).Rows.Where(noun => IsDrawn(noun["scene"]) && noun["number"] != "XIAOREN"),
            noun => File.WriteAllBytes(target + "/served" + PathOf(noun["number"]), Draw(body, surfaces, noun)));
    }

    private static byte[] Draw(Body body, Dictionary<string, PartSurface> surfaces, Table.Row noun) =>
        Draw(body, surfaces, noun, noun["look"].Length == 0 ? 0 : noun.Number("look"));

    /// <summary>A noun's picture from another side than the one from which it opens.</summary>
    public static byte[] Draw(Body body, Dictionary<string, PartSurface> surfaces, Table.Row noun, int degrees)
    {
        PartSurface[] Of(IEnumerable<BodyPart> parts) =>
            [.. parts.Select(part => surfaces.GetValueOrDefault(part.Name) ?? surfaces.GetValueOrDefault(part.Name[noun["prefix"].Length..])).OfType<PartSurface>()];
        return Draw(Of(body.Expand(noun["shown"])), Of(NounRows.Middle(body, noun)), degrees, Share);
    }

    /// <param name="shown">All that is seen.</param>
    /// <param name="middle">What the picture is framed on.</param>
    /// <param name="degrees">The side from which it is seen.</param>
    /// <param name="share">So much of the picture the middle takes.</param>
    /// <param name="width">Of the picture.</param>
    /// <param name="height">Of the picture.</param>
    /// <param name="least">The least size, in metres, that the middle counts for.</param>
    /// <param name="hasGround">Paper behind the model; else the picture is clear there.</param>
    public static byte[] Draw(
        PartSurface[] shown, PartSurface[] middle, int degrees, float share, int width = Width, int height = Height, float least = 0, bool hasGround = true)
    {
        Matrix4x4 view = View(middle, degrees, share, (float)height / width, least);
        var easel = new Easel(width, height);
        foreach (PartSurface part in shown)
        {
            easel.Draw(part, view);
        }

        return easel.ToPng(hasGround);
    }

    /// <summary>Turns the body and brings what matters into the middle of the picture.</summary>
    /// <param name="below">Degrees from below.</param>
    public static Matrix4x4 View(PartSurface[] middle, int degrees, float share, float highForWide, float least, int below = 0)
    {
        (float sine, float cosine) = MathF.SinCos(degrees * MathF.PI / 180);
        var turn = new Matrix4x4(
            -cosine, 0, sine, 0,
            0, 1, 0, 0,
            -sine, 0, -cosine, 0,
            0, 0, 0, 1) * Matrix4x4.CreateRotationX(below * MathF.PI / 180);
        Vector3 low = new(float.MaxValue);
        Vector3 high = new(float.MinValue);
        foreach (Vector3 point in middle.SelectMany(part => part.Points))
        {
            Vector3 turned = Vector3.Transform(point, turn);
            (low, high) = (Vector3.Min(low, turned), Vector3.Max(high, turned));
        }

        Vector3 size = high - low;
        float scale = share / Math.Max(Math.Max(size.Y, size.X * highForWide), least);
        return turn * Matrix4x4.CreateTranslation(-(low + high) / 2) * Matrix4x4.CreateScale(scale);
    }
}
