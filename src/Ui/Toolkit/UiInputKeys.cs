/*
 * Turns keys, typed text and the input method's unfinished text into changes of the field. TakeKey
 * sends text to Insert and other keys to the switch below it; both change the text through
 * Replace, which also puts the caret and raises OnChanged. Caret and mark are positions in the
 * typed text, and what lies between them is marked. WholeSigns finds the steps, so that a sign
 * made of several chars isn't split.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>What keys and typed text do in a field.</summary>
public partial class UiInput
{
    /// <summary>No name or number is longer; laying out more than a page of text takes too long.</summary>
    private const int LongestLine = 200;
    /// <summary>
    /// Like the limit for one line, it counts only while MaxLength is 0.
    /// </summary>
    private const int LongestText = 5000;

    private TextPlace caret;
    private int mark; // the other end of what is marked
    /// <summary>
    /// Not part of the typed text, so neither Text nor MaxLength counts it.
    /// </summary>
    private string composed = "";
    private float? column; // Up and Down keep to it over shorter lines

    private bool IsMarked => caret.Index != mark;

    private int MarkStart => Math.Min(caret.Index, mark);

    private int MarkEnd => Math.Max(caret.Index, mark);

    /// <summary>Writes text at the caret, as typing and pasting do.</summary>
    public void Insert(string typed)
    {
        // In a single line breaks vanish: "a", break, "b" becomes "ab". Tabs have to turn into
        // spaces here, because the next step drops control signs.
        typed = typed.ReplaceLineEndings(IsSingleLine ? "" : "\n").Replace('\t', ' ');
        // A line break gets past the control check, but if Allowed isn't empty it has to be listed
        // there too.
        typed = string.Concat(typed.Where(sign => (sign == '\n' || !char.IsControl(sign)) && (Allowed.Length == 0 || Allowed.Contains(sign))));
        int most = MaxLength > 0 ? MaxLength : IsSingleLine ? LongestLine : LongestText;
        // Marked text counts as free room because it is about to be replaced: with a limit of 10,
        // 8 typed and 3 marked, 5 more fit. The 0 covers a text set by code that is already over
        // the limit.
        typed = WholeSigns.Start(typed, Math.Max(most - (Typed.Length - (MarkEnd - MarkStart)), 0));
        Replace(MarkStart, MarkEnd, typed);
    }

    /// <summary>Shows at the caret what the input method has not finished yet.</summary>
    internal void Compose(string text)
    {
        if (composed == text)
        {
            return;
        }

        // Marked text goes as soon as composing starts, not when it ends, and that already raises
        // OnChanged.
        if (IsMarked && text.Length > 0)
        {
            Replace(MarkStart, MarkEnd, "");
        }

        composed = text;
        isCaretNew = true;
        Remeasure();
    }

    internal void TakeKey(TypedKey key)
    {
        if (!IsEditable)
        {
            return;
        }

        if (key.Text.Length > 0)
        {
            // The finished text takes the place of the unfinished one, which would otherwise still
            // show beside it.
            Compose("");
            Insert(key.Text);
        }
        else if (composed.Length == 0) // else the key is for the input method
        {
            TakeKey(key.Key, key.IsShift, key.IsControl);
        }
    }

    private void TakeKey(Key key, bool isSelecting, bool isCommand)
    {
        switch (key)
        {
            // The order of the cases matters: with marked text both keys remove just that, and the
            // single steps below are reached only without it.
            case Key.Backspace or Key.Delete when IsMarked:
                Replace(MarkStart, MarkEnd, "");
                break;
            case Key.Backspace:
                Replace(WholeSigns.Before(Typed, caret.Index), caret.Index, "");
                break;
            case Key.Delete:
                Replace(caret.Index, WholeSigns.After(Typed, caret.Index), "");
                break;
            case Key.LeftArrow or Key.RightArrow:
                MoveCaret(new TextPlace(Beside(key == Key.LeftArrow, isSelecting), IsLineEnd: false), isSelecting);
                break;
            case Key.UpArrow or Key.DownArrow when !IsSingleLine:
                MoveByLine(key == Key.UpArrow, isSelecting);
                break;
            case Key.Home or Key.End when isCommand:
                MoveCaret(new TextPlace(key == Key.Home ? 0 : Typed.Length), isSelecting);
                break;
            case Key.Home or Key.End:
                // An endless distance to the side, at the height of the caret's line, finds the
                // end of the line as laid out, not of the whole text.
                float end = key == Key.Home ? float.NegativeInfinity : float.PositiveInfinity;
                MoveCaret(Block.PlaceAt(new Vector2(end, Block.CaretAt(caret, Room).MidY), Room), isSelecting);
                break;
            case Key.Return or Key.KeypadEnter when IsSingleLine:
                Submit();
                break;
            case Key.Return or Key.KeypadEnter:
                Insert("\n");
                break;
            default:
                if (isCommand)
                {
                    TakeCommand(key);
                }

                break;
        }
    }

    private void Submit()
    {
        // A handler replaces the usual step of EnterKey; the two never both run.
        if (OnSubmit.HasHandlers)
        {
            OnSubmit.Fire();
        }
        else
        {
            EnterKey.GoOn(this);
        }
    }

    private void TakeCommand(Key key)
    {
        switch (key)
        {
            case Key.A:
                SetSelection(0, -1);
                break;
            // In a password field copy and cut do nothing, so its text doesn't reach the
            // clipboard.
            case Key.C or Key.X when IsMarked && !isPassword:
                Clipboard.Text = Typed[MarkStart..MarkEnd];
                if (key == Key.X)
                {
                    Replace(MarkStart, MarkEnd, "");
                }

                break;
            case Key.V:
                Insert(Clipboard.Text);
                break;
        }
    }

    /// <summary>One sign on; from marked text to its end.</summary>
    private int Beside(bool isLeft, bool isSelecting) =>
        IsMarked && !isSelecting ? (isLeft ? MarkStart : MarkEnd)
        : isLeft ? WholeSigns.Before(Typed, caret.Index) : WholeSigns.After(Typed, caret.Index);

    private void MoveByLine(bool isUp, bool isSelecting)
    {
        SkiaSharp.SKRect from = Block.CaretAt(caret, Room);
        float x = column ?? from.Left;
        // One unit past the edge of the caret's line lands in the line next to it.
        float y = isUp ? from.Top - 1 : from.Bottom + 1;
        // Above the first line and below the last there is nowhere to go, and the caret stays.
        if (y >= 0 && y < Block.Height)
        {
            MoveCaret(Whole(Block.PlaceAt(new Vector2(x, y), Room)), isSelecting);
        }

        // Set after MoveCaret, which clears it. This way a run of Up and Down keeps its first x,
        // and any other move forgets it.
        column = x;
    }

    private void Replace(int from, int to, string with)
    {
        string changed = Typed[..from] + with + Typed[to..];
        // Compared before the assignment, because Typed reads the text that is about to change.
        bool isNew = changed != Typed;
        // Goes to base.Text, as this class's own setter would also count the new text as saved and
        // IsUnsaved would stay false.
        base.Text = changed;
        ShowFilled();
        // Putting 3 chars at 2 leaves the caret at 5, with nothing marked.
        PutCaret(from + with.Length);
        if (isNew)
        {
            // Fired last, so that handlers find text and caret in their new state.
            OnChanged.Fire();
        }
    }

    /// <summary>The component around shows its cross for clearing only while there is something to clear.</summary>
    private void ShowFilled() => Parent?.GetController("filled")?.SelectedIndex = Typed.Length > 0 ? 1 : 0;

    private void PutCaret(int index) => MoveCaret(new TextPlace(index), isSelecting: false);

    private void MoveCaret(TextPlace to, bool isSelecting)
    {
        caret = to;
        // While selecting, the mark stays behind as the fixed end; otherwise it goes along and
        // nothing is marked.
        mark = isSelecting ? mark : to.Index;
        column = null;
        isCaretNew = true;
        Invalidate();
    }

    /// <summary>A point may lie within a sign that is made of several.</summary>
    private TextPlace Whole(TextPlace place) => place with { Index = WholeSigns.Before(Typed, place.Index + 1) };
}
