using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>Smaller widgets on panels and the texts they write.</summary>
public sealed class WidgetTests : IDisposable
{
    private readonly World world = new();

    [Theory]
    [InlineData("03:05:09", 0, 3, 5, 9, "hh:mm:ss")]
    [InlineData("01天02:03:04", 1, 2, 3, 4, "dd天hh:mm:ss")]
    public void ASpanIsWrittenInItsForm(string written, int days, int hours, int minutes, int seconds, string form) =>
        Assert.Equal(written, SpanText.Write(new TimeSpan(days, hours, minutes, seconds), form));

    [Fact]
    public void ACountdownMayCountDaysAsHours()
    {
        var text = new SceneObject("text");
        CanvasText shown = text.Add<CanvasText>();
        LeftTimeTxt left = text.Add<LeftTimeTxt>();
        left.isDisplayAllHours = true;
        left.endTime = TimeManager.GetServerLocalDateTime() + new TimeSpan(50, 1, 2) + TimeSpan.FromSeconds(0.9);
        left.UpdatePerTime();
        Assert.Equal("50:01:02", shown.Text);
        left.endTime = default;
        left.UpdatePerTime();
        Assert.Equal("00:00:00", shown.Text);
        Assert.True(left.IsComplete());
    }

    [Theory]
    [InlineData("/a", "k", "v w", "/a?k=v+w")]
    [InlineData("/a?x=1", "k", "", "/a?x=1")]
    [InlineData("/a?x=1", "k", "1", "/a?x=1&k=1")]
    [InlineData("", "k", "1", "")]
    public void AQueryTakesOnlyWhatHasAValue(string url, string key, string value, string whole) =>
        Assert.Equal(whole, HttpUtility.AppendParams(url, (key, value)));

    [Fact]
    public void AListOfTextsStaysReadableJson() =>
        Assert.Equal("""["肌\"肉","b"]""", HttpUtility.ToArrayString(["肌\"肉", "b"]));

    [Fact]
    public void AFrameKeepsItsShapeAndNeverGetsTooSmall()
    {
        world.Screen.Resize(1080, 1920);
        var panel = new SceneObject("panel");
        panel.Add<CanvasSurface>();
        CanvasRect frame = new SceneObject("frame", panel).Add<CanvasRect>();
        frame.SizeDelta = new Vector2(300, 200);
        RightDownButton handle = new SceneObject("handle", frame.Object).Add<RightDownButton>();
        handle.rootRectTransform = frame;
        var pointer = new CanvasPointer();
        handle.DragBegan(pointer);
        Drag(50);
        Assert.Equal(350, frame.SizeDelta.X, 0.1f);
        Assert.Equal(233.33f, frame.SizeDelta.Y, 0.1f);
        Drag(-200);
        Assert.Equal(350, frame.SizeDelta.X, 0.1f);

        void Drag(float way)
        {
            pointer = new CanvasPointer();
            typeof(CanvasPointer).GetProperty(nameof(CanvasPointer.Position))!.SetValue(pointer, new Vector2(way, 0));
            handle.Dragged(pointer);
        }
    }

    public void Dispose() => world.Dispose();
}
