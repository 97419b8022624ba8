/*
 * Fills the table rows for commands that change how the module is displayed, and runs once from
 * the constructor. Each row turns the host's text into the value it needs and hands it to whatever
 * owns that setting. Where the text is parsed here, parsing comes before any change, because a
 * FormatException or OverflowException ends the handler in Run and the old settings must then stay
 * whole.
 */
using System.Globalization;

namespace Kelto.Module;

/// <summary>Ground, light, orientation, bars, quality, language.</summary>
internal sealed partial class HostCommands
{
    /// <summary>
    /// The highest bar that BarHeight accepts, itself included.
    /// </summary>
    private const float MostBar = 500;

    private void AddDisplay()
    {
        table[SceneReactMessage.SetBgGray] = _ => SceneEvenrimentSetting.instance.SetBgGray();
        table[SceneReactMessage.SetBgBlack] = _ => SceneEvenrimentSetting.instance.SetBgBlack();
        table[SceneReactMessage.SetBgWhite] = _ => SceneEvenrimentSetting.instance.SetBgWhite();
        table[SceneReactMessage.SetLightValue] = data => SceneEvenrimentSetting.instance.SetLightColor(int.Parse(data));
        table[SceneReactMessage.IsLandSpace] = data =>
        {
            // A JSON true and the text "true" both count; a missing value, or "True", reads as
            // false. Data that is no JSON object throws here, so the flag below stays as it was.
            bool isLandscape = ValuesIn(data)["value"]?.ToString().Trim() == "true";
            bridge.isReciveLandSpaceMsg = true;
            UIManager.InitScreenOrientation(isLandscape);
        };
        // The data is the bare word, not JSON, and the flag for a received orientation is left
        // alone.
        table[SceneReactMessage.LandSpacePermission] = data => UIManager.InitScreenOrientation(data == "true");
        table[SceneReactMessage.IsPad] = SetIsPad;
        table[SceneReactMessage.StatusBarHeight] = SetBars;
        table[SceneReactMessage.RNSetQulity] = data => Set.rnSetQulity(data);
        table[SceneReactMessage.RNSetLOG] = data => Set.rnSetLog(data);
        table[SceneReactMessage.UpdateDB] = _ => bridge.UpdateDB();
        table[SceneReactMessage.SetLanguage] = data => MultiLanguageSystem.Instance.SetLanguage(data);
    }

    private static void SetIsPad(string data)
    {
        if (!string.IsNullOrWhiteSpace(data))
        {
            // Without an instance the argument is not evaluated either, so bad text throws only
            // when there is a ScreenChange to tell.
            ScreenChange.instance?.SetIsPad(bool.Parse(data));
        }
    }

    /// <summary>Pages are laid out around it: what no bar can be would leave them no room.</summary>
    private static float BarHeight(string text) =>
        float.Parse(text, CultureInfo.InvariantCulture) is >= 0 and <= MostBar and var height ? height
        : throw new FormatException("No bar is so high.");

    /// <summary>The upper bar's height, perhaps with the lower one's.</summary>
    private static void SetBars(string data)
    {
        string[] heights = data.Split(',');
        float upper = BarHeight(heights[0]);
        // Both heights are parsed before either is stored: "24,48" sets both, "24" keeps the lower
        // one, and "24,x" throws and changes neither.
        float? lower = heights.Length > 1 ? BarHeight(heights[1]) : null;
        UIManager.StatusBarHeight = upper;
        UIManager.BottomKeyBoardBarHeight = lower ?? UIManager.BottomKeyBoardBarHeight;
    }
}
