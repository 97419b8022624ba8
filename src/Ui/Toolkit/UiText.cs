using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

public enum UiAutoSize
{
    None,
    Height,
    Both,

    /// <summary>The type gets smaller until the text fits.</summary>
    Shrink,
}

/// <summary>A text. Its size is true as soon as the text is set.</summary>
public class UiText : UiObject, IUiColoured, IReadGear
{
    private const float TileEdge = 4;
    private string text = "";
    private string said = "";
    private Colour colour = Colour.FromBytes(0x33, 0x33, 0x33);
    private int fontSize = 44;
    private bool isBold;
    private bool isSingleLine;
    private bool hasMarks;
    private int mostLines;
    private float lineHeight;
    private Alignment align;
    private Alignment verticalAlign;
    private TextBlock? block;
    private float natural = -1;
    private bool isShrinking;
    private float mostShare = 1;
    private bool isFitting;
    private Dictionary<string, string>? variables;

    public UiText()
    {
        WidthRule = HeightRule = UiSizing.Free;
    }

    string IReadGear.TypeText => "文本 单击可播放";

    bool IReadGear.Select { get; set; }

    public override string? Text
    {
        get => text;
        set
        {
            string wanted = value ?? "";
            if (text != wanted)
            {
                bool turns = IsOptional && (text.Length == 0) != (wanted.Length == 0);
                text = wanted;
                said = InWords(text);
                Remeasure();
                if (turns)
                {
                    VisibilityChanged();
                }
            }

            KeepForPage(UiTrait.Text);
        }
    }

    /// <summary>Holds what users, servers or tables write, which is shown as it is in every language.</summary>
    public bool IsValue { get; set; }

    public Colour Colour
    {
        get => colour;
        set
        {
            Change(ref colour, value);
            KeepForPage(UiTrait.Colour);
        }
    }

    public int FontSize
    {
        get => fontSize;
        set
        {
            ChangeForm(ref fontSize, value);
            KeepForPage(UiTrait.FontSize);
        }
    }

    public bool IsBold
    {
        get => isBold;
        set
        {
            ChangeForm(ref isBold, value);
            KeepForPage(UiTrait.Bold);
        }
    }

    public bool IsSingleLine
    {
        get => isSingleLine;
        set => ChangeForm(ref isSingleLine, value);
    }

    /// <summary>Reads marks such as [b] and [color=#0094E5] instead of showing them.</summary>
    public bool HasMarks
    {
        get => hasMarks;
        set => ChangeForm(ref hasMarks, value);
    }

    /// <summary>More lines than these end with an ellipsis; 0 for as many as it takes.</summary>
    public int MostLines
    {
        get => mostLines;
        set => ChangeForm(ref mostLines, value);
    }

    /// <summary>The distance of lines; 0 takes the usual one for the type size.</summary>
    public float LineHeight
    {
        get => lineHeight;
        set => ChangeForm(ref lineHeight, value);
    }

    public Alignment Align
    {
        get => align;
        set => ChangeForm(ref align, value);
    }

    public Alignment VerticalAlign
    {
        get => verticalAlign;
        set => Change(ref verticalAlign, value);
    }

    /// <summary>Which part of the size follows the text.</summary>
    public UiAutoSize AutoSize
    {
        get => isShrinking ? UiAutoSize.Shrink
            : WidthRule != UiSizing.Fixed ? UiAutoSize.Both
            : HeightRule != UiSizing.Fixed ? UiAutoSize.Height : UiAutoSize.None;
        set
        {
            isShrinking = value == UiAutoSize.Shrink;
            WidthRule = value == UiAutoSize.Both ? UiSizing.Free : UiSizing.Fixed;
            HeightRule = value is UiAutoSize.Both or UiAutoSize.Height ? UiSizing.Free : UiSizing.Fixed;
            Remeasure();
        }
    }

    /// <summary>How much of its size a text that shrinks keeps at most, so that it looks like its neighbours.</summary>
    public float MostShare
    {
        get => mostShare;
        set => ChangeForm(ref mostShare, value);
    }

    /// <summary>How much of its size lets a text that shrinks fit.</summary>
    internal float FittingShare
    {
        get
        {
            if (!isShrinking || Width <= 0)
            {
                return 1;
            }

            using TextBlock line = TextBlock.Make(ShownText, Style(), Frame(float.PositiveInfinity));
            return MathF.Min(1, Width / MathF.Max(line.Width, 1));
        }
    }

    public float TextWidth => Block.Width;

    internal TextBlock Block => block ??= TextBlock.Make(Runs(FittedStyle()), Frame(IsWidthOwn ? float.PositiveInfinity : Width));

    /// <summary>Where the first line begins, seen from the object's corner.</summary>
    private protected virtual float TextTop => VerticalAlign switch
    {
        Alignment.Middle => (Height - Block.Height) / 2,
        Alignment.End => Height - Block.Height,
        _ => 0,
    };

