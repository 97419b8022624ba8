using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class ToolBarTests
{
    [Fact]
    public void OneModeAtATimeAndEachCanBeUndone()
    {
        using var body = new OpenBody();
        UiComponent bar = body.Page("3D_L");
        (UiButton split, UiButton cursor) = ((UiButton)bar.GetChild("Split")!, (UiButton)bar.GetChild("Cursor")!);
        body.Tap(split);
        Assert.Equal((true, false), (split.IsSelected, cursor.IsEnabled));
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.Equal((false, true), (split.IsSelected, cursor.IsEnabled));
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteRedoCmd);
        Assert.Equal((true, false), (split.IsSelected, cursor.IsEnabled));
        Assert.Single(body.Function<RecordFunction>().recordManager[0].TwoWayEventStack);

        body.Tap(bar.GetChild("reset"));
        Assert.Equal((false, true), (split.IsSelected, cursor.IsEnabled));
        Assert.False(bar.GetChild("Previous")!.IsVisible);
    }

    [Fact]
    public void OnlyTheToolsStayOnAClearScreen()
    {
        using var body = new OpenBody();
        UiComponent bar = body.Page("3D_L");
        body.Tap(bar.GetChild("tool"));
        body.Tap(bar.GetChild("simple"));
        UiComponent systems = body.Page("3DRightMenu_V");
        Assert.Equal((false, true), (systems.IsVisible, bar.IsVisible));
        body.Tap(bar.GetChild("whole"));
        Assert.True(systems.IsVisible);
    }

    [Theory]
    [InlineData("53", "S")]
    [InlineData("8089_61", "肉a")]
    [InlineData("", "")]
    public void SpokenTextsComeAsHexadecimalUnits(string units, string text) => Assert.Equal(text, HostVoice.Read(units));

    [Fact]
    public void ChineseAndEnglishAreSpokenByVoicesOfTheirOwn()
    {
        using var world = new Kelto.Engine.World();
        Assert.Equal(
            ["san1 jiao3 ji1 #|cmn-latn-pinyin", "Deltoid#|en", "wai4 zhan3 ，shou3 bi4 。|cmn-latn-pinyin"],
            HostVoice.Phrases("三角肌#Deltoid#外展，手臂。").Select(phrase => $"{phrase.Text}|{phrase.Voice}"));
    }
}
