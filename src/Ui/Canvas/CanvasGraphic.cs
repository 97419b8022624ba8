using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>Something visible on a panel.</summary>
public abstract class CanvasGraphic : Component
{
    private Colour colour = Colour.White;
    private float shine = 1;
    private Colour tint = Colour.White;

    public Colour Colour
    {
        get => colour;
        set => Change(ref colour, value);
    }

    /// <summary>A second alpha for effects, such as a check mark that fades; the colour keeps its own.</summary>
    public float Shine
    {
        get => shine;
        set => Change(ref shine, value);
    }

    /// <summary>A colour over the whole for states, such as a press; white leaves it as it is.</summary>
    public Colour Tint
    {
        get => tint;
        set => Change(ref tint, value);
    }

    public bool TakesTouches { get; set; } = true;

    public CanvasRect Rect => Object.GetOrAdd<CanvasRect>();

    /// <summary>Grows with each visible change.</summary>
    public virtual int Version { get; private set; }

    /// <summary>The size that its content would like to have at a width, which may be infinite; zero for no wish.</summary>
    public virtual Vector2 WishedSize(float width) => Vector2.Zero;

    /// <summary>Draws into a rectangle of this size, origin at the upper left, y down.</summary>
    public abstract void Paint(SKCanvas canvas, Vector2 size);

    /// <summary>How far it draws beyond its rectangle, such as a shadow.</summary>
    protected internal virtual float Reach => 0;

    protected void Changed() => Version++;

    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Changed();
        }
    }
}
