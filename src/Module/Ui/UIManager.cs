using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// What every page and panel reads of the app's user interface: orientation, bars, the parent of app-wide panels.
/// The panels themselves are shown by name, see the other parts of this class.
/// </summary>
public static partial class UIManager
{
    public const int DesignWidth_H = 2048;
    public const int DesignHeight_H = 1536;
    public const int DesignWidth_V = 1080;
    public const int DesignHeight_V = 1920;
    public const int MaxSortingOrder = 1000;

    private sealed partial class Shared
    {
        public SceneObject? Root { get; set; }

        public bool IsHorizontal { get; set; }

        public float StatusBarHeight { get; set; } = 30;

        public float BottomKeyBoardBarHeight { get; set; }

        public FGUIPackageManager PackageManager { get; } = new();
    }

    /// <summary>The object below which app-wide panels live.</summary>
    public static SceneObject? UIParent
    {
        get => Kept.Root.Alive();
        set => Kept.Root = value;
    }

    /// <summary>Whether the UI is laid out in landscape.</summary>
    public static bool IsHorizontal
    {
        get => Kept.IsHorizontal;
        set => Kept.IsHorizontal = value;
    }

    public static float StatusBarHeight
    {
        get => Kept.StatusBarHeight;
        set => Kept.StatusBarHeight = value;
    }

    public static float BottomKeyBoardBarHeight
    {
        get => Kept.BottomKeyBoardBarHeight;
        set => Kept.BottomKeyBoardBarHeight = value;
    }

    /// <summary>Counts which scenes use which packages.</summary>
    public static FGUIPackageManager PackageManager => Kept.PackageManager;

    /// <summary>The size that pages and panels are designed for in the orientation of now.</summary>
    public static Vector2 DesignSize => DesignSizeOf(IsHorizontal);

    private static Shared Kept => World.Current.Single<Shared>();

    public static Vector2 DesignSizeOf(bool isHorizontal) => isHorizontal
        ? new Vector2(DesignWidth_H, DesignHeight_H)
        : new Vector2(DesignWidth_V, DesignHeight_V);

    public static void Initialize() => UIParent?.SetLayerOfTree(Layers.Number("UI"));

    public static void InitScreenOrientation(bool isH)
    {
        kelto_log.kelto_write_log($"当前是否为横屏:{isH}");
        IsHorizontal = isH;
        UiRoot.Current.SetDesignSize(DesignSize.X, DesignSize.Y);
    }

    /// <summary>Places a rectangle like another one; its size stays.</summary>
    public static void CopyRect(CanvasRect org, CanvasRect tag)
    {
        tag.Pivot = org.Pivot;
        tag.Place.LocalPosition = org.Place.LocalPosition;
        tag.AnchorMin = org.AnchorMin;
        tag.AnchorMax = org.AnchorMax;
        tag.AnchoredPosition = org.AnchoredPosition;
    }

    /// <summary>The point of a panel in front of all that lies under a pixel.</summary>
    public static Vector3 GetPositionbyInput(CanvasRect f, Vector3 v) =>
        f.TryGetWorldPoint(new Vector2(v.X, v.Y), null, out Vector3 world) ? world : default;

    /// <summary>Lays a part of a panel out anew once this frame has ended.</summary>
    public static void RefreshLayout(CanvasRect rect)
    {
        Tick.StartRoutineInvoke(AtEndOfFrame());

        System.Collections.IEnumerator AtEndOfFrame()
        {
            yield return Wait.EndOfFrame;
            if (!rect.IsGone)
            {
                CanvasArranger.RebuildNow(rect);
            }
        }
    }
}
