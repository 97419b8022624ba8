using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>The colours that an icon's lines and its marked areas take.</summary>
public readonly record struct PictureTint(Colour Main, Colour? Soft = null);

/// <summary>Something to show in a frame: a vector file, a photo, a texture of the 3D view.</summary>
public abstract class Picture : IDisposable
{
    /// <summary>The picture's own size in design pixels.</summary>
    public abstract float Width { get; }

    public abstract float Height { get; }

    public abstract void Draw(SKCanvas canvas, SKRect frame, PictureTint tint);

    public virtual void Dispose() => GC.SuppressFinalize(this);
}

/// <summary>A photo or a texture; its colour is multiplied with the tint.</summary>
public sealed class BitmapPicture(SKImage image, bool isOwner = true) : Picture
{
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public override float Width => image.Width;

    public override float Height => image.Height;

    public override void Draw(SKCanvas canvas, SKRect frame, PictureTint tint)
    {
        using var paint = new SKPaint { IsAntialias = true };
        using SKColorFilter? filter = tint.Main == Colour.White
            ? null
            : SKColorFilter.CreateBlendMode(tint.Main.ToSkia(), SKBlendMode.Modulate);
        paint.ColorFilter = filter;
        if (PlaceOfCopy(canvas.TotalMatrix, frame) is { } place)
        {
            canvas.Save();
            canvas.ResetMatrix();
            canvas.DrawImage(image, place, SKSamplingOptions.Default, paint);
            canvas.Restore();
        }
        else
        {
            canvas.DrawImage(image, frame, smooth, paint);
        }
    }

    /// <summary>Where a picture lies that needs no scaling, which would take many times longer; none for the others.</summary>
    private SKPoint? PlaceOfCopy(SKMatrix toScreen, SKRect frame)
    {
        const float tolerance = 0.05f;
        if (toScreen is not { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0, ScaleX: > 0, ScaleY: > 0 })
        {
            return null;
        }

        SKRect seen = toScreen.MapRect(frame);
        var place = new SKPoint(MathF.Round(seen.Left), MathF.Round(seen.Top));
        bool isCopy = MathF.Abs(seen.Width - image.Width) < tolerance && MathF.Abs(seen.Height - image.Height) < tolerance
            && MathF.Abs(seen.Left - place.X) < tolerance && MathF.Abs(seen.Top - place.Y) < tolerance;
        return isCopy ? place : null;
    }

    public override void Dispose()
    {
        if (isOwner)
        {
            image.Dispose();
        }

        base.Dispose();
    }
}

/// <summary>A texture of the engine, also one that a camera draws into. It stays its owner's.</summary>
public sealed class TexturePicture(Texture texture) : Picture
{
    public override float Width => texture.Width;

    public override float Height => texture.Height;

    public override void Draw(SKCanvas canvas, SKRect frame, PictureTint tint)
    {
        if (!texture.IsDisposed && texture.Image is { } image)
        {
            new BitmapPicture(image, isOwner: false).Draw(canvas, frame, tint);
        }
    }
}
