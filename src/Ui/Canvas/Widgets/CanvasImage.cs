using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>A picture on a panel: an icon, a photo or a texture that a camera draws into. Icons take the colour as theirs.</summary>
public class CanvasImage : CanvasGraphic
{
    private Picture? picture;
    private Texture? texture;
    private float fillAmount = 1;
    private bool keepsAspect;
    private float corner;

    /// <summary>An icon or photo of the program.</summary>
    public Picture? Picture
    {
        get => picture;
        set => Change(ref picture, value);
    }

    /// <summary>A loaded or live picture; it comes before <see cref="Picture"/>.</summary>
    public Texture? Texture
    {
        get => texture;
        set => Change(ref texture, value);
    }

    /// <summary>How much of it is seen, from the lower edge up.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Change(ref fillAmount, Math.Clamp(value, 0, 1));
    }

    /// <summary>Shows the whole picture in its own proportions instead of filling the rectangle.</summary>
    public bool KeepsAspect
    {
        get => keepsAspect;
        set => Change(ref keepsAspect, value);
    }

    /// <summary>The radius of the picture's own corners.</summary>
    public float Corner
    {
        get => corner;
        set => Change(ref corner, value);
    }

    public bool HasPicture => Shown is not null;

    public override int Version => base.Version + (texture?.Version ?? 0);

    public override Vector2 WishedSize(float width) => Shown is { } shown ? new Vector2(shown.Width, shown.Height) : Vector2.Zero;

    private Picture? Shown => texture is { IsDisposed: false } ? new TexturePicture(texture) : picture;

    /// <summary>Takes the picture's own size.</summary>
    public void SetNativeSize()
    {
        if (Shown is not null)
        {
            Rect.SetSize(WishedSize(0));
        }
    }

    public override void Paint(SKCanvas canvas, Vector2 size)
    {
        if (Outline(size) is { } outline)
        {
            using var builder = new SKPathBuilder();
            builder.AddPoly([.. outline.Select(point => new SKPoint(point.X, point.Y))]);
            using SKPath path = builder.Detach();
            canvas.ClipPath(path, antialias: true);
            if (Shown is null)
            {
                canvas.DrawColor(Colour.ToSkia(), SKBlendMode.SrcOver);
            }
        }

        if (Shown is not { } shown)
        {
            return;
        }

        if (fillAmount < 1)
        {
            canvas.ClipRect(new SKRect(0, size.Y * (1 - fillAmount), size.X, size.Y));
        }

        SKRect frame = Frame(shown, size);
        if (corner > 0)
        {
            using var round = new SKRoundRect(frame, corner);
            canvas.ClipRoundRect(round, antialias: true);
        }

        shown.Draw(canvas, frame, new PictureTint(Colour));
    }

    /// <summary>What the picture is cut to, around a rectangle of this size, y down; without a picture it is filled. None keeps the rectangle.</summary>
    protected virtual Vector2[]? Outline(Vector2 size) => null;

    private SKRect Frame(Picture shown, Vector2 size)
    {
        if (!keepsAspect || shown.Width <= 0 || shown.Height <= 0)
        {
            return new SKRect(0, 0, size.X, size.Y);
        }

        float scale = Math.Min(size.X / shown.Width, size.Y / shown.Height);
        float width = shown.Width * scale;
        float height = shown.Height * scale;
        return SKRect.Create((size.X - width) / 2, (size.Y - height) / 2, width, height);
    }
}
