/*
 * Draws one BoxLook over the object's own size, or stands in for another object until ReplaceBy
 * swaps it. Colour, DrawRect and DrawRoundRect all end in the Look setter, so that is the one
 * place where a changed look is stored and kept for the controllers' pages.
 */
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>A drawn rectangle, rounded rectangle or ellipse; or a placeholder for another object.</summary>
public class UiGraph : UiObject, IUiColoured, IUiBox
{
    private BoxLook look;

    public BoxLook Look
    {
        get => look;
        set
        {
            // The new look has to stand before the traits are kept, as UiGear.Keep reads them back
            // from the object. Colour and Fill are both kept because both read the same fill here.
            Change(ref look, value);
            KeepForPage(UiTrait.Colour);
            KeepForPage(UiTrait.Fill);
            KeepForPage(UiTrait.LineColour);
            KeepForPage(UiTrait.LineWidth);
        }
    }

    public Colour Colour
    {
        get => look.Fill;
        set => Look = look with { Fill = value };
    }

    /// <summary>
    /// Grows by the overhang on each side: an area of 100 by 50 with an overhang of 2 becomes 104
    /// by 54.
    /// </summary>
    internal override SKRect OwnArea => SKRect.Inflate(base.OwnArea, look.Overhang, look.Overhang);

    private protected override bool TakesTouch => look.IsSeen || base.TakesTouch;

    public void DrawRect(float width, float height, float lineWidth, Colour line, Colour fill) =>
        Draw(BoxShape.Rectangle, width, height, lineWidth, line, fill, default);

    public void DrawRoundRect(float width, float height, float lineWidth, Colour line, Colour fill, Corners corners) =>
        Draw(BoxShape.RoundedRectangle, width, height, lineWidth, line, fill, corners);

    /// <summary>Another object takes the graph's name, place among the children, size, visibility and ties.</summary>
    public void ReplaceBy(UiObject other)
    {
        // Without a parent nothing happens, and the graph isn't disposed either.
        if (Parent is not { } parent)
        {
            return;
        }

        // Read before the graph is removed, since afterwards it has no place to hand on.
        int index = parent.GetChildIndex(this);
        other.Name = Name;
        other.SetPosition(X, Y);
        other.SetSize(Width, Height);
        other.IsVisible = IsVisible;
        other.TakeTies(this);
        parent.RemoveChild(this);
        parent.AddChildAt(other, index);
        other.Group = Group;
        // Comes last, after name, size, ties and group have been passed on.
        Dispose();
    }

    protected override void Draw(SKCanvas canvas) => look.Draw(canvas, new SKRect(0, 0, Width, Height));

    private void Draw(BoxShape shape, float width, float height, float lineWidth, Colour line, Colour fill, Corners corners)
    {
        SetSize(width, height);
        Look = look with { Shape = shape, LineWidth = lineWidth, Line = line, Fill = fill, Corners = corners };
    }
}
