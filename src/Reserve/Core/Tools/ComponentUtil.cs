/*
 * Attaches countdown and time-span texts to scene objects, with their formats and modes set before
 * the component is added. Without a day format, the time-span text takes a translated default.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Adds texts that count time.</summary>
public static class ComponentUtil
{
    public static LeftTimeTxt AddLeftTimeComponent(SceneObject thing, string modeText, int mode) =>
        (LeftTimeTxt)thing.Add(new LeftTimeTxt { modeString = modeText, mode = mode });

    public static TimeSpanTxt AddTimeSpanComponent(SceneObject thing, string modeText, string? dayModeText, int mode) =>
        (TimeSpanTxt)thing.Add(new TimeSpanTxt
        {
            modeString = modeText,
            dayModeString = string.IsNullOrEmpty(dayModeText) ? LangDefined.GetText("dd天hh:mm:ss") : dayModeText,
            mode = mode,
        });
}