    private protected virtual MarkupKind Marks => MarkupKind.Square;

    /// <summary>In the words of the language and with its variables filled in.</summary>
    public override string ShownText => variables is null && !said.Contains('{') ? said : Filled();

    /// <summary>Gives a value to "{name}" in the text; shown once flushed.</summary>
    public UiText SetVar(string name, string value)
    {
        (variables ??= [])[name] = value;
        return this;
    }

    public void FlushVars() => Remeasure();

    internal override bool IsEmpty => text.Length == 0;

    internal override float NaturalWidth()
    {
        if (WidthRule == UiSizing.Fixed)
        {
            return Width;
        }

        if (natural < 0)
        {
            natural = IsWidthOwn ? Block.Width : TextBlock.Make(Runs(Style()), Frame(float.PositiveInfinity)).Width;
        }

        return natural;
    }

    internal override float NaturalHeight() => HeightRule == UiSizing.Fixed ? Height : Block.Height;

    protected override void Draw(SKCanvas canvas) => Block.Draw(canvas, 0, TextTop, Width, colour);

    protected override void SizeChanged(float oldWidth, float oldHeight)
    {
        if (oldWidth != Width && !isFitting)
        {
            Refit();
        }

        base.SizeChanged(oldWidth, oldHeight);
    }

    internal override void Retell()
    {
        string now = InWords(text);
        if (said != now)
        {
            said = now;
            Remeasure();
        }
    }

    /// <summary>Only now it is known which packages stand around it.</summary>
    internal override void EnterStage(UiRoot root)
    {
        Retell();
        if (!UiPackage.IsOwnLanguage)
        {
            Remeasure(); // the room of its button, too
        }

        base.EnterStage(root);
    }

    private protected virtual string InWords(string wanted) => IsValue ? wanted : Say(wanted);

    private protected virtual List<TextRun> Runs(TextStyle style)
    {
        string shown = ShownText;
        return hasMarks ? Markup.Read(shown, style, Marks, UnderlinesLinks) : [new TextRun(shown, style)];
    }

    private protected virtual bool UnderlinesLinks => true;

    /// <summary>Under the icon of a tile with a fixed width a text is as wide as it likes, but has no more room than the tile.</summary>
    private float RoomOnButton => Parent is UiButton { WidthRule: UiSizing.Fixed, Flow.Direction: UiDirection.Column } tile ? tile.Width - TileEdge : 0;

    private protected TextStyle Style() => new(fontSize) { IsBold = isBold };

    private TextStyle FittedStyle()
    {
        TextStyle style = Style();
        if (!isShrinking)
        {
            float room = IsWidthOwn ? RoomOnButton : Width;
            return room <= 0 || IsValue || UiPackage.IsOwnLanguage ? style : WordFit.Fit(ShownText, style, room, isSingleLine || mostLines == 1);
        }

        float share = MathF.Min(FittingShare, mostShare);
        return share < 1 ? style with { Size = MathF.Floor(fontSize * share) } : style;
    }

    private protected void ChangeForm<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Remeasure();
        }
    }

    /// <summary>Lays the text out anew and takes its size where the text decides it.</summary>
    private protected void Remeasure()
    {
        float before = natural;
        natural = -1;
        Refit();
        if (IsHeightGiven || (IsWidthGiven && NaturalWidth() != before))
        {
            TellContainer(); // its row or column shared out the room for the old text
        }
    }

    private void Refit()
    {
        block?.Dispose();
        block = null;
        if (IsWidthOwn || IsHeightOwn)
        {
            isFitting = true;
            SetSize(IsWidthOwn ? Block.Width : Width, IsHeightOwn ? Block.Height : Height);
            isFitting = false;
        }

        Invalidate();
    }

    private TextFrame Frame(float width) => new()
    {
        Width = width,
        IsSingleLine = isSingleLine,
        MostLines = mostLines,
        LineHeight = lineHeight,
        Align = align,
    };

    /// <summary>"{count=0}" shows the value of "count", or 0 while it has none.</summary>
    private string Filled()
    {
        var filled = new System.Text.StringBuilder();
        for (int at = 0; at < said.Length; at++)
        {
            int end = said[at] == '{' ? said.IndexOf('}', at) : -1;
            if (end < 0)
            {
                filled.Append(said[at]);
                continue;
            }

            string inside = said[(at + 1)..end];
            int split = inside.IndexOf('=');
            string name = split < 0 ? inside : inside[..split];
            string? value = variables?.GetValueOrDefault(name) ?? (split < 0 ? null : inside[(split + 1)..]);
            filled.Append(value ?? said[at..(end + 1)]);
            at = end;
        }

        return filled.ToString();
    }
}
