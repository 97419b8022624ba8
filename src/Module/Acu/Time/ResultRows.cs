using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A row of results. Its title says what belongs into it.</summary>
public abstract class style_content : CustomGLabel
{
    public abstract void applyData(string[] texts);
}

/// <summary>A meridian or acupoint, which can be sought.</summary>
[CustomGComponent("TimeStitch", "style_jl")]
[CustomGComponent("TimeStitch", "style_jl_mark")]
[CustomGComponent("TimeStitch", "style_jl_row")]
[CustomGComponent("TimeStitch", "style_jl_dial")]
public sealed class style_jl : style_content
{
    [BindingPath]
    private readonly UiObject n2 = null!;

    public string Content => n2.Text ?? "";

    public override void applyData(string[] texts) => n2.Text = texts.FirstOrDefault() ?? "";
}

/// <summary>An hour and what the clock shows then.</summary>
[CustomGComponent("TimeStitch", "style_time")]
[CustomGComponent("TimeStitch", "style_time_dial")]
[CustomGComponent("TimeStitch", "style_time_below")]
public sealed class style_time : style_content
{
    [BindingPath]
    private readonly UiObject n36 = null!;

    [BindingPath]
    private readonly UiObject n37 = null!;

    public override void applyData(string[] texts)
    {
        n36.Text = texts.FirstOrDefault() ?? "";
        n37.Text = texts.ElementAtOrDefault(1) ?? "";
    }
}
