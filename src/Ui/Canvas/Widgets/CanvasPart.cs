using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>
/// A packaged component as a widget on a panel: a button, an input or a list with the look and behaviour that it has
/// on pages. Touches go on to its own parts.
/// </summary>
public sealed class CanvasPart : CanvasGraphic, IMeasuredContent, ICanvasPress, ICanvasClick, ICanvasDrag, ICanvasWheel, IFollowsLanguage
{
    private static readonly SKRect everywhere = new(-1e6f, -1e6f, 1e6f, 1e6f);

    private string package = "Common";
    private LayoutElement? source;
    private bool isCare;
    private string? ground;
    private int contentVersion;
    [NotCopied]
    private UiObject? shown;
    [NotCopied]
    private UiTouch? touch;

    /// <summary>The component itself, made when it is first asked for.</summary>
    public UiObject Shown => shown ??= Make();

    public UiComponent Component => (UiComponent)Shown;

    /// <summary>A ground of its own; none follows the one under the 3D picture.</summary>
    public string? Ground
    {
        get => ground;
        set
        {
            ground = value;
            TakeTones();
        }
    }

    public string Text
    {
        get => Shown.Text ?? "";
        set
        {
            if (Shown.Text != value)
            {
                Shown.Text = value;
                contentVersion++;
            }
        }
    }

    public string Icon
    {
        get => Shown.Icon ?? "";
        set
        {
            Shown.Icon = value;
            contentVersion++;
        }
    }

    int IMeasuredContent.ContentVersion => contentVersion;

    /// <summary>What it is made from: a line of a layout file.</summary>
    internal void Describe(string inPackage, LayoutElement element, bool isLarge)
    {
        package = inPackage;
        source = element;
        isCare = isLarge;
    }

    public override Vector2 WishedSize(float width)
    {
        float wide = Shown.NaturalWidth();
        if (!float.IsInfinity(width) && Shown.WidthRule != UiSizing.Fixed)
        {
            wide = MathF.Min(wide, width);
        }

        return new Vector2(wide, Shown.NaturalHeight());
    }

    public override void Paint(SKCanvas canvas, Vector2 size)
    {
        Shown.SetSize(size.X, size.Y);
        Shown.Paint(new UiBrush(canvas, everywhere, SKMatrix.Identity));
    }

    protected internal override float Reach => 112; // the widest shadow of components

    public void Pressed(CanvasPointer pointer)
    {
        Vector2 at = Inside(pointer);
        if (Shown.HitTest(at) is { } target)
        {
            var finger = new Pointer(pointer.Id) { ClickCount = pointer.ClickCount };
            touch = new UiTouch(finger, target, UiDispatch.Way(target)) { Position = at, Start = at };
            touch.Way.ForEach(above => above.Pressed(touch));
            UiDispatch.Send(target, Context("touchBegin", at));
        }
    }

    public void Dragged(CanvasPointer pointer)
    {
        if (touch is null)
        {
            return;
        }

        Vector2 at = Inside(pointer);
        touch.Move = at - touch.Position;
        touch.Position = at;
        touch.Seconds = World.Clock.FrameTime;
        touch.Dragger ??= touch.Way.Find(above => above.TakesDrag(touch));
        touch.Dragger?.Dragged(touch);
    }

    public void DragEnded(CanvasPointer pointer) => Released(pointer);

    public void Released(CanvasPointer pointer)
    {
        touch?.Way.ForEach(above => above.Released(touch));
        touch = null;
    }

    public void Clicked(CanvasPointer pointer)
    {
        Vector2 at = Inside(pointer);
        if (Shown.HitTest(at) is { } target)
        {
            UiDispatch.Send(target, Context("click", at));
        }
    }

    public void Wheeled(float turns)
    {
        Vector2 at = Inside(new CanvasPointer { Position = World.Input.Pointer, Viewer = Object.GetAbove<CanvasSurface>()?.Viewer });
        UiDispatch.Wheel(Shown.HitTest(at), turns);
    }

    void IFollowsLanguage.Retell()
    {
        shown?.Retell();
        contentVersion++;
    }

    protected override void SwitchedOn()
    {
        Shown.EnterStage(UiRoot.Current);
        TakeTones();
        Palette.Current.GroundChanged += TakeTones;
    }

    protected override void SwitchedOff()
    {
        shown?.LeaveStage();
        Palette.Current.GroundChanged -= TakeTones;
    }

    protected override void Destroyed() => shown?.Dispose();

    /// <summary>It stands below no page that would tell it of another ground.</summary>
    private void TakeTones() => UiRoot.RefreshTonesBelow(Shown, Ground);

    private UiObject Make()
    {
        UiObject made = source is null ? new UiComponent() : World.Single<UiPackageShelf>().CreatePart(package, source, isCare);
        made.SetPosition(0, 0);
        made.IsVisible = true; // the scene object hides it
        if (source is not null && UiLookReader.IsTurned(source))
        {
            (made.Scale, made.Rotation) = (Vector2.One, 0); // the rectangle has taken them over
        }

        made.GuestChanged = Changed;
        return made;
    }

    private UiEventContext Context(string type, Vector2 at) => new(type, Shown.HitTest(at) ?? Shown) { Position = at };

    /// <summary>The touched point from the upper left corner, y down.</summary>
    private Vector2 Inside(CanvasPointer pointer)
    {
        CanvasRect rect = Rect;
        rect.TryGetLocalPoint(pointer.Position, pointer.Viewer, out Vector2 local);
        LocalBox box = rect.Box;
        return new Vector2(local.X - box.X, box.Max.Y - local.Y);
    }
}
