using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>A rectangle around its pivot: left, bottom, width and height, y up.</summary>
public readonly record struct LocalBox(float X, float Y, float Width, float Height)
{
    public Vector2 Min => new(X, Y);

    public Vector2 Max => new(X + Width, Y + Height);
}

/// <summary>
/// The place and size of an object on a panel, tied to the rectangle above it: its anchors are fractions of
/// that rectangle, the rest are distances from them. Y points up. Moving the object itself counts too.
/// </summary>
public sealed class CanvasRect : Component
{
    private Vector2 anchorMin = new(0.5f, 0.5f);
    private Vector2 anchorMax = new(0.5f, 0.5f);
    private Vector2 pivot = new(0.5f, 0.5f);
    private Vector2 sizeDelta = new(100, 100);
    private Vector2 anchored;
    private Vector3 placed;

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>How much larger it is than the room between its anchors; its size when they are one point.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Change(ref sizeDelta, value);
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            TakeMoves();
            return anchored;
        }

        set
        {
            TakeMoves();
            Change(ref anchored, value);
        }
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - (sizeDelta * pivot);
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + (sizeDelta * (Vector2.One - pivot));
        set => SetOffsets(OffsetMin, value);
    }

    public CanvasRect? ParentRect => Object.Parent?.Get<CanvasRect>();

    public Vector2 Size => ((ParentRect?.Size ?? Vector2.Zero) * (anchorMax - anchorMin)) + sizeDelta;

    public float Width => Size.X;

    public float Height => Size.Y;

    /// <summary>The rectangle around its pivot, in its own units.</summary>
    public LocalBox Box
    {
        get
        {
            Vector2 size = Size;
            return new LocalBox(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>The corners in the world: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] Corners
    {
        get
        {
            LocalBox box = Box;
            return
            [
                Place.ToWorld(new Vector3(box.Min, 0)),
                Place.ToWorld(new Vector3(box.X, box.Max.Y, 0)),
                Place.ToWorld(new Vector3(box.Max, 0)),
                Place.ToWorld(new Vector3(box.Max.X, box.Y, 0)),
            ];
        }
    }

    /// <summary>Fills the rectangle above, less a margin.</summary>
    public void Fill(float margin = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        sizeDelta = new Vector2(-2 * margin);
        anchored = Vector2.Zero;
        placed = Place.LocalPosition;
        Arrange();
    }

    /// <summary>Sets a size whatever the anchors are.</summary>
    public void SetSize(Vector2 size) =>
        SizeDelta = size - ((ParentRect?.Size ?? Vector2.Zero) * (anchorMax - anchorMin));

    public void SetWidth(float width) => SetSize(new Vector2(width, Size.Y));

    public void SetHeight(float height) => SetSize(new Vector2(Size.X, height));

    /// <summary>The point of this rectangle's plane under a pixel of the screen; false when the plane is seen from its edge.</summary>
    public bool TryGetWorldPoint(Vector2 screenPoint, Camera? camera, out Vector3 world)
    {
        world = default;
        Ray ray = camera?.RayThrough(screenPoint) ?? new Ray(new Vector3(screenPoint, -100_000), Vector3.UnitZ);
        float slope = Vector3.Dot(ray.Direction, Place.Forward);
        if (MathF.Abs(slope) < 1e-6f)
        {
            return false;
        }

        world = ray.Origin + (ray.Direction * (Vector3.Dot(Place.Position - ray.Origin, Place.Forward) / slope));
        return true;
    }

    /// <summary>The same point from the pivot, in this rectangle's units.</summary>
    public bool TryGetLocalPoint(Vector2 screenPoint, Camera? camera, out Vector2 local)
    {
        bool isMet = TryGetWorldPoint(screenPoint, camera, out Vector3 world);
        Vector3 own = isMet ? Place.ToLocal(world) : default;
        local = new Vector2(own.X, own.Y);
        return isMet;
    }

    /// <summary>Puts this and all below it where their anchors say.</summary>
    internal void Arrange()
    {
        if (Object is null)
        {
            return;
        }

        if (Object.Get<CanvasSurface>() is not { IsDriven: true })
        {
            TakeMoves();
            placed = new Vector3(Reference + anchored, Place.LocalPosition.Z);
            Place.LocalPosition = placed;
        }

        foreach (SceneObject child in Object.Children)
        {
            child.Get<CanvasRect>()?.Arrange();
        }
    }

    /// <summary>A root's size comes from the screen; what is below it follows.</summary>
    internal void Drive(Vector2 size)
    {
        pivot = new Vector2(0.5f, 0.5f);
        anchorMin = anchorMax = Vector2.Zero;
        if (sizeDelta != size)
        {
            sizeDelta = size;
            Arrange();
        }
    }

    protected override void Created() => Arrange();

    protected override void ParentChanged(bool keptWorldPlace)
    {
        if (keptWorldPlace)
        {
            placed = Place.LocalPosition;
            anchored = new Vector2(placed.X, placed.Y) - Reference;
        }

        Arrange();
    }

    /// <summary>The point of the rectangle above from which the position counts, as seen from that one's pivot.</summary>
    private Vector2 Reference
    {
        get
        {
            if (ParentRect is not { } parent)
            {
                return Vector2.Zero;
            }

            LocalBox box = parent.Box;
            return box.Min + (new Vector2(box.Width, box.Height) * (anchorMin + ((anchorMax - anchorMin) * pivot)));
        }
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        sizeDelta = max - min;
        anchored = min + (sizeDelta * pivot);
        placed = Object is null ? placed : Place.LocalPosition;
        Arrange();
    }

    /// <summary>What code or a tween has moved since the last time becomes part of the position.</summary>
    private void TakeMoves()
    {
        if (Object is null)
        {
            return;
        }

        Vector3 now = Place.LocalPosition;
        anchored += new Vector2(now.X - placed.X, now.Y - placed.Y);
        placed = now;
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field != value)
        {
            field = value;
            Arrange();
        }
    }
}
