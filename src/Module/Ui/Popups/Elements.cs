using System.Text.Json.Nodes;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.PopWindow;

/// <summary>An element of a pop-up window, and a container for others.</summary>
public class View
{
    /// <summary>The address of a picture behind the whole view.</summary>
    public string? viewBg { get; set; }

    /// <summary>A drawn ground behind the whole view.</summary>
    public ImageStyle? bgStyle { get; set; }

    public ViewStyle viewStyle { get; set; } = new();

    public List<View>? views { get; set; }

    /// <summary>What the element was built into.</summary>
    public UiComponent? Container { get; set; }
}

public class Text : View
{
    public Text()
    {
    }

    public Text(int marginTop, int marginLeft, int xflex, Alignment align, Alignment vAlign) =>
        Style = new TextStyle
        {
            marginTop = marginTop, marginLeft = marginLeft, xflex = xflex, align = align, vAlign = vAlign,
        };

    /// <summary>May hold marks.</summary>
    public string text { get; set; } = "";

    public TextStyle? Style { get; set; }

    /// <summary>What the fixed layouts read back of a text.</summary>
    internal string ToJson() => new JsonObject
    {
        ["text"] = text,
        ["Style"] = Style is null
            ? null
            : new JsonObject { ["marginTop"] = Style.marginTop, ["marginBottom"] = Style.marginBottom },
    }.ToJsonString();
}

/// <summary>A picture, or without an address a coloured rectangle.</summary>
public class Image : View
{
    public Image(int marginTop, int marginLeft, int width, int height) =>
        Style = new ImageStyle { marginTop = marginTop, marginLeft = marginLeft, width = width, height = height };

    public Image(int flex, float[] corners) => Style = new ImageStyle { flex = flex, Corners = corners };

    public ImageStyle Style { get; set; }

    public string? icon { get; set; }
}

/// <summary>An area that can be clicked, with whatever lies in it.</summary>
public class Button : View
{
    public Button(int marginTop, int marginLeft, int width, int height, Alignment align, Alignment vAlign) =>
        Style = new Style
        {
            marginTop = marginTop, marginLeft = marginLeft, width = width, height = height, align = align, vAlign = vAlign,
        };

    public Style Style { get; set; }

    public Action? onClick { get; set; }
}

/// <summary>A button with a ground and a title.</summary>
public class ButtonView : View
{
    public ButtonView(string bgColor, int marginTop, int marginLeft, int width, int height, int corner, float bgAlpha) =>
        Style = new ButtonStyle
        {
            bgColor = bgColor, bgAlpha = bgAlpha, Corners = [corner, corner, corner, corner],
            marginTop = marginTop, marginLeft = marginLeft, width = width, height = height,
        };

    public ButtonStyle Style { get; set; }

    public TextStyle? titleStyle { get; set; }

    public string text { get; set; } = "";

    public Action? onClick { get; set; }

    public UiButton? button { get; set; }

    /// <summary>Changes what the built button says; <see cref="text"/> stays.</summary>
    public void SetText(string newText) => button!.Text = newText;
}

public class InputView : View
{
    public InputView(string bgColor, int marginTop, int marginLeft, int width, int height) =>
        Style = new InputStyle
        {
            bgColor = bgColor, marginTop = marginTop, marginLeft = marginLeft, width = width, height = height,
        };

    public InputStyle Style { get; set; }

    /// <summary>Always what the input holds.</summary>
    public string text { get; set; } = "";

    public string preText { get; set; } = "";

    public Action? onFocusIn { get; set; }

    public Action? onChanged { get; set; }
}

public class CloseBtn : View
{
    public CloseBtn()
    {
    }

    public CloseBtn(int top, int right) => style = new Style { marginTop = top, marginRight = right };

    public Style? style { get; set; }
}

/// <summary>A scrolling list; its views are the rows.</summary>
public class ScrowView : View
{
    public ScrowView(int marginLeft, int marginTop, int width, int height, int lineGrap) =>
        style = new ScrowViewStyle(lineGrap)
        {
            marginLeft = marginLeft, marginTop = marginTop, width = width, height = height,
        };

    public ScrowViewStyle style { get; set; }
}

/// <summary>The row of confirm and cancel; without a cancel action only the first shows.</summary>
public class ButtonGroupView : View
{
    public ButtonGroupView()
    {
    }

    public ButtonGroupView(int marginTop, int xflex)
    {
        viewStyle.marginTop = marginTop;
        viewStyle.xflex = xflex;
    }

    public string confirmText { get; set; } = "";

    public string cancelText { get; set; } = "";

    public Action? Confirm { get; set; }

    public Action? Cancel { get; set; }

    /// <summary>Off: confirming leaves the window open.</summary>
    public bool confirmCheck { get; set; } = true;
}
