using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>A field to type in. The window's input method writes into it while it has the focus.</summary>
public partial class UiInput : UiText
{
    private const int LinesOfWheel = 2;
    private string prompt = "";
    private string given = "";
    private bool isPassword;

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

    /// <summary>Nobody misses what was typed here once the page has gone: a search, a number known by heart.</summary>
    public bool IsPassing { get; set; }

    /// <summary>The user has typed here, and nobody has saved it.</summary>
    public bool IsUnsaved => !IsPassing && Typed != given;

    /// <summary>Only what the user does; text set by code raises nothing.</summary>
    public UiEvent OnChanged => Event("changed");

    public UiEvent OnSubmit => Event("submit");

    public override string? Text
    {
        get => base.Text;
        set
        {
            base.Text = value;
            given = Typed;
            ShowFilled();
            PutCaret(Math.Min(caret.Index, Typed.Length));
        }
    }

    private protected override bool TakesTouch => true;

    private string Typed => base.Text!;

    /// <summary>What stands here now is saved.</summary>
    public void TakeAsSaved() => given = Typed;

    public void SetSelection(int start, int length)
    {
        mark = Math.Clamp(start, 0, Typed.Length);
        MoveCaret(new TextPlace(length < 0 ? Typed.Length : Math.Clamp(start + length, 0, Typed.Length)), isSelecting: true);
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
        if (composed.Length > 0)
        {
            World.Current.Input.DropComposition();
            Compose("");
        }

        MoveCaret(PlaceAt(touch), isSelecting: false);
        if (touch.Pointer.ClickCount == 2)
        {
            SetSelection(0, -1);
        }
    }

    /// <summary>The mouse marks text; a finger scrolls the field where it can, else the page around.</summary>
    internal override bool TakesDrag(UiTouch touch)
    {
        Vector2 way = touch.Start - touch.Position;
        return base.TakesDrag(touch) || (touch.Pointer.IsMouse ? IsFocused : MathF.Abs(way.Y) >= MathF.Abs(way.X) && CanScroll(way.Y));
    }

    internal override void Dragged(UiTouch touch)
    {
        base.Dragged(touch);
        if (IsDraggable)
        {
            return;
        }

        if (!touch.Pointer.IsMouse)
        {
            Scroll(-touch.Move.Y);
        }
        else if (IsSingleLine || touch.Move != default)
        {
            MoveCaret(PlaceAt(touch), isSelecting: true);
        }
    }

    internal override bool Wheeled(float turns, bool isSideways)
    {
        bool canScroll = !isSideways && CanScroll(-turns);
        if (canScroll)
        {
            Scroll(-turns * LinesOfWheel * LineDistance);
        }

        return canScroll;
    }

    protected internal override void FocusChanged(bool isFocused)
    {
        PutCaret(isFocused ? Typed.Length : caret.Index);
        shift.X = isFocused ? shift.X : 0;
        Parent?.GetController("focus")?.SelectedIndex = isFocused ? 1 : 0;
        Compose("");
    }
}
