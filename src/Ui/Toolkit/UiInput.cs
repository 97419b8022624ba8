using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>A field to type in. The window's input method writes into it while it has the focus.</summary>
public class UiInput : UiText
{
    /// <summary>No name, number or question is longer; laying out more than a page of text takes too long.</summary>
    private const int LongestLine = 200;
    private const int LongestText = 5000;

    private const char Dot = '●';
    private const float DotScale = 0.64f;
    private const float DotSpacing = 0.22f;
    private string prompt = "";
    private bool isPassword;
    private int caret;
    private int mark; // the other end of a selection
    private float shift; // a long single line follows the caret

    public UiInput()
    {
        IsSingleLine = true;
        HeightRule = WidthRule = UiSizing.Fixed;
        VerticalAlign = Alignment.Middle;
        Palette.Current.TryFind("ink-prompt", out Colour found);
        PromptColour = found.A > 0 ? found : Colour.FromBytes(0x70, 0x70, 0x70);
    }

    /// <summary>Shown while the field is empty; may hold marks.</summary>
    public string Prompt
    {
        get => prompt;
        set => Change(ref prompt, value);
    }

    public Colour PromptColour { get; set; }

    public bool IsPassword
    {
        get => isPassword;
        set => ChangeForm(ref isPassword, value);
    }

    /// <summary>0 for what any field takes.</summary>
    public int MaxLength { get; set; }

    /// <summary>The signs that may be typed, all when empty.</summary>
    public string Allowed { get; set; } = "";

    public bool IsEditable { get; set; } = true;

    /// <summary>Off: the tab key doesn't come here.</summary>
    public bool IsTabStop { get; set; } = true;

    /// <summary>Off: the escape key goes to the page at once instead of ending the typing first.</summary>
    public bool TakesEscape { get; set; } = true;

    /// <summary>Only what the user does; text set by code raises nothing.</summary>
    public UiEvent OnChanged => Event("changed");

    public UiEvent OnSubmit => Event("submit");

    public override string? Text
    {
        get => base.Text;
        set
        {
            base.Text = value;
            ShowFilled();
            caret = mark = Math.Min(caret, base.Text!.Length);
        }
    }

    private protected override bool TakesTouch => true;

    private string Typed => base.Text!;

    public void SetSelection(int start, int length)
    {
        mark = Math.Clamp(start, 0, Typed.Length);
        caret = length < 0 ? Typed.Length : Math.Clamp(start + length, 0, Typed.Length);
        Invalidate();
    }

    /// <summary>Empties the field for the user, who can type on at once.</summary>
    public void Clear()
    {
        RequestFocus();
        Replace(0, Typed.Length, "");
    }

    /// <summary>The cross beside the field empties it, wherever the field stands.</summary>
    protected override void StageEntered()
    {
        base.StageEntered();
        if (Parent?.GetChild("clear") is { } cross)
        {
            cross.OnClick.Remove(Clear);
            cross.OnClick.Add(Clear);
        }
    }

    internal override void Pressed(UiTouch touch)
    {
        base.Pressed(touch);
        if (!IsEditable)
        {
            return;
        }

        RequestFocus();
        caret = mark = IndexAt(touch);
        if (touch.Pointer.ClickCount == 2)
        {
            SetSelection(0, -1);
        }

        Invalidate();
    }

    /// <summary>The mouse marks text; a finger scrolls the page around.</summary>
    internal override bool TakesDrag(UiTouch touch) => base.TakesDrag(touch) || (IsFocused && touch.Pointer.IsMouse);

    internal override void Dragged(UiTouch touch)
    {
        base.Dragged(touch);
        if (!IsDraggable)
        {
            MoveCaret(IndexAt(touch), isSelecting: true);
        }
    }

    protected internal override void FocusChanged(bool isFocused)
    {
        caret = mark = isFocused ? Math.Max(caret, Typed.Length) : caret;
        shift = isFocused ? shift : 0;
        Parent?.GetController("focus")?.SelectedIndex = isFocused ? 1 : 0;
        Invalidate();
    }

    internal void TakeKey(UiKey key)
    {
        if (!IsEditable)
        {
            return;
        }

        if (key.Text.Length > 0)
        {
            Insert(key.Text);
            return;
        }

        bool isSelecting = World.Current.Input.IsKeyHeld(Key.LeftShift) || World.Current.Input.IsKeyHeld(Key.RightShift);
        bool isCommand = World.Current.Input.IsKeyHeld(Key.LeftControl) || World.Current.Input.IsKeyHeld(Key.RightControl);
        switch (key.Key)
        {
            case Key.Backspace:
                Remove(caret == mark ? -1 : 0);
                break;
            case Key.Delete:
                Remove(caret == mark ? 1 : 0);
                break;
            case Key.LeftArrow:
                MoveCaret(Step(-1), isSelecting);
                break;
            case Key.RightArrow:
                MoveCaret(Step(1), isSelecting);
                break;
            case Key.Home:
                MoveCaret(0, isSelecting);
                break;
            case Key.End:
                MoveCaret(Typed.Length, isSelecting);
                break;
            case Key.A when isCommand:
                SetSelection(0, -1);
                break;
            case Key.C or Key.X when isCommand && caret != mark && !isPassword:
                Clipboard.Text = Typed[Math.Min(caret, mark)..Math.Max(caret, mark)];
                if (key.Key == Key.X)
                {
                    Remove(0);
                }

                break;
            case Key.V when isCommand:
                Insert(Clipboard.Text);
                break;
            case Key.Return or Key.KeypadEnter when IsSingleLine:
                OnSubmit.Fire();
                break;
            case Key.Return or Key.KeypadEnter:
                Insert("\n");
                break;
        }
    }

