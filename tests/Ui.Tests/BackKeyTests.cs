/*
 * Checks which open thing BackKey.Press closes. Show builds a page from layout text and lets each
 * button directly on it note its name when clicked, so the order of the notes is the order in
 * which the key was taken. Press returns false when nothing takes it. The popups in the last test
 * are plain components without a note, so they show by what stays empty.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

/// <summary>What the user has opened takes the back key, the frontmost first. Standing bars and what is covered don't.</summary>
public sealed class BackKeyTests : IDisposable
{
    private readonly PageStage stage = new();
    private readonly List<string> pressed = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheFrontmostOpenThingClosesFirst()
    {
        // "bar" has no back-key and stands for a fixed button. "tool" takes the key while the tray
        // is open, and "close" is visible while the sheet is open. A click on either closes what
        // it belongs to.
        UiComponent page = Show("""
            page
            controller tray: closed, open
            controller sheet: closed, open
            bar: button 100 100
            tool: button 100 100 at 0 200 mode check selects tray=open
              on tray=open: back-key
            close: button 100 100 at 0 400 selects sheet=closed show sheet=open back-key
            """);
        Assert.False(BackKey.Press());
        page.GetController("tray")!.SelectedIndex = 1;
        page.GetController("sheet")!.SelectedIndex = 1;
        Assert.True(BackKey.Press() && BackKey.Press());
        Assert.False(BackKey.Press());
        // "close" comes later in the layout and so lies in front of "tool".
        Assert.Equal("close tool", string.Join(' ', pressed));
    }

    [Fact]
    public void AQuestionOverItKeepsTheKeyFromIt()
    {
        // The question fills the page and is opaque, so it covers the button. Hidden, it no longer
        // counts.
        UiComponent page = Show("page\nclose: button 100 100 back-key\nquestion: component fill opaque");
        Assert.False(BackKey.Press());
        page.GetChild("question")!.IsVisible = false;
        Assert.True(BackKey.Press());
        Assert.Equal(["close"], pressed);
    }

    [Fact]
    public void APopupClosesBeforeAnythingBelowIt()
    {
        Show("page\nclose: button 100 100 back-key");
        stage.Root.ShowPopup(new UiComponent());
        var gone = new UiComponent();
        stage.Root.ShowPopup(gone);
        // A popup that is already disposed must not use up a press. The first press goes to the
        // one still open, the second to the page.
        gone.Dispose();
        Assert.True(BackKey.Press());
        Assert.Empty(pressed);
        Assert.True(BackKey.Press());
        Assert.Equal(["close"], pressed);
    }

    private UiComponent Show(string text)
    {
        UiComponent page = stage.Show(text);
        page.SetSize(1080, 1920);
        foreach (UiButton button in page.Children.OfType<UiButton>())
        {
            button.OnClick.Add(() => pressed.Add(button.Name));
        }

        stage.Step();
        return page;
    }
}
