namespace Kelto.Module;

public static class ProjectSetting
{
    public const int StandardScreenWidth = 2048;
    public const int StandardScreenHeight = 1536;
    public const float StandardScreenRatio = 4 / 3f;
    public const int PixelsPerUnit = 100;
    public const float StandardCameraSize = 7.68f;
}

/// <summary>The sizes for which pages are drawn.</summary>
public static class DefaultScreenSize
{
    public const int HorizontalX = 2048;
    public const int HorizontalY = 1536;
    public const int VerticalX = 1080;
    public const int VerticalY = 1920;
}

public static class RuntimePlatformType
{
    public const string Android = "android";
    public const string IOS = "ios";
    public const string Windows = "windows";
    public const int Android_Id = 1;
    public const int IOS_Id = 2;
    public const int Windows_Id = 3;

    /// <summary>Linux counts as a desktop like Windows and macOS.</summary>
    public static string GetCurrentName() => OperatingSystem.IsAndroid() ? Android : OperatingSystem.IsIOS() ? IOS : Windows;

    public static int GetCurrentId() =>
        OperatingSystem.IsAndroid() ? Android_Id : OperatingSystem.IsIOS() ? IOS_Id : OperatingSystem.IsWindows() ? Windows_Id : 0;
}

/// <summary>What the manager of canvas panels tells of a panel.</summary>
public static class UIModuleEvent
{
    public const string OnGetPanelData = "OnGetPanelData";
    public const string OnOpen = "OnOpen";
    public const string OnBack = "OnBack";
    public const string OnClose = "OnClose";
    public const string OnDestory = "OnDestory";
    public const string OnSelect = "OnSelect";
    public const string OnComplete = "OnComplete";
    public const string OnTimeout = "OnTimeout";
    public const string OnChanged = "OnChanged";
    public const string OnUIGridChildNumChanger = "OnUIGridChildNumChanger";
}