    /// <summary>Writes text at the caret, as typing and pasting do.</summary>
    public void Insert(string typed)
    {
        typed = IsSingleLine ? typed.ReplaceLineEndings("") : typed;
        typed = Allowed.Length == 0 ? typed : string.Concat(typed.Where(Allowed.Contains));
        int from = Math.Min(caret, mark);
        int to = Math.Max(caret, mark);
        int most = MaxLength > 0 ? MaxLength : IsSingleLine ? LongestLine : LongestText;
        typed = WholeSigns.Start(typed, Math.Max(most - (Typed.Length - (to - from)), 0));
        Replace(from, to, typed);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipRect(new SKRect(-4, 0, Width + 4, Height));
        bool isEmpty = Typed.Length == 0;
        string composed = IsFocused ? World.Current.Input.Composition : "";
        if (isEmpty && composed.Length == 0)
        {
            DrawPrompt(canvas);
        }

        Vector2 at = isEmpty ? Vector2.Zero : Block.CaretAt(caret, Width);
        FollowCaret(at.X);
        canvas.Translate(-shift, 0);
        DrawSelection(canvas);
        base.Draw(canvas);
        if (IsFocused)
        {
            DrawCaret(canvas, at, composed);
        }

        canvas.Restore();
    }

    /// <summary>What is typed is nobody's to translate.</summary>
    private protected override string InWords(string wanted) => wanted;

    internal override void Retell() => Invalidate();

    private protected override List<TextRun> Runs(TextStyle style)
    {
        if (!isPassword)
        {
            return [new TextRun(Typed, style)];
        }

        return [new TextRun(new string(Dot, Typed.Length), style with { Size = style.Size * DotScale, Spacing = style.Size * DotSpacing })];
    }

    private void DrawPrompt(SKCanvas canvas)
    {
        List<TextRun> runs = Markup.Read(Say(prompt), Style() with { Colour = PromptColour }, MarkupKind.Square);
        using TextBlock shown = TextBlock.Make(runs, new TextFrame { Width = Width, IsSingleLine = IsSingleLine, Align = Align });
        shown.Draw(canvas, 0, VerticalAlign == Alignment.Middle ? (Height - shown.Height) / 2 : 0, Width, PromptColour);
    }

    private void DrawSelection(SKCanvas canvas)
    {
        if (caret == mark || !IsFocused)
        {
            return;
        }

        float from = Block.CaretAt(Math.Min(caret, mark), Width).X;
        float to = Block.CaretAt(Math.Max(caret, mark), Width).X;
        using var paint = new SKPaint { Color = new SKColor(0x00, 0x94, 0xE5, 0x40) };
        canvas.DrawRect(from, TextTop, to - from, Block.Height, paint);
    }

    private void DrawCaret(SKCanvas canvas, Vector2 at, string composed)
    {
        float line = TextStyle.LineFor(FontSize);
        float top = ((Typed.Length == 0 || isPassword) && VerticalAlign == Alignment.Middle ? (Height - line) / 2 : TextTop) + at.Y;
        if (composed.Length > 0)
        {
            using TextBlock shown = TextBlock.Make(composed, Style() with { IsUnderlined = true }, new TextFrame());
            shown.Draw(canvas, at.X, top, shown.Width, Colour);
            at.X += shown.Width;
        }

        TellWhereTyping(canvas, new SKRect(at.X, top, at.X + 4, top + line));
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0x00, 0x94, 0xE5) };
        float tall = FontSize * 1.18f;
        canvas.DrawRoundRect(at.X + 2, top + ((line - tall) / 2), 4, tall, 2, 2, paint);
    }

    private static void TellWhereTyping(SKCanvas canvas, SKRect caret)
    {
        SKRect place = canvas.TotalMatrix.MapRect(caret);
        World.Current.Input.TypingArea = new Vector4(place.Left, World.Current.Screen.Height - place.Bottom, place.Width, place.Height);
    }

    private void FollowCaret(float x)
    {
        if (IsSingleLine && IsFocused)
        {
            shift = Math.Clamp(shift, Math.Max(0, x - Width + 8), Math.Max(0, x));
        }
    }

    private int IndexAt(UiTouch touch)
    {
        Vector2 point = FromRoot(touch.Position);
        return Typed.Length == 0 ? 0 : Block.IndexAt(new Vector2(point.X + shift, point.Y - TextTop), Width);
    }

    private void Remove(int way)
    {
        int other = way == 0 ? mark : Step(way);
        Replace(Math.Min(caret, other), Math.Max(caret, other), "");
    }

    private void Replace(int from, int to, string with)
    {
        string changed = Typed[..from] + with + Typed[to..];
        bool isNew = changed != Typed;
        base.Text = changed;
        ShowFilled();
        caret = mark = from + with.Length;
        Invalidate();
        if (isNew)
        {
            OnChanged.Fire();
        }
    }

    /// <summary>The component around shows its cross for clearing only while there is something to clear.</summary>
    private void ShowFilled() => Parent?.GetController("filled")?.SelectedIndex = Typed.Length > 0 ? 1 : 0;

    private void MoveCaret(int to, bool isSelecting)
    {
        caret = to;
        mark = isSelecting ? mark : to;
        Invalidate();
    }

    /// <summary>One sign on; signs of two halves stay whole.</summary>
    private int Step(int way)
    {
        int to = Math.Clamp(caret + way, 0, Typed.Length);
        return to > 0 && to < Typed.Length && char.IsLowSurrogate(Typed[to]) ? to + way : to;
    }
}
