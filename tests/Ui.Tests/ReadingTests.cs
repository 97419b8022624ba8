/*
 * Checks that, while ReadManager is active, a first tap on a button reads it out and a second one
 * lets it act. Both the spoken words and the click handler write into heard, so the list shows
 * their order.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

public sealed class ReadingTests : IDisposable
{
    private readonly PageStage stage = new();
    private readonly List<string> heard = [];

    [Fact]
    public void FirstATouchReadsThenItActs()
    {
        stage.Write("ReadAudio/frame", "component 10\nn0: box 10 10");
        UiComponent page = stage.Show("page\nstart: button 200 200 at 0 0\n  title: text \"开始\"\nflip: button 200 200 at 300 0 mode check");
        var start = (UiButton)page.GetChild("start")!;
        start.OnClick.Add(() => heard.Add("acts"));
        ReadManager reader = ReadManager.Current;
        reader.Speak = heard.Add;
        stage.Tap(start);
        // The tap before this acts at once. Of the three after it, the first reads, the second
        // acts and the third reads again.
        reader.Active = true;
        stage.Tap(start);
        stage.Tap(start);
        stage.Tap(start);
        Assert.Equal(["acts", "开始 按钮 单击可激活", "acts", "开始 按钮 单击可激活"], heard);

        var flip = (UiButton)page.GetChild("flip")!;
        stage.Tap(flip);
        // The tap that reads must not switch the check button; the next tap does.
        Assert.False(flip.IsSelected);
        Assert.Same(flip, reader.currentReader);
        Assert.Equal(flip.Size, flip.Children[^1].Size);
        Assert.Same(start, reader.lastReader);
        stage.Tap(flip);
        Assert.True(flip.IsSelected);
    }

    public void Dispose() => stage.Dispose();
}
