using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

public enum ScreenMoudle
{
    LanScaple = 0,
    Portrait = 1,
}

/// <summary>Whether the window is wide or high, and what older callers ask of it.</summary>
public static class ResolutionSetting
{
    private sealed class State
    {
        public int Width { get; set; }

        public int Height { get; set; }

        public ScreenMoudle Mode { get; set; }
    }

    private static State Kept => World.Current.Single<State>();

    public static ScreenMoudle ScreenMoudle => Kept.Mode;

    /// <summary>The window's width in pixels, unless another one has been set.</summary>
    public static int width
    {
        get => Kept.Width != 0 ? Kept.Width : World.Current.Screen.Width;
        set => Kept.Width = value;
    }

    public static int height
    {
        get => Kept.Height != 0 ? Kept.Height : World.Current.Screen.Height;
        set => Kept.Height = value;
    }

    /// <summary>Measures now; a square window counts as high.</summary>
    public static ScreenMoudle GetScreenMoudle()
    {
        InitScreenMoudle();
        return Kept.Mode;
    }

    public static void InitScreenMoudle() => Kept.Mode = Measure();

    /// <summary>Measures again and tells whether the mode has changed.</summary>
    public static bool CheckScreen()
    {
        ScreenMoudle before = Kept.Mode;
        return GetScreenMoudle() != before;
    }

    public static void CloseWindow() => World.Current.RequestQuit();

    public static void CloseWindowWithPackageName() => CloseWindow();

    public static IEnumerator _MaxWindow(Action? callback)
    {
        yield return Wait.Seconds(0.5f);
        yield return Wait.Seconds(0.5f);
        callback?.Invoke();
    }

    public static bool Is4KScreen() => false;

    /// <summary>The whole screen or a window, as the desktop's settings say.</summary>
    public static void SetResolutionWithCongfig() => SystemServices.Current.FillScreen?.Invoke(ComponentConfig.FullScreen);

    /// <summary>The window belongs to the user: these requests leave it as it is.</summary>
    public static void ResetResolution()
    {
    }

    public static void SetFullScreenToWindow()
    {
    }

    private static ScreenMoudle Measure() => World.Current.Screen.Height >= World.Current.Screen.Width
        ? ScreenMoudle.Portrait
        : ScreenMoudle.LanScaple;
}
