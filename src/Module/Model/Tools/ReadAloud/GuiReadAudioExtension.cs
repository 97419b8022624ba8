using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Where the text to read comes from.</summary>
public enum GbuttonType
{
    none,
    normal,
    check,
    twoTextCheck,
    textField,
}

/// <summary>What is added to the text, or said in its place.</summary>
public enum ReadTextType
{
    Default,
    Prefix,
    Suffix,
    Fixed,
    Replace,
}

/// <summary>Handlers that say what was touched before they act.</summary>
public static class GuiReadAudioExtension
{
    public static void AddEventReadAudio(
        this UiObject target, PanelEventType type, Action<UiEventContext> callback, ReadTextType readTextType = ReadTextType.Default,
        GbuttonType buttonType = GbuttonType.normal, string text = "", string prefixText = "", string suffixText = "")
    {
        target.ClearEvents();
        switch (type)
        {
            case PanelEventType.Onclick:
                target.OnClick.Add(() => Read(Compose(TextOf(target, buttonType), readTextType, text, prefixText, suffixText), readTextType));
                target.OnClick.Add(callback);
                break;
            case PanelEventType.onDragMove:
                target.OnDragMove.Add(callback);
                break;
            case PanelEventType.onDragStart:
                target.OnDragStart.Add(callback);
                break;
            case PanelEventType.onDragEnd:
                target.OnDragEnd.Add(callback);
                break;
            case PanelEventType.OnChanged when target is UiButton button:
                button.OnChanged.Add(callback);
                break;
        }
    }

    public static void SendMessageToFayin(string text) => SceneManagement.instance.getCurrentScene()?.SendMessageInScene(
        FunctionID.All_Exclude_Myself, FunctionID.FayinOperarionFunction, SceneMessageCMD.fayin, text, false);

    /// <summary>A toggle says what it was switched to.</summary>
    public static string GetFguiTextFromButton(UiButton button, GbuttonType type)
    {
        string? text = type switch
        {
            GbuttonType.normal => button.Text,
            GbuttonType.check or GbuttonType.twoTextCheck => button.IsSelected ? button.Text : button.SelectedTitle,
            _ => "",
        };
        if (string.IsNullOrEmpty(text))
        {
            Log.Error("no text in this button ,cant read audio");
        }

        return text ?? "";
    }

    private static string TextOf(UiObject target, GbuttonType type) =>
        type == GbuttonType.textField ? target.Text ?? ""
        : type != GbuttonType.none && target is UiButton button ? GetFguiTextFromButton(button, type)
        : "";

    private static string Compose(string read, ReadTextType type, string text, string prefix, string suffix) => type switch
    {
        ReadTextType.Prefix => prefix + read,
        ReadTextType.Suffix => read + suffix,
        ReadTextType.Fixed => prefix + read + suffix,
        ReadTextType.Replace => text,
        _ => read,
    };

    private static void Read(string text, ReadTextType type)
    {
        if (text.Length > 0)
        {
            SendMessageToFayin(text);
        }
        else
        {
            kelto_log.error_log($"{type} read text is not allow empty");
        }
    }
}
