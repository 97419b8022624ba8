using System.Globalization;
using Kelto.Ui;

namespace Kelto.Module.PopWindow;

public enum Layout
{
    /// <summary>Children keep their own places.</summary>
    Null,
    SingleColumn,

    /// <summary>Children stand one after the other.</summary>
    SingleRow,
}

/// <summary>Where an element stands in its container and how large it is. 0 means not set.</summary>
public class Style
{
    public int marginTop { get; set; }

    public int marginBottom { get; set; }

    public int marginLeft { get; set; }

    public int marginRight { get; set; }

    public int width { get; set; }

    public int height { get; set; }

    /// <summary>1 takes width and height of the container.</summary>
    public int flex { get; set; }

    public int xflex { get; set; }

    public int yflex { get; set; }

    public Alignment align { get; set; }

    public Alignment vAlign { get; set; }

    public Layout subLayout { get; set; }

    public int lineGrap { get; set; }

    /// <summary>The gap between the children of a row.</summary>
    public int columnGrap { get; set; }
}

public class InputStyle : Style
{
    public string? bgColor { get; set; }

    public float[]? Corners { get; set; }

    public bool isSingle { get; set; } = true;
}

public class ButtonStyle : Style
{
    public string? bgColor { get; set; }

    public float bgAlpha { get; set; } = 1;

    public float[]? Corners { get; set; }
}

public class ImageStyle : Style
{
    public ImageStyle()
    {
    }

    public ImageStyle(string color, int corners)
    {
        Color = color;
        Corners = [corners, corners, corners, corners];
    }

    public string Color { get; set; } = "#FFFFFF";

    public float[]? Corners { get; set; }
}

public class ViewStyle : Style
{
    public ViewStyle()
    {
    }

    public ViewStyle(int marginTop, Alignment align)
    {
        this.marginTop = marginTop;
        this.align = align;
    }

    public ViewStyle(int xflex, int yflex, int width, int height, Alignment align, Alignment vAlign)
    {
        this.xflex = xflex;
        this.yflex = yflex;
        this.width = width;
        this.height = height;
        this.align = align;
        this.vAlign = vAlign;
    }

    public string? backgroundColor { get; set; }

    public float[]? Corners { get; set; }
}

public class ScrowViewStyle : ViewStyle
{
    public ScrowViewStyle()
    {
    }

    public ScrowViewStyle(int lineGrap) => LineGrap = lineGrap;

    /// <summary>The gap between the rows.</summary>
    public int LineGrap { get; set; }

    public int yGrap { get; set; }
}

/// <summary>The look of a button's title; of other texts only the place counts, the marks in them give the look.</summary>
public class TextStyle : Style
{
    public TextStyle()
    {
    }

    public TextStyle(string color, int fontSize, bool bold, bool single)
    {
        fontColor = color;
        this.fontSize = fontSize;
        this.bold = bold;
        this.single = single;
    }

    public bool single { get; set; }

    public int fontSize { get; set; }

    public string? fontColor { get; set; }

    public bool bold { get; set; }

    public Alignment textAlign { get; set; } = Alignment.Middle;

    public Alignment textVAlign { get; set; } = Alignment.Middle;

    /// <summary>Puts the marks of this style around a text.</summary>
    public string textFormat(string realText)
    {
        string size = fontSize.ToString(CultureInfo.InvariantCulture);
        string marked = $"[color={fontColor}][size={size}]{realText}[/size][/color]";
        return bold ? $"[b]{marked}[/b]" : marked;
    }
}
