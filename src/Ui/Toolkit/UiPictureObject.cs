/*
 * Paints a picture into its frame, cut first by rounded corners and then by a partial fill. Draw
 * reads the fields that the setters keep, narrows the canvas in ClipCorners and ClipFill, and then
 * lets the picture paint itself with both colours. A derived class supplies the picture and may
 * move its frame, but both cuts are measured on the whole object, not on PictureFrame.
 */
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>How much of a picture shows, for rings and bars.</summary>
public enum UiFillMethod
{
    None,
    LeftToRight,
    RightToLeft,
    TopToBottom,
    BottomToTop,

    /// <summary>Clockwise from above.</summary>
    Ring,
}

/// <summary>What images and loaders have in common: a picture, its colour, how it fills its frame.</summary>
public abstract class UiPictureObject : UiObject, IUiColoured
{
    private Colour colour = Colour.White;
    private Colour? softColour;
    private float fillAmount = 1;
    private UiFillMethod fillMethod;
    private Corners corners;

    /// <summary>Multiplied with a photo; the line colour of an icon.</summary>
    public Colour Colour
    {
        get => colour;
        set
        {
            Change(ref colour, value);
            KeepForPage(UiTrait.Colour);
        }
    }

    /// <summary>Fills the marked areas of an icon, as in a chosen tab.</summary>
    public Colour? SoftColour
    {
        get => softColour;
        set
        {
            if (softColour != value)
            {
                softColour = value;
                Invalidate();
            }
        }
    }

    /// <summary>0 to 1.</summary>
    public float FillAmount
    {
        get => fillAmount;
        // Held within 0 to 1, so 1.4 is kept as 1 and ClipFill can take 1 for a whole picture.
        set => Change(ref fillAmount, Math.Clamp(value, 0, 1));
    }

    public UiFillMethod FillMethod
    {
        // A partial amount needs a direction: with None set and an amount of 0.3 this reads
        // BottomToTop. ClipFill therefore asks the property, not the field, and has no case for
        // None.
        get => fillMethod == UiFillMethod.None && fillAmount < 1 ? UiFillMethod.BottomToTop : fillMethod;
        set
        {
            fillMethod = value;
            Invalidate();
        }
    }

    /// <summary>Cuts the picture's corners.</summary>
    public Corners Corners
    {
        get => corners;
        set => Change(ref corners, value);
    }

    public abstract Picture? Picture { get; }

    /// <summary>Where the picture lies in the object.</summary>
    private protected virtual SKRect PictureFrame => new(0, 0, Width, Height);

    protected override void Draw(SKCanvas canvas)
    {
        if (Picture is not { } picture || Width <= 0 || Height <= 0)
        {
            return;
        }

        // The cuts add up on the canvas until Restore; without this pair they would also cut
        // whatever is drawn next.
        canvas.Save();
        ClipCorners(canvas);
        ClipFill(canvas);
        picture.Draw(canvas, PictureFrame, new PictureTint(colour, softColour));
        canvas.Restore();
    }

    private void ClipCorners(SKCanvas canvas)
    {
        if (corners != default)
        {
            var shape = new BoxLook { Shape = BoxShape.RoundedRectangle, Corners = corners };
            using SKRoundRect outline = shape.Outline(new SKRect(0, 0, Width, Height), 0);
            canvas.ClipRoundRect(outline, antialias: true);
        }
    }

    private void ClipFill(SKCanvas canvas)
    {
        if (fillAmount >= 1)
        {
            return;
        }

        // At a width of 200 and an amount of 0.25, w is 50: LeftToRight keeps x from 0 to 50,
        // RightToLeft from 150 to 200.
        float w = Width * fillAmount;
        float h = Height * fillAmount;
        switch (FillMethod)
        {
            case UiFillMethod.LeftToRight:
                canvas.ClipRect(new SKRect(0, 0, w, Height));
                break;
            case UiFillMethod.RightToLeft:
                canvas.ClipRect(new SKRect(Width - w, 0, Width, Height));
                break;
            case UiFillMethod.TopToBottom:
                canvas.ClipRect(new SKRect(0, 0, Width, h));
                break;
            case UiFillMethod.BottomToTop:
                canvas.ClipRect(new SKRect(0, Height - h, Width, Height));
                break;
            case UiFillMethod.Ring:
                ClipRing(canvas);
                break;
        }
    }

    private void ClipRing(SKCanvas canvas)
    {
        // Longer than half the diagonal, so the arc lies outside the object and only the wedge's
        // straight sides cut. For 60 by 80 the corners are 50 from the middle and reach is 140.
        float reach = Width + Height;
        using var builder = new SKPathBuilder();
        builder.MoveTo(Width / 2, Height / 2);
        // Starts at -90 degrees, straight up, and sweeps clockwise: an amount of 0.25 leaves the
        // upper right quarter. The false joins the arc to the middle with a line instead of
        // starting a new contour.
        builder.ArcTo(
            new SKRect((Width / 2) - reach, (Height / 2) - reach, (Width / 2) + reach, (Height / 2) + reach),
            -90, 360 * fillAmount, false);
        builder.Close();
        using SKPath wedge = builder.Detach();
        canvas.ClipPath(wedge, antialias: true);
    }
}
