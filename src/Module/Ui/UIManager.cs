using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What every page reads of the app's user interface.</summary>
public static class UIManager
{
    private sealed class Shared
    {
        public SceneObject? Root { get; set; }

        public bool IsHorizontal { get; set; }

        public float StatusBarHeight { get; set; } = 30;

        public float BottomKeyBoardBarHeight { get; set; }
    }

    private static Shared Kept => World.Current.Single<Shared>();

    public static SceneObject? UIParent
    {
        get => Kept.Root;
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

    public static void Initialize() => UIParent?.SetLayerOfTree(Layers.Number("UI"));

    public static void InitScreenOrientation(bool isH)
    {
        kelto_log.kelto_write_log($"当前是否为横屏:{isH}");
        IsHorizontal = isH;
    }

    public static void Clear()
    {
    }

    public static void ShowAlertModule(
        bool isHorizotal, string? cont, string? title, string? yes, string? no, Action? Y, Action? N)
    {
    }

    public static void ShowAlertModule(Action confirm, Action cancel)
    {
    }
}
