using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>Text on a panel, with marks such as &lt;color=#FF8412&gt;; unknown marks are shown as they were typed.</summary>
public sealed class CanvasText : CanvasGraphic, IMeasuredContent, IFollowsLanguage
{
    private const int SmallestSize = 10;

    private string text = "";
    private int fontSize = 44;
    private bool isBold;
    private bool isItalic;
    private bool hasMarks = true;
    private string? family;
    private bool isSingleLine;
    private bool isBestFit;
    private int largestSize = 64;
    private int mostLines;
    private float lineHeight;
    private int contentVersion;
    private Alignment align;
    private Alignment verticalAlign;
    [NotCopied]
    private TextBlock? block;
    private float blockWidth = -1;

    public CanvasText() => Colour = Colour.Black;

    public string Text
    {
        get => text;
        set => Renew(ref text, value ?? "");
    }

    /// <summary>The text as it is read.</summary>
    public string ShownText => Package is null ? text : UiPackage.Say(Package, text);

    /// <summary>Whose words say the text in other languages; none for what is shown as it was written.</summary>
    public string? Package { get; set; }

    public int FontSize
    {
        get => fontSize;
        set => Renew(ref fontSize, value);
    }

    public bool IsBold
    {
        get => isBold;
        set => Renew(ref isBold, value);
    }

    public bool IsItalic
    {
        get => isItalic;
        set => Renew(ref isItalic, value);
    }

    /// <summary>Without them the text stands as it is written.</summary>
    public bool HasMarks
    {
        get => hasMarks;
        set => Renew(ref hasMarks, value);
    }

    /// <summary>None takes the program's own typeface.</summary>
    public string? Family
    {
        get => family;
        set => Renew(ref family, value);
    }

    public bool IsSingleLine
    {
        get => isSingleLine;
        set => Renew(ref isSingleLine, value);
    }

    /// <summary>Takes the largest size up to <see cref="LargestSize"/> at which the text fits.</summary>
    public bool IsBestFit
    {
        get => isBestFit;
        set => Renew(ref isBestFit, value);
    }

    public int LargestSize
    {
        get => largestSize;
        set => Renew(ref largestSize, value);
    }

    public Alignment Align
    {
        get => align;
        set => Renew(ref align, value);
    }

    public Alignment VerticalAlign
    {
        get => verticalAlign;
        set => Renew(ref verticalAlign, value);
    }

    int IMeasuredContent.ContentVersion => contentVersion;

    /// <summary>More lines are cut and end with an ellipsis; 0 for as many as it takes.</summary>
    public int MostLines
    {
        get => mostLines;
        set => Renew(ref mostLines, value);
    }

    /// <summary>The distance of lines; 0 takes the usual one for the type size.</summary>
    public float LineHeight
    {
        get => lineHeight;
        set => Renew(ref lineHeight, value);
    }

    public override Vector2 WishedSize(float width)
    {
        if (text.Length == 0)
        {
            return Vector2.Zero;
        }

        using TextBlock whole = Make(width, fontSize);
        return new Vector2(whole.Width, whole.Height);
    }

    public override void Paint(SKCanvas canvas, Vector2 size)
    {
        TextBlock shown = Laid(size.X);
        float y = verticalAlign switch
        {
            Alignment.Middle => (size.Y - shown.Height) / 2,
            Alignment.End => size.Y - shown.Height,
            _ => 0,
        };
        shown.Draw(canvas, 0, y, size.X, Colour);
    }

    /// <summary>A text may be wider than its rectangle.</summary>
    protected internal override float Reach => MathF.Max(0, Laid(Rect.Width).Width - Rect.Width) + fontSize;

    protected override void Destroyed() => block?.Dispose();

    private TextBlock Laid(float width)
    {
        if (block is not null && blockWidth == width)
        {
            return block;
        }

        block?.Dispose();
        blockWidth = width;
        return block = isBestFit ? MakeFitting(width, Rect.Height) : Make(width, fontSize);
    }

    private TextBlock MakeFitting(float width, float height)
    {
        for (int size = largestSize; size > SmallestSize; size--)
        {
            TextBlock tried = Make(width, size);
            if (tried.Height <= height && tried.Width <= width)
            {
                return tried;
            }

            tried.Dispose();
        }

        return Make(width, SmallestSize);
    }

    private TextBlock Make(float width, int size)
    {
        string shown = ShownText;
        var style = new TextStyle(size) { IsBold = isBold, IsItalic = isItalic, Family = family };
        if (Package is not null && !UiPackage.IsOwnLanguage && width > 0)
        {
            style = WordFit.Fit(shown, style, width, isSingleLine || mostLines == 1);
        }

        return TextBlock.Make(hasMarks ? Markup.Read(shown, style, MarkupKind.Angle) : [new TextRun(shown, style)], new TextFrame
        {
            Width = width, IsSingleLine = isSingleLine, MostLines = mostLines, LineHeight = lineHeight, Align = align,
        });
    }

    private void Renew<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Remeasure();
        }
    }

    void IFollowsLanguage.Retell() => Remeasure();

    private void Remeasure()
    {
        block?.Dispose();
        block = null;
        contentVersion++;
        Changed();
    }
}
