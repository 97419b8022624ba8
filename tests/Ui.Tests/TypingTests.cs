/*
 * Drives text fields with input events on a staged page and checks where the text, the focus and
 * the selection end up. xUnit builds a new instance for each test case, so each begins with the
 * constructor's page, phone focused and holding "13800", and ends by disposing the stage. A test
 * adds events to the world's input and then runs frames with Step. Type, Press, Command and Mouse
 * step by themselves, while Add only queues, so that several keys can fall into one frame.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

/// <summary>Fields to type in: keys, the mouse, the clipboard and the input method.</summary>
public sealed class TypingTests : IDisposable
{
    private readonly PageStage stage = new();
    private readonly UiInput phone;
    private readonly UiInput code;

    /// <summary>
    /// The field that Tab must pass over lies between the other two. The tap comes before the
    /// typing because text goes to the focused field. Expected values such as "138001" build on the
    /// "13800" typed here.
    /// </summary>
    public TypingTests()
    {
        UiComponent page = stage.Show("page\nphone: input 600 100\nskipped: input 600 100 at 0 200 untouchable\ncode: input 600 100 at 0 400");
        phone = (UiInput)page.GetChild("phone")!;
        code = (UiInput)page.GetChild("code")!;
        ((UiInput)page.GetChild("skipped")!).IsTabStop = false;
        stage.Tap(phone);
        Type("13800");
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TabGoesRoundAndEnterSubmits()
    {
        int submitted = 0;
        code.OnSubmit.Add(() => submitted++);
        // skipped is no tab stop, so Tab goes from phone straight to code, and the second Tab
        // wraps round to phone.
        Press(Key.Tab);
        Assert.True(code.IsFocused);
        Press(Key.Return);
        Assert.Equal(1, submitted);
        Press(Key.Tab);
        Assert.True(phone.IsFocused);
    }

    /// <summary>Who types a form through needs no mouse: a button that names no field, or is covered, isn't meant.</summary>
    [Fact]
    public void EnterLeadsThroughAFormToItsMainButton()
    {
        UiComponent form = stage.Show("""
            page opaque
            name: input 600 100
            remark: input 600 100 at 0 200
            save: button 600 100 at 0 400 enter-key
            other: button 600 100 at 0 600
            """);
        int saved = 0;
        form.GetChild("save")!.OnClick.Add(() => saved++);
        stage.Tap(form.GetChild("name")!);
        Type("胸");
        Press(Key.Return);
        Assert.True(form.GetChild("remark")!.IsFocused);
        // No field follows remark, so Enter clicks save, the button marked enter-key, rather than
        // moving on.
        Press(Key.Return);
        Assert.Equal(1, saved);
        form.GetChild("save")!.IsTouchable = false; // while it is saved
        Press(Key.Return);
        Assert.Equal(1, saved);
    }

    /// <summary>A bar or a list leaves the field its keys, a question doesn't: neither Enter nor letters go below it.</summary>
    [Fact]
    public void AnOpeningQuestionTakesTheKeysFromTheFieldBelow()
    {
        UiComponent above = stage.Show("page\nbar: component 1080 200 opaque\nquestion: component fill opaque hidden");
        Type("7");
        Assert.Equal("138007", phone.Text);
        // While the question was hidden the first 7 still reached phone. Once it shows, phone
        // loses the focus and the second 7 is dropped, so the text stays "138007".
        above.GetChild("question")!.IsVisible = true;
        Type("7");
        Assert.Equal(("138007", false, false), (phone.Text, phone.IsFocused, stage.World.Input.IsTyping));
    }

    /// <summary>The back key first ends typing; only the next one is for the page.</summary>
    [Fact]
    public void EscapeEndsTypingAndNothingElse()
    {
        int seen = 0;
        // Counts the frames in which the page would see Escape. The Escape that ends typing must
        // be used up before LayoutDue, or the count would be 1 too early.
        stage.World.Frame.LayoutDue += () => seen += stage.World.Input.WasKeyPressed(Key.Escape) ? 1 : 0;
        Assert.True(stage.World.Input.IsTyping);
        Press(Key.Escape);
        Assert.False(phone.IsFocused || stage.World.Input.IsTyping);
        Assert.Equal(0, seen);
        Press(Key.Escape);
        Assert.Equal(1, seen);
    }

    /// <summary>A frame may take long: what was typed meanwhile is for the field that had the caret at each key.</summary>
    [Theory]
    [InlineData("1⇥24", "138001", "24")]
    [InlineData("1⇥2⇥3", "1380013", "2")]
    [InlineData("1⌖24", "138001", "24")]
    [InlineData("1⎋2", "138001", "")]
    public void EachKeyReachesTheFieldOfItsMoment(string keys, string first, string second)
    {
        // Everything is queued before the first frame runs. In "1⇥2⇥3" the 1 goes to phone, the 2
        // to code and the 3 to phone again, which gives "1380013" and "2".
        foreach (char key in keys)
        {
            switch (key)
            {
                case '⇥': Add(Key.Tab); break;
                case '⎋': Add(Key.Escape); break;
                case '⌖':
                    // Event points count Y from the bottom of the screen. 450 from the top is the
                    // middle of code, which spans 400 to 500.
                    var at = new Vector2(300, stage.World.Screen.Height - 450);
                    stage.World.Input.Add(new InputEvent(InputKind.ButtonPressed) { Point = at });
                    stage.World.Input.Add(new InputEvent(InputKind.ButtonReleased) { Point = at });
                    break;
                default: stage.World.Input.Add(new InputEvent(InputKind.Text) { Text = key.ToString() }); break;
            }
        }

        stage.Step(4);
        Assert.Equal((first, second), (phone.Text, code.Text));
    }

    [Fact]
    public void WhatIsTypedBeforeTheAwaitedFieldStandsReachesIt()
    {
        // From here typed text is held back, even from phone, which had the focus. code receives
        // it in order when it asks for the focus, ahead of what is typed later.
        UiRoot.Current.AwaitField();
        Type("肩");
        Type("颈");
        Assert.Equal("13800", phone.Text);
        code.RequestFocus();
        Type("肌");
        Assert.Equal("肩颈肌", code.Text);
    }

    [Fact]
    public void TheCrossBesideAFieldEmptiesItAndTypingGoesOn()
    {
        // The component has to be written before a page that names it is shown. The test attaches
        // no handler to clear, so the emptying comes from the toolkit.
        stage.Write("Test/Field", "component 600 100\ninput: input 500 100\nclear: button 100 100 at 500 0");
        UiComponent field = (UiComponent)stage.Show("page\nfield: Field at 0 600").GetChild("field")!;
        var input = (UiInput)field.GetChild("input")!;
        stage.Tap(input);
        Type("13800");
        stage.Tap(field.GetChild("clear")!);
        Assert.Equal(("", true), (input.Text, input.IsFocused));
    }

    [Fact]
    public void MarkedTextIsCopiedCutAndPasted()
    {
        Command(Key.A);
        Command(Key.X);
        Assert.Equal("", phone.Text);
        stage.Tap(code);
        // Pasting twice shows that the caret ends up behind the pasted text: the second "13800"
        // follows the first instead of replacing it.
        Command(Key.V);
        Command(Key.V);
        Assert.Equal("1380013800", code.Text);
        // code now holds "1380013800", so a copy that got through would show in the clipboard,
        // which still has the "13800" cut from phone.
        code.IsPassword = true;
        Command(Key.A);
        Command(Key.C);
        Assert.Equal("13800", Clipboard.Text); // what is hidden can't be copied
    }

    /// <summary>A quick user has let the control key go before the frame in which the command arrives.</summary>
    [Fact]
    public void ACommandCountsAlsoWhenItsKeysAreLetGoAtOnce()
    {
        stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.LeftControl });
        stage.Step();
        // A goes down and control comes up within one frame. If the command were judged by the
        // keys held at the frame's end, nothing would be marked and the 7 would give "138007".
        stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.A });
        stage.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = Key.LeftControl });
        stage.Step();
        Type("7");
        Assert.Equal("7", phone.Text);
    }

    [Fact]
    public void TheMouseMarksWhatItIsDrawnOver()
    {
        // The drag runs along the middle of phone from its left edge past the last digit. All five
        // digits are marked, so the 9 replaces them.
        Mouse(InputKind.ButtonPressed, new Vector2(2, 50));
        Mouse(InputKind.PointerMoved, new Vector2(300, 50));
        Mouse(InputKind.PointerMoved, new Vector2(590, 50));
        Mouse(InputKind.ButtonReleased, new Vector2(590, 50));
        Type("9");
        Assert.Equal("9", phone.Text);
    }

    /// <summary>Text that the input method still composes belongs to the field only once it is finished.</summary>
    [Fact]
    public void ComposedTextArrivesWhenItIsFinished()
    {
        phone.Text = "";
        stage.World.Input.Add(new InputEvent(InputKind.Composition) { Text = "ji" });
        stage.Step();
        Assert.Equal(("", "ji"), (phone.Text, stage.World.Input.Composition));
        // The empty composition and the finished text arrive in the same frame, because only Type
        // steps.
        stage.World.Input.Add(new InputEvent(InputKind.Composition) { Text = "" });
        Type("肌");
        Assert.Equal(("肌", ""), (phone.Text, stage.World.Input.Composition));
    }

    [Fact]
    public void ComposedTextGoesWhenAnotherFieldIsChosen()
    {
        int dropped = 0;
        stage.World.Input.CompositionDropped += () => dropped++;
        stage.World.Input.Add(new InputEvent(InputKind.Composition) { Text = "ji" });
        stage.Step();
        // Choosing another field must both clear the composition and raise CompositionDropped,
        // exactly once.
        stage.Tap(code);
        Assert.Equal(("", 1), (stage.World.Input.Composition, dropped));
    }

    [Fact]
    public void TheInputMethodIsToldOfHiddenText()
    {
        Assert.False(stage.World.Input.IsTypingHidden);
        phone.IsPassword = true; // the eye beside the field
        stage.Step();
        Assert.True(stage.World.Input.IsTypingHidden);
    }

    /// <summary>Keys that come after marked text, or stand before signs that are made of several.</summary>
    [Theory]
    [InlineData("abc", "A< ", " abc")]
    [InlineData("abc", "A> ", "abc ")]
    [InlineData("a👨‍👩‍👧🇨🇳b", "<<x", "a👨‍👩‍👧x🇨🇳b")]
    [InlineData("a👨‍👩‍👧🇨🇳", "--x", "ax")]
    [InlineData("👨‍👩‍👧b", "h+x", "xb")]
    public void KeysGoSignBySign(string text, string keys, string result)
    {
        phone.Text = text;
        // Puts the caret at the end with nothing marked. Length counts UTF-16 units, not signs:
        // the family takes 8 and the flag 4, yet one key press must pass or delete each whole.
        phone.SetSelection(text.Length, 0);
        foreach (char key in keys)
        {
            switch (key)
            {
                case 'A': Command(Key.A); break;
                case '<': Press(Key.LeftArrow); break;
                case '>': Press(Key.RightArrow); break;
                case '-': Press(Key.Backspace); break;
                case '+': Press(Key.Delete); break;
                case 'h': Press(Key.Home); break;
                default: Type(key.ToString()); break;
            }
        }

        Assert.Equal(result, phone.Text);
    }

    [Fact]
    public void PastedTextLosesWhatCannotBeSeen()
    {
        phone.Text = "";
        // In a single line the tab becomes a space, while the bell, the line break and the escape
        // character vanish.
        phone.Insert("a\u0007b\tc\r\nd\u001b");
        Assert.Equal("ab cd", phone.Text);
        phone.IsSingleLine = false;
        // With several lines allowed, the pair \r\n is kept as a single \n.
        phone.Insert("\r\ne");
        Assert.Equal("ab cd\ne", phone.Text);
    }

    /// <summary>Repeats that wait while a frame takes long don't go on after the key is let go.</summary>
    [Fact]
    public void AHeldKeyEndsWithItsRelease()
    {
        // Three presses without a release between them stand for a held key. They take "13800" to
        // "13", then the 7 follows; a repeat running on after the release would eat it.
        for (int i = 0; i < 3; i++)
        {
            stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Backspace });
        }

        stage.World.Input.Add(new InputEvent(InputKind.Text) { Text = "7" });
        stage.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = Key.Backspace });
        stage.Step();
        Assert.Equal("137", phone.Text);
    }

    private void Type(string text)
    {
        stage.World.Input.Add(new InputEvent(InputKind.Text) { Text = text });
        stage.Step();
    }

    private void Press(Key key)
    {
        Add(key);
        stage.Step(2);
    }

    /// <summary>
    /// Queues a press and its release without running a frame.
    /// </summary>
    private void Add(Key key)
    {
        stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = key });
        stage.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = key });
    }

    /// <summary>
    /// Control goes down a frame before the key and is released afterwards, so that the next Type
    /// isn't taken with control held.
    /// </summary>
    private void Command(Key key)
    {
        stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.LeftControl });
        stage.Step();
        Press(key);
        stage.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = Key.LeftControl });
        stage.Step();
    }

    /// <summary>
    /// Takes a point measured from the top and turns its Y round for the event. Each call runs a
    /// frame, so a drag is seen move by move.
    /// </summary>
    private void Mouse(InputKind kind, Vector2 at)
    {
        stage.World.Input.Add(new InputEvent(kind) { Point = at with { Y = stage.World.Screen.Height - at.Y } });
        stage.Step();
    }
}
