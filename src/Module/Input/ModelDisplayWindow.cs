using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The parts of the screen that show models, while a slide gives them less than the whole.</summary>
public static class ModelDisplayWindow
{
    private sealed class Shared
    {
        public bool IsActive { get; set; }

        /// <summary>By whose model is seen there.</summary>
        public Dictionary<object, RectangleF> Rectangles { get; } = [];
    }

    private const string Only = "";

    private static Shared Kept => World.Current.Single<Shared>();

    public static void Open() => Kept.IsActive = true;

    public static void Close() => Kept.IsActive = false;

    public static bool isOpened() => Kept.IsActive;

    public static void set(Vector3 location, float width, float height) =>
        SetWithRect(new RectangleF(location.X, location.Y, width, height));

    /// <param name="rect">In pixels.</param>
    /// <param name="owner">Whose it is when there are several.</param>
    public static void SetWithRect(RectangleF rect, object? owner = null) => Kept.Rectangles[owner ?? Only] = rect;

    /// <summary>One of several has gone.</summary>
    public static void Remove(object owner) => Kept.Rectangles.Remove(owner);

    public static void resetFullScreen() =>
        SetWithRect(new RectangleF(0, 0, World.Current.Screen.Width, World.Current.Screen.Height));

    /// <summary>No point is inside any more.</summary>
    public static void DisableTouchEvent()
    {
        Open();
        Kept.Rectangles.Clear();
    }

    /// <summary>The edges are outside.</summary>
    public static bool isInWindow(Vector3 point) => !Kept.IsActive || Kept.Rectangles.Values.Any(at =>
        at.X < point.X && point.X < at.Right && at.Y < point.Y && point.Y < at.Bottom);
}
