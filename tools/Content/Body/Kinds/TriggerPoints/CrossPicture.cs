using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Content.Modelling;

/// <summary>A white cross in a round with a white edge.</summary>
public static class CrossPicture
{
    private const int Side = 128;
    private const int Corners = 24;

    /// <param name="name">Of the material.</param>
    /// <param name="colour">The round.</param>
    /// <param name="share">How much of the disc the round takes.</param>
    public static Material Look(string name, string colour, float share)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
        Draw(surface.Canvas, Side / 2f, Side / 2f, Side / 2f * share, colour);
        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        Texture picture = Texture.FromPicture(data.AsSpan())!;
        picture.Name = name;
        var look = new Material("Standard") { Name = name, MainTexture = picture };
        look.SetFloat("_Glossiness", 0.1f);
        look.SetFloat("_Mode", 1); // what is clear is cut away
        return look;
    }

    public static void Draw(SKCanvas canvas, float x, float y, float radius, string colour)
    {
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, StrokeWidth = radius * 0.2f, StrokeCap = SKStrokeCap.Round };
        canvas.DrawCircle(x, y, radius, paint);
        paint.Color = SKColor.Parse(colour);
        canvas.DrawCircle(x, y, radius * 0.84f, paint);
        paint.Color = SKColors.White;
        float arm = radius * 0.36f;
        canvas.DrawLine(x - arm, y - arm, x + arm, y + arm, paint);
        canvas.DrawLine(x - arm, y + arm, x + arm, y - arm, paint);
    }

    /// <summary>Lies on the ground of its own frame and is seen from above.</summary>
    public static Mesh Disc(float radius)
    {
        Vector2[] edge = [.. Enumerable.Range(0, Corners).Select(i => MathF.SinCos(i * MathF.Tau / Corners)).Select(at => new Vector2(at.Cos, at.Sin))];
        return new Mesh
        {
            Name = "cross",
            Positions = [.. edge.Select(at => new Vector3(at.X, 0, at.Y) * radius)],
            Normals = [.. edge.Select(_ => Vector3.UnitY)],
            Uvs = [.. edge.Select(at => (at + Vector2.One) / 2)],
            Triangles = [.. Enumerable.Range(1, Corners - 2).SelectMany(i => new[] { 0, i + 1, i })],
        };
    }
}
