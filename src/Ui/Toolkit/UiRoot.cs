using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>
/// The component that holds all pages, follows the window's size and brings them touches, keys and frames.
/// </summary>
public sealed partial class UiRoot : UiComponent
{
    private readonly World world = World.Current;
    private readonly List<UiObject> changed = [];
    private readonly List<UiObject> updated = [];
    private readonly List<UiObject> updating = [];
    private readonly List<(UiObject Owner, Action Work)> nextFrame = [];
    private readonly List<UiScrollPane> gliding = [];
    private readonly HashSet<UiLoader> live = [];
    private readonly Damage damage = new();
    private float designWidth = 1080;
    private float designHeight = 1920;

    public UiRoot()
    {
        Name = DisplayName = "Root";
        Root = this;
        Touches = new UiTouches(this);
        world.Screen.Resized += Fit;
        world.Screen.Resized += () => HidePopup(); // they hang on what stands elsewhere now
        world.Frame.InputReady += SendKeys;
        Pointers.Current.Began += TouchBegan;
        world.Frame.LayoutDue += Step;
        Palette.Current.GroundChanged += () => RefreshTonesBelow(this);
        Fit();
        PageSheets.Current.Add(this);
        TouchOrder.Current.Pages = Touches;
    }

    public static UiRoot Current => World.Current.Single<UiRoot>();

    /// <summary>Pixels of the window for one unit of a page.</summary>
    public float ContentScale { get; private set; } = 1;

    /// <summary>The pages as a surface for touches.</summary>
    public ITouchSurface TouchSurface => Touches;

    /// <summary>Sees each click before the ordinary handlers do and may keep it: true means taken.</summary>
    public Func<UiObject, bool>? ClickTaker { get; set; }

    /// <summary>The innermost object under the mouse or the only finger; its ancestors are its parents.</summary>
    public UiObject? TouchTarget => Touches.Find(Pointers.Current.MousePosition);

    internal UiTouches Touches { get; }

    public void SetDesignSize(float width, float height)
    {
        designWidth = width;
        designHeight = height;
        Fit();
    }

    /// <summary>The object that a touch at a point in root coordinates is for; none lets it through.</summary>
    public UiObject? FindAt(Vector2 point) => IsTouchable ? HitTest(point) : null;

    public Vector2 FromWindow(Vector2 pixel) => pixel / ContentScale;

    /// <summary>Nothing is above the root to tell.</summary>
    internal override UiObject? HitTest(Vector2 point)
    {
        UiObject? hit = base.HitTest(point);
        return hit == this ? null : hit;
    }

    internal void AddChanged(UiObject known) => changed.Add(known);

    internal void AddUpdated(UiObject known) => updated.Add(known);

    internal void AddGliding(UiScrollPane pane) => gliding.Add(pane);

    /// <summary>Follows a loader whose texture goes on changing.</summary>
    internal void Watch(UiLoader loader) => live.Add(loader);

    internal void CallNext(UiObject owner, Action work) => nextFrame.Add((owner, work));

    internal void Forget(UiObject gone)
    {
        gone.AddPaintedArea(damage);
        updated.Remove(gone);
        if (Focused == gone)
        {
            Focused = null;
        }
    }

    /// <summary>Takes the colours for another ground, or for the one under the 3D picture.</summary>
    internal static void RefreshTonesBelow(UiObject at, string? over = null)
    {
        at.RefreshTones(over);
        foreach (UiObject child in (at as UiComponent)?.Everything().ToArray() ?? [])
        {
            RefreshTonesBelow(child, over);
        }
    }

    private void PaintArea(SKCanvas canvas, SKRect area)
    {
        canvas.Save();
        canvas.Scale(ContentScale);
        PaintChildren(new UiBrush(canvas, area, SKMatrix.CreateScale(ContentScale, ContentScale)));
        canvas.Restore();
    }

    /// <summary>The hooks of one frame; one that fails is called again in the next.</summary>
    private void Step()
    {
        CloseLostPopups();
        foreach (UiScrollPane pane in gliding.ToArray())
        {
            if (!pane.Glide(world.Clock.FrameTime))
            {
                gliding.Remove(pane);
            }
        }

        (UiObject Owner, Action Work)[] due = [.. nextFrame];
        nextFrame.Clear();
        foreach ((UiObject owner, Action work) in due)
        {
            if (!owner.IsDisposed)
            {
                Guard.Run(owner, work);
            }
        }

        live.RemoveWhere(static loader => !loader.FollowTexture());
        updating.Clear();
        updating.AddRange(updated); // hooks add and remove others
        foreach (UiObject known in updating)
        {
            if (known.IsShown)
            {
                Guard.Run(known, known.OnUpdate);
            }
        }
    }

    private void Fit()
    {
        ContentScale = Math.Min(world.Screen.Width / designWidth, world.Screen.Height / designHeight);
        SetSize(world.Screen.Width / ContentScale, world.Screen.Height / ContentScale);
    }
}
