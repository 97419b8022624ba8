using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

public sealed class TextTests : IDisposable
{
    private readonly PageStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(MarkupKind.Square, "a[color=#FF0000]b[b]c[/b][/color]d", "a|b#FF0000|c#FF0000b|d")]
    [InlineData(MarkupKind.Square, "1 < 2 [x] [/b] <a href='u'>go</a>", "1 < 2 [x] [/b] |go>u")]
    [InlineData(MarkupKind.Square, "<a href=u>go</a>", "go>u")]
    [InlineData(MarkupKind.Angle, "<color=\"#00FF00\">g</color><what>", "g#00FF00|<what>")]
    public void MarksBecomeStyles(MarkupKind kind, string text, string expected)
    {
        // Writes each run as its text, colour, a b for bold and the link after a >. In the first
        // case c stands inside both marks and becomes c#FF0000b; unknown or unopened marks stay in
        // the text.
        IEnumerable<string> runs = Markup.Read(text, new TextStyle(44), kind).Select(run =>
            run.Text + run.Style.Colour + (run.Style.IsBold ? "b" : "") + (run.Style.Link is { } link ? ">" + link : ""));
        Assert.Equal(expected, string.Join('|', runs));
    }

    [Fact]
    public void SizeIsTrueAtOnce()
    {
        var text = new UiText { FontSize = 50, Text = "肌肉" };
        Assert.Equal((100f, 72f), (text.Width, text.Height));
        text.AutoSize = UiAutoSize.Height;
        text.Width = 210;
        text.Text = "三角肌起于锁骨，止于肱骨";
        // Four characters of 50 fit into 210, so the twelve take three lines.
        Assert.Equal((210f, 72f * 3), (text.Width, text.Height));
    }

    /// <summary>Closing punctuation never begins a line, Western words stay whole.</summary>
    [Theory]
    [InlineData("三角肌，肩", 150, 2)]
    [InlineData("deltoid muscle", 200, 2)]
    [InlineData("a\nb\n", 200, 3)]
    public void LinesBreakWhereTheyMay(string text, float width, int lines) =>
        Assert.Equal(lines, TextBlock.Make(text, new TextStyle(50), new TextFrame { Width = width }).LineCount);

    /// <summary>A family, a hand with its skin colour and a flag are each as wide as one face, and nothing goes between their characters.</summary>
    [Theory]
    [InlineData("👨‍👩‍👧")]
    [InlineData("👍🏽")]
    [InlineData("🇨🇳")]
    public void AnEmojiOfManyCharactersIsOneSign(string emoji)
    {
        var style = new TextStyle(50);
        using TextBlock face = TextBlock.Make("😀", style, new TextFrame());
        using TextBlock text = TextBlock.Make(emoji + "好", style, new TextFrame());
        // The face is measured rather than given as a number, and 50 is the width of the character
        // after the emoji.
        Assert.Equal(face.Width + 50, text.Width, 1f);
        // A point past the middle of the sign gives the place behind all of it, counted in UTF-16
        // units: 4 for the flag, not 2.
        Assert.Equal(emoji.Length, text.PlaceAt(new(face.Width * 0.6f, 10), text.Width).Index);
    }

    [Fact]
    public void VariablesShowOnceFlushed()
    {
        UiComponent page = stage.Show("page\ncount: text \"共{count=0}个{other}\"");
        var text = (UiText)page.GetChild("count")!;
        float before = text.Width;
        text.SetVar("count", "1200");
        // Setting a variable leaves the text as it is until FlushVars, so several can be set for
        // one new layout.
        Assert.Equal(before, text.Width);
        text.FlushVars();
        Assert.True(text.Width > before);
    }

    [Fact]
    public void LoaderFreesEachPictureOnceAndDropsLateAnswers()
    {
        var loader = new SlowLoader { Url = "http://a" };
        loader.Answer("http://a", "first");
        loader.Url = "http://b";
        loader.Url = "http://c";
        // The loader wants c by now, so the answer for b is freed and not shown.
        loader.Answer("http://b", "late");
        loader.Answer("http://c", "third");
        loader.Dispose();
        loader.Answer("http://c", "after");
        // The first picture is freed before the late one arrives, the third by Dispose, and the
        // one that comes after Dispose is freed as well.
        Assert.Equal(["first", "late", "third", "after"], loader.Freed);
    }

    private sealed class SlowLoader : UiLoader
    {
        public List<string> Freed { get; } = [];

        public void Answer(string url, string name) => Finish(new Texture(1, 1, new byte[4]) { Name = name }, url);

        /// <summary>
        /// Starts nothing, so answers come just when the test calls Answer, in the order it wants.
        /// </summary>
        protected override void LoadExternal()
        {
        }

        protected override void FreeExternal(Texture loaded) => Freed.Add(loaded.Name);
    }
}
