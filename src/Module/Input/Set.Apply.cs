using System.Globalization;

namespace Kelto.Module;

/// <summary>Applies the settings, and takes those that the user has on the server.</summary>
public sealed partial class Set
{
    /// <summary>At the start: applies what the user has once saved with the panel, else the program's own look stays.</summary>
    public static void RestoreAppSetting()
    {
        if (Saved.Has("EngineLight"))
        {
            InitAppSetting();
        }
    }

    /// <summary>Applies what is saved.</summary>
    public static void InitAppSetting()
    {
        Kept.LowPower = SavedOr("LowPower", Kept.LowPower);
        Kept.LowQuality = SavedOr("LowQuality", Kept.LowQuality);
        Kept.LowMemory = SavedOr("LowMemory", Kept.LowMemory);
        QualityManager.SetAppQuality(Kept.LowMemory, Kept.LowQuality, Kept.LowPower);
        defultColor = Saved.GetText("EngineColor", defultColor);
        defultLight = Saved.GetText("EngineLight", defultLight);
        if (ThemeOf(defultColor) is { } theme)
        {
            SceneEvenrimentSetting.instance.SetBgColor(theme);
        }
        else
        {
            kelto_log.error_log("SetBg color error");
        }

        SendToScene(SceneReactMessage.SetLightValue, defultLight);
        defultTouchZoomSpeed = Saved.GetText("defultTouchZoomSpeed", defultTouchZoomSpeed);
        ApplyPinchSpeed();
    }

    /// <summary>Takes colour and light from the server; without an answer the saved ones stay.</summary>
    public static async Task LoadUserSet()
    {
        var server = new SceneConfig { EngineColor = defultColor, EngineLight = defultLight.ToInt32() };
        if (await server.Load())
        {
            defultColor = server.EngineColor;
            defultLight = server.EngineLight.ToString(CultureInfo.InvariantCulture);
            SaveColourAndLight();
        }
    }

    /// <summary>Saves and applies what the panel shows.</summary>
    public void SetExcute()
    {
        SaveScreenMode();
        SaveColourAndLight();
        QualityManager.SetAppQuality(Kept.LowMemory, Kept.LowQuality, Kept.LowPower);
        Saved.Set("LowPower", Kept.LowPower.ToString());
        Saved.Set("PrintLog", Kept.PrintLog.ToString());
        Saved.Set("LowQuality", Kept.LowQuality.ToString());
        SaveLowMemory(Kept.LowMemory.ToString());
        SceneReactMessage? command = defultColor switch
        {
            "black" => SceneReactMessage.SetBgBlack,
            "white" => SceneReactMessage.SetBgWhite,
            "gray" => SceneReactMessage.SetBgGray,
            _ => null,
        };
        if (command is { } change)
        {
            SendToScene(change, "");
        }
        else
        {
            kelto_log.error_log("SetBg color error");
        }

        SendToScene(SceneReactMessage.SetLightValue, defultLight);
        Saved.Set("defultTouchZoomSpeed", defultTouchZoomSpeed);
        ApplyPinchSpeed();
    }

    private static void SendToScene(SceneReactMessage command, string data) =>
        EngineMessageManager.Instance.ReactToPcMessage(command, data);

    private static void SaveColourAndLight()
    {
        Saved.Set("EngineColor", defultColor);
        Saved.Set("EngineLight", defultLight);
    }

    private static void ApplyPinchSpeed()
    {
        if (float.TryParse(defultTouchZoomSpeed, CultureInfo.InvariantCulture, out float speed))
        {
            TouchController.instance.ZoomSpeed = speed;
        }
    }

    /// <summary>Text that is neither "true" nor "false" changes nothing.</summary>
    private static bool SavedOr(string key, bool now) => bool.TryParse(Saved.GetText(key), out bool value) ? value : now;
}
