using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>How much of an action is done: passes or seconds, as a number that is read from afar and as a ring.</summary>
[CustomGComponent("VideoPlayer", "TrainCount")]
public sealed class TrainCount : CustomGComponent
{
    private const float Line = 24;
    private const float Number = 68;
    private const float RaisedNumber = 40;
    private const string Seconds = "\"";

    [BindingPath]
    private readonly UiRing _ring = null!;

    [BindingPath]
    private readonly UiText _number = null!;

    [BindingPath]
    private readonly UiText _below = null!;

    /// <summary>Shows an action with the unit that trains it, none before it begins. Gives the share that is done.</summary>
    public float Show(JsonNode action, BasePlayUnit? unit)
    {
        int count = action.NumberOf("unitNum");
        int pass = action.NumberOf("currentCount");
        WriteBelow("");
        switch (action.TextOf("unitType"))
        {
            case "秒":
                float time = unit?.time ?? 0;
                return Write(time >= 1 ? $"{(int)time}" : "", count, Seconds, time / Math.Max(1, count));
            case "次秒" when unit is CountMinuteUnit { IsHolding: true }:
                int keep = action.NumberOf("keepTimes");
                WriteBelow($"保持 {pass + 1}/{count}");
                Write(unit.time >= 1 ? $"{(int)unit.time}" : "", keep, Seconds, unit.time / Math.Max(1, keep));
                return pass / (float)Math.Max(1, count);
            case "次" or "次秒":
                return Write($"{pass + 1}", count, "", unit is null ? 0 : pass / (float)Math.Max(1, count));
            default:
                _number.Text = "";
                return 0;
        }
    }

    /// <summary>Nothing of the action is left to do.</summary>
    public float ShowWhole(JsonNode action)
    {
        int count = action.NumberOf("unitNum");
        WriteBelow("");
        return Write($"{count}", count, action.TextOf("unitType") == "秒" ? Seconds : "", 1);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _ring.Line = Line;
    }

    /// <summary>The number makes room for a line below it.</summary>
    private void WriteBelow(string text)
    {
        _below.Text = text;
        _number.Y = text.Length > 0 ? RaisedNumber : Number;
    }

    private float Write(string now, int whole, string mark, float done)
    {
        string large = now.Length > 0 ? now : whole.ToString(CultureInfo.InvariantCulture);
        string rest = now.Length > 0 ? $"/{whole}{mark}" : mark;
        int size = large.Length > 1 ? 112 : 144;
        _number.Text = $"[color=#333333][size={size}][b]{large}[/b][/size][/color][size=50]{rest}[/size]";
        _ring.Amount = done;
        return done;
    }
}
