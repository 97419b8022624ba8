/*
 * Drives two text fields with key, pointer, wheel and text events and checks the text, the caret
 * and the painted picture. An event is queued on the stage's world and handled in the next Step.
 * Tests begin with Fill, which taps the field so that later keys reach it. CaretTop and ShownShare
 * paint before they measure.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Ui.Tests;

/// <summary>Texts that are longer than their field, in one line or in several.</summary>
public sealed class LongFieldTests : IDisposable
{
    private readonly PageStage stage = new();
    private readonly UiInput note;
    private readonly UiInput name;

    /// <summary>
    /// xUnit builds a new instance for each test case, so text, caret and scroll don't carry over
    /// to the next.
    /// </summary>
    public LongFieldTests()
    {
        UiComponent page = stage.Show("page\nnote: input 600 200 leading 60 multiline at 0 0\nname: input 300 100 at 0 400");
        note = (UiInput)page.GetChild("note")!;
        name = (UiInput)page.GetChild("name")!;
    }

    public void Dispose() => stage.Dispose();

    /// <summary>The third line of four begins the changed part.</summary>
    [Theory]
    [InlineData(new[] { Key.UpArrow }, "aaaa\nbb\ncc*cc\ndd")]
    [InlineData(new[] { Key.UpArrow, Key.UpArrow, Key.DownArrow }, "aaaa\nbb\ncc*cc\ndd")]
    [InlineData(new[] { Key.UpArrow, Key.End }, "aaaa\nbb\ncccc*\ndd")]
    [InlineData(new[] { Key.UpArrow, Key.Home }, "aaaa\nbb\n*cccc\ndd")]
    [InlineData(new[] { Key.LeftControl, Key.Home }, "*aaaa\nbb\ncccc\ndd")]
    public void KeysGoLineByLine(Key[] keys, string result)
    {
        // The caret now stands behind "dd", at column 2, so one step up lands in the middle of
        // "cccc".
        Fill(note, "aaaa\nbb\ncccc\ndd");
        foreach (Key key in keys)
        {
            stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = key });
            stage.Step();
            // Control stays pressed, so the Home after it goes to the start of the text, not of
            // the line.
            if (key != Key.LeftControl)
            {
                stage.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = key });
                stage.Step();
            }
        }

        Type("*");
        Assert.Equal(result, note.Text);
    }

    /// <summary>A line that was broken because it was full is one like any other.</summary>
    [Fact]
    public void HomeStaysInABrokenLine()
    {
        Fill(note, new string('肌', 20));
        stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Home });
        stage.Step();
        Type("*");
        // The first line holds 13 signs and the caret was in the second, which therefore starts at
        // index 13.
        Assert.Equal(13, note.Text!.IndexOf('*'));
    }

    [Fact]
    public void TheFieldFollowsTheCaretAndTheWheelScrollsIt()
    {
        Fill(note, string.Join('\n', Enumerable.Repeat("肌", 10)));
        Assert.True(CaretTop() is > 100 and < 200, $"the caret stands at {CaretTop()}");
        // Raw events count y from the lower edge: 1820 in a window 1920 high is 100 from the top,
        // inside the note.
        stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(100, 1820) });
        stage.World.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, 10) });
        stage.Step();
        // Scrolled back to the top, the caret's tenth line starts near 9 * 60 = 540, far below the
        // field.
        Assert.True(CaretTop() > 500);
        // Three drags of 160 make 480, enough for the 400 by which ten lines of 60 exceed the
        // field's 200.
        stage.Drag(new Vector2(100, 180), new Vector2(100, 20));
        stage.Drag(new Vector2(100, 180), new Vector2(100, 20));
        stage.Drag(new Vector2(100, 180), new Vector2(100, 20));
        stage.Tap(new Vector2(100, 190));
        Type("*");
        Assert.EndsWith("肌*", note.Text);
    }

    [Fact]
    public void ALongLineStaysInSightWhileItIsDeleted()
    {
        Fill(name, new string('a', 40));
        Assert.True(ShownShare(name) > 0.9f);
        for (int i = 0; i < 25; i++)
        {
            stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Backspace });
            stage.Step();
            Assert.True(ShownShare(name) > 0.8f, $"{name.Text!.Length} letters left");
        }
    }

    /// <summary>What the input method composes stands between the signs around the caret, not over them.</summary>
    [Fact]
    public void ComposedTextPushesTheRestAside()
    {
        Fill(name, "肌肉");
        name.SetSelection(1, 0);
        float before = ShownShare(name);
        stage.World.Input.Add(new InputEvent(InputKind.Composition) { Text = "gu" });
        stage.Step();
        // Growth of more than 30 of the 300 pixels shows that the second sign moved aside.
        Assert.True(ShownShare(name) > before + 0.1f);
        Type("骨");
        Assert.Equal("肌骨肉", name.Text);
    }

    private void Fill(UiInput field, string text)
    {
        stage.Tap(field);
        field.Insert(text);
        Draw();
    }

    private void Type(string text)
    {
        stage.World.Input.Add(new InputEvent(InputKind.Text) { Text = text });
        stage.Step();
    }

    /// <summary>In pixels from the upper edge of the window, where the input method is told to open its list.</summary>
    private float CaretTop()
    {
        Draw();
        Vector4 area = stage.World.Input.TypingArea;
        return stage.World.Screen.Height - area.Y - area.W;
    }

    /// <summary>How much of the field's width has letters on it.</summary>
    private float ShownShare(UiObject field)
    {
        using SKBitmap picture = Draw();
        // This point lies outside both fields, so its colour is the bare ground.
        SKColor ground = picture.GetPixel(1000, 1000);
        int top = (int)field.Y;
        bool IsInked(int x) => Enumerable.Range(top + 20, 60).Any(y => picture.GetPixel(x, y) != ground);
        int[] inked = [.. Enumerable.Range(0, 300).Where(IsInked)];
        // Measures from the first inked column to the last, gaps included: columns 10 to 280 give
        // 270 / 300 = 0.9.
        return inked.Length == 0 ? 0 : (inked[^1] - inked[0]) / 300f;
    }

    private static SKBitmap Draw() => PageSheets.Current.PaintBitmap();
}
