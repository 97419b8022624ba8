using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The part of the screen that shows the model, while a slide gives it less than the whole.</summary>
public static class ModelDisplayWindow
{
    private sealed class Shared
    {
        public bool IsActive { get; set; }

        public RectangleF Rectangle { get; set; }
    }

    private static Shared Kept => World.Current.Single<Shared>();

    public static void Open() => Kept.IsActive = true;

    public static void Close() => Kept.IsActive = false;

    public static bool isOpened() => Kept.IsActive;

    public static void set(Vector3 location, float width, float height) =>
        Kept.Rectangle = new RectangleF(location.X, location.Y, width, height);

    public static void SetWithRect(RectangleF rect) => Kept.Rectangle = rect;

    public static void resetFullScreen() =>
        Kept.Rectangle = new RectangleF(0, 0, World.Current.Screen.Width, World.Current.Screen.Height);

    /// <summary>No point is inside any more.</summary>
    public static void DisableTouchEvent()
    {
        Open();
        Kept.Rectangle = new RectangleF(-World.Current.Screen.Width, -World.Current.Screen.Height, 0, 0);
    }

    /// <summary>The edges are outside.</summary>
    public static bool isInWindow(Vector3 point)
    {
        RectangleF at = Kept.Rectangle;
        return !Kept.IsActive || (at.X < point.X && point.X < at.Right && at.Y < point.Y && point.Y < at.Bottom);
    }
}
