/*
 * Holds the settings in one Values object that belongs to the current World; the static properties
 * only pass through to it. Setting a property changes memory alone: UpdateConfig writes the file
 * anew from these values, and GetConfig reads it back and applies it.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The settings file gives the level as its number, 0 for Low up to 3 for Perfect, so a change of
/// order would change what existing files mean.
/// </summary>
public enum NewQualityLevel
{
    Low,
    Mid,
    High,
    Perfect,
}

/// <summary>
/// The desktop's settings, kept in "Setting.json" in the user's folder. A file of another build is thrown away.
/// </summary>
public static partial class ComponentConfig
{
    public static string? SoftName { get => Kept.SoftName; set => Kept.SoftName = value; }

    public static NewQualityLevel qualityLevel { get => Kept.qualityLevel; set => Kept.qualityLevel = value; }

    public static bool OpenTouchControlPanel { get => Kept.OpenTouchControlPanel; set => Kept.OpenTouchControlPanel = value; }

    public static bool CheckResChange { get => Kept.CheckResChange; set => Kept.CheckResChange = value; }

    public static bool SwitchScreenReloadScene { get => Kept.SwitchScreenReloadScene; set => Kept.SwitchScreenReloadScene = value; }

    public static bool FullScreen
    {
        get => Kept.fullScreen;
        set
        {
            Kept.fullScreen = value;
            Log.Error($"set fullScreen value :{value}");
        }
    }

    /// <summary>
    /// GetConfig looks at this before it reads the file, so a value that comes from the file opens
    /// the folder only at the next GetConfig.
    /// </summary>
    public static bool IsOpenFile { get => Kept.IsOpenFile; set => Kept.IsOpenFile = value; }

    /// <summary>Change of scale for each pixel of a pinch.</summary>
    public static float TouchZoomSpeed { get => Kept.TouchZoomSpeed; set => Kept.TouchZoomSpeed = value; }

    /// <summary>
    /// The file's key of this name is also the mark by which IsOwn knows the file; without it,
    /// UpdateConfig puts the file aside as foreign.
    /// </summary>
    public static float PoumianTouchZoomSpeed { get => Kept.PoumianTouchZoomSpeed; set => Kept.PoumianTouchZoomSpeed = value; }

    /// <summary>Percent of the scale for each step of the wheel.</summary>
    public static float MouseZoomSpeed { get => Kept.MouseZoomSpeed; set => Kept.MouseZoomSpeed = value; }

    public static float RotationSpeed { get => Kept.RotationSpeed; set => Kept.RotationSpeed = value; }

    public static bool IsShowFps { get => Kept.IsShowFps; set => Kept.IsShowFps = value; }

    /// <summary>
    /// Read from the file as a float and cut to a whole number, so 59.9 becomes 59.
    /// </summary>
    public static int LimitFrame { get => Kept.LimitFrame; set => Kept.LimitFrame = value; }

    public static bool ChangeDevSize { get => Kept.ChangeDevSize; set => Kept.ChangeDevSize = value; }

    public static int TestScreenSize { get => Kept.TestScreenSize; set => Kept.TestScreenSize = value; }

    public static string FalcoKeyWord { get => Kept.FalcoKeyWord; set => Kept.FalcoKeyWord = value; }

    public static bool isUpdateCheck { get => Kept.isUpdateCheck; set => Kept.isUpdateCheck = value; }

    /// <summary>
    /// Looked up at each access and not kept in a static field, so the settings follow
    /// World.Current.
    /// </summary>
    private static Values Kept => World.Current.Single<Values>();

    /// <summary>
    /// The initial values serve twice: SetConfig writes most of them into a new file, and Apply
    /// keeps them for keys that are missing or unreadable.
    /// </summary>
    private sealed class Values
    {
        public string? SoftName { get; set; }

        public NewQualityLevel qualityLevel { get; set; } = NewQualityLevel.Perfect;

        public bool OpenTouchControlPanel { get; set; }

        public bool CheckResChange { get; set; }

        public bool SwitchScreenReloadScene { get; set; } = true;

        public bool fullScreen { get; set; }

        public bool IsOpenFile { get; set; }

        public float TouchZoomSpeed { get; set; } = 0.008f;

        public float PoumianTouchZoomSpeed { get; set; } = 0.02f;

        public float MouseZoomSpeed { get; set; } = 5;

        public float RotationSpeed { get; set; } = 2;

        public bool IsShowFps { get; set; }

        public int LimitFrame { get; set; } = 30;

        public bool ChangeDevSize { get; set; }

        public int TestScreenSize { get; set; } = 30;

        public string FalcoKeyWord { get; set; } = "QBTN V1.0.0";

        public bool isUpdateCheck { get; set; } = true;
    }
}
