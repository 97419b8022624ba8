using System.Numerics;

namespace Kelto.Ui.Toolkit;

/// <summary>
/// Anything on a page: a place and size in its parent (origin top left, y down), its look, its events and
/// slots for the data of whoever uses it.
/// </summary>
public partial class UiObject : IDisposable
{
    private static long count;
    private float x;
    private float y;
    private float width;
    private float height;
    private Vector2 scale = Vector2.One;
    private Vector2 pivot;
    private bool isPivotAnchor;
    private float rotation;
    private float alpha = 1;
    private bool isVisible = true;
    private bool isAway;
    private bool isTouchable = true;
    private bool isGrayed;
    private int sortingOrder;

    public string Id { get; } = $"_n{Interlocked.Increment(ref count)}";

    public string Name { get; set; } = "";

    /// <summary>The name of the package item that the object was made from; code may change it.</summary>
    public string DisplayName { get; set; } = "";

    /// <summary>The address of the package item, "ui://Package/Component"; empty for objects made in code.</summary>
    public string ResourceUrl { get; internal set; } = "";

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

    public Vector2 Position
    {
        get => new(x, y);
        set => SetPosition(value.X, value.Y);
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

    public Vector2 Size
    {
        get => new(width, height);
        set => SetSize(value.X, value.Y);
    }

    /// <summary>-1 mirrors.</summary>
    public Vector2 Scale
    {
        get => scale;
        set => Change(ref scale, value);
    }

    /// <summary>The fixed point of scale and turn, as a fraction of the size.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>With it the position is that of the pivot instead of the upper left corner.</summary>
    public bool IsPivotAnchor
    {
        get => isPivotAnchor;
        set => Change(ref isPivotAnchor, value);
    }

    /// <summary>Degrees, clockwise.</summary>
    public float Rotation
    {
        get => rotation;
        set => Change(ref rotation, value);
    }

    public float Alpha
    {
        get => alpha;
        set
        {
            Change(ref alpha, value);
            KeepForPage(UiTrait.Alpha);
        }
    }

    public bool IsVisible
    {
        get => isVisible;
        set
        {
            if (isVisible != value)
            {
                isVisible = value;
                VisibilityChanged();
            }
        }
    }

    public bool IsTouchable
    {
        get => isTouchable;
        set => isTouchable = value;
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

        float dx = newX - x;
        float dy = newY - y;
        x = newX;
        y = newY;
        PositionChanged(dx, dy);
        TellFollowers(dx, dy, 0, 0);
        KeepForPage(UiTrait.Place);
        group?.MemberMoved();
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
        HoldTies(newWidth - oldWidth, newHeight - oldHeight);
        SizeChanged(oldWidth, oldHeight);
        TellFollowers(0, 0, newWidth - oldWidth, newHeight - oldHeight);
        FireKnown("sizeChanged"); // whoever hears it finds all parts in their new places
        KeepForPage(UiTrait.Size);
        TellContainer();
        Invalidate();
    }

    /// <summary>Puts the object into the middle of its parent.</summary>
    public void Centre()
    {
        if (Parent is { } parent)
        {
            SetPosition(MathF.Round((parent.Width - width) / 2), MathF.Round((parent.Height - height) / 2));
        }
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
        Group = null;
        UntieAll();
        ClearEvents();
        GC.SuppressFinalize(this);
    }

    public override string ToString() => $"{GetType().Name} {Name}";

    /// <summary>Runs once the parent has given this child its name, place, data, title and state.</summary>
    protected internal virtual void SetupAfterAdd()
    {
    }

    protected virtual void GrayedChanged()
    {
    }

    protected virtual void PositionChanged(float dx, float dy)
    {
    }

    protected virtual void SizeChanged(float oldWidth, float oldHeight)
    {
    }

    /// <summary>Takes a value that only the drawing shows. An unchanged value costs nothing.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Invalidate();
        }
    }

    private protected void VisibilityChanged()
    {
        SeenChanged();
        TellContainer();
        Enter();
        Invalidate();
    }
}
