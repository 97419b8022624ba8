using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The three numbers of an action in a plan: how long it is held, how often or long it is done, and the rest.</summary>
internal static class ActionCounters
{
    public static void Bind(UiComponent row, JsonObject action, bool hasHold)
    {
        row.Write("n30name", action.TextOf("unitType") == "秒" ? "时长(秒)" : "次数");
        Bind(row, "n29", action, "keepTimes", hasHold);
        Bind(row, "n30", action, "unitNum", isUsed: true);
        Bind(row, "n31", action, "breakTime", isUsed: true);
    }

    private static void Bind(UiComponent row, string child, JsonObject action, string key, bool isUsed)
    {
        var counter = (OpreatorView)row.GetChild(child)!;
        counter.onChange = null;
        counter.count = action.NumberOf(key);
        counter.isEnable = isUsed;
        counter.onChange = value => action[key] = value;
    }
}
