using System.Numerics;

namespace Kelto.Ui.Toolkit;

/// <summary>
/// Anything on a page: a place and size in its parent (origin top left, y down), its look, its events and
/// slots for the data of whoever uses it.
/// </summary>
public partial class UiObject : IDisposable
{
    private static int count;
    private float x;
    private float y;
    private float width;
    private float height;
    private float alpha = 1;
    private bool isVisible = true;
    private bool isTouchable = true;
    private bool isGrayed;
    private int sortingOrder;

    public string Id { get; } = $"_n{Interlocked.Increment(ref count)}";

    public string Name { get; set; } = "";

    /// <summary>The name of the package item that the object was made from; code may change it.</summary>
    public string DisplayName { get; set; } = "";

    /// <summary>The address of the package item, "ui://Package/Component"; empty for objects made in code.</summary>
    public string ResourceUrl { get; internal set; } = "";

    public UiComponent? Parent { get; internal set; }

    /// <summary>The page root above; none while the object is not shown anywhere.</summary>
    public UiRoot? Root => this as UiRoot ?? Parent?.Root;

    public bool IsOnStage => Root is not null;

    /// <summary>True when the object and all above it are visible and on the stage.</summary>
    public bool IsShown => isVisible && (this is UiRoot || (Parent?.IsShown ?? false));

    /// <summary>Text from the layout, or any object that code keeps here.</summary>
    public object? Data { get; set; }

    /// <summary>A second slot: the function or the row that a page or item stands for.</summary>
    public virtual object? DataB { get; set; }

    public float X
    {
        get => x;
        set => SetPosition(value, y);
    }

    public float Y
    {
        get => y;
        set => SetPosition(x, value);
    }

    public float Width
    {
        get => width;
        set => SetSize(value, height);
    }

    public float Height
    {
        get => height;
        set => SetSize(width, value);
    }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>The fixed point of scale and turn, as a fraction of the size.</summary>
    public Vector2 Pivot { get; set; }

    /// <summary>With it the position is that of the pivot instead of the upper left corner.</summary>
    public bool IsPivotAnchor { get; set; }

    /// <summary>Degrees, clockwise.</summary>
    public float Rotation { get; set; }

    public float Alpha
    {
        get => alpha;
        set => Change(ref alpha, value);
    }

    public bool IsVisible
    {
        get => isVisible;
        set => Change(ref isVisible, value);
    }

    public bool IsTouchable
    {
        get => isTouchable;
        set => Change(ref isTouchable, value);
    }

    public bool IsGrayed
    {
        get => isGrayed;
        set
        {
            if (isGrayed != value)
            {
                isGrayed = value;
                GrayedChanged();
                Invalidate();
            }
        }
    }

    /// <summary>Neither grayed nor untouchable; setting it sets both.</summary>
    public bool IsEnabled
    {
        get => isTouchable && !isGrayed;
        set
        {
            IsGrayed = !value;
            IsTouchable = value;
        }
    }

    /// <summary>Higher ones lie on top of their siblings; equal ones keep the order of the children.</summary>
    public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            if (sortingOrder != value)
            {
                sortingOrder = value;
                Parent?.SortChildren();
            }
        }
    }

    public bool IsDisposed { get; private set; }

    /// <summary>What the object says: its own text, or that of its title.</summary>
    public virtual string? Text { get; set; }

    /// <summary>The address of its picture.</summary>
    public virtual string? Icon { get; set; }

    public void SetPosition(float newX, float newY)
    {
        if (x == newX && y == newY)
        {
            return;
        }

        x = newX;
        y = newY;
        PositionChanged();
        Invalidate();
    }

    public void SetSize(float newWidth, float newHeight)
    {
        newWidth = Math.Max(0, newWidth);
        newHeight = Math.Max(0, newHeight);
        if (width == newWidth && height == newHeight)
        {
            return;
        }

        float oldWidth = width;
        float oldHeight = height;
        width = newWidth;
        height = newHeight;
        SizeChanged(oldWidth, oldHeight);
        Invalidate();
    }

    public void RemoveFromParent() => Parent?.RemoveChild(this);

    public virtual void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        IsDisposed = true;
        RemoveFromParent();
        ClearEvents();
        GC.SuppressFinalize(this);
    }

    /// <summary>Runs each frame while the object is shown, after routines and before drawing.</summary>
    protected internal virtual void OnUpdate()
    {
    }

    /// <summary>Runs once the parent has given this child its name, place, data, title and state.</summary>
    protected internal virtual void SetupAfterAdd()
    {
    }

    protected virtual void GrayedChanged()
    {
    }

    protected virtual void PositionChanged()
    {
    }

    protected virtual void SizeChanged(float oldWidth, float oldHeight) => OnSizeChanged.Fire();

    /// <summary>What is drawn here has to be drawn anew.</summary>
    protected internal virtual void Invalidate() => Parent?.Invalidate();

    private void Change<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (!field.Equals(value))
        {
            field = value;
            Invalidate();
        }
    }
}
