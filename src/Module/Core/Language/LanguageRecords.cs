namespace Kelto.Module;

public enum Language
{
    Language_CN = 0,
    Language_EN = 1,
    Language_CHT = 2,
    Language_JPN = 3,
}

public enum UiType
{
    Txt = 0,
    Img = 1,
}

public enum CustomFontStyle
{
    N = 0,
    B = 1,
    I = 2,
    ALL = 3,
}

/// <summary>A numbered text; all empty when there is none.</summary>
public readonly record struct TextData(int ID, string StyleName, string Content);

/// <summary>How texts and pictures of a style look.</summary>
public readonly record struct StyleData(string StyleName)
{
    /// <summary>Apply the look only and keep the element's own text or picture.</summary>
    public bool OnlyStyle { get; init; }

    public UiType uiType { get; init; }

    public string Font { get; init; } = "";

    public CustomFontStyle FontStyle { get; init; }

    public int Size { get; init; }

    public bool RichText { get; init; }

    public string ImgUrl { get; init; } = "";

    /// <summary>Take the colours from the theme instead of r, g, b, a.</summary>
    public bool HaveTheme { get; init; }

    public byte r { get; init; }

    public byte g { get; init; }

    public byte b { get; init; }

    public byte a { get; init; }

    public int normalIndex { get; init; }

    public int selectIndex { get; init; }

    public int disableIndex { get; init; }
}
