/*
 * Checks widgets of older panels one by one: countdown texts, query strings, a frame's drag
 * handle, wheel zoom, grid height, lists with reused rows, and the file dialog. Each test builds
 * its few scene objects by hand in the shared World, sets the widget's fields and then calls it
 * directly or runs frames. NameRow and NameList are the smallest row and list that BaseList can
 * work with.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Module.Infrastructure;
using static Kelto.Module.Tests.WidgetParts;

namespace Kelto.Module.Tests;

/// <summary>Widgets of older panels, and the texts they write.</summary>
public sealed class OlderWidgetTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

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
        // The extra 0.9 seconds absorb the time that passes before the update. As long as that is
        // less, the rest is still 50:01:02 and a fraction, and the fraction isn't written.
        left.endTime = TimeManager.GetServerLocalDateTime() + new TimeSpan(50, 1, 2) + TimeSpan.FromSeconds(0.9);
        left.UpdatePerTime();
        Assert.Equal("50:01:02", shown.Text);
        // The default time lies far in the past, so the text stops at zero instead of counting
        // below it.
        left.endTime = default;
        left.UpdatePerTime();
        Assert.Equal("00:00:00", shown.Text);
        Assert.True(left.IsComplete());
    }

    /// <summary>
    /// A blank is written as a plus, the second parameter is joined with "&amp;", an empty value
    /// adds nothing, and an empty address stays empty.
    /// </summary>
    [Theory]
    [InlineData("/a", "k", "v w", "/a?k=v+w")]
    [InlineData("/a?x=1", "k", "", "/a?x=1")]
    [InlineData("/a?x=1", "k", "1", "/a?x=1&k=1")]
    [InlineData("", "k", "1", "")]
    public void AQueryTakesOnlyWhatHasAValue(string url, string key, string value, string whole) =>
        Assert.Equal(whole, HttpUtility.AppendParams(url, (key, value)));

    /// <summary>
    /// The quotation mark is escaped but the Chinese characters are not turned into number codes.
    /// </summary>
    [Fact]
    public void AListOfTextsStaysReadableJson() =>
        Assert.Equal("""["肌\"肉","b"]""", HttpUtility.ToArrayString(["肌\"肉", "b"]));

    [Fact]
    public void TheLowerLeftCornerOfAFrameStaysInsideItsReach()
    {
        world.Screen.Resize(1080, 1920);
        CanvasRect frame = Part("frame", Panel(), new Vector2(300, 200), Vector2.Zero);
        frame.AnchorMin = frame.AnchorMax = Vector2.Zero;
        frame.AnchoredPosition = new Vector2(900, 900);
        // The handle stands two levels below the frame it resizes, inside "selected".
        LeftDownButton handle = new SceneObject("handle", new SceneObject("selected", frame.Object)).Add<LeftDownButton>();
        Drag(handle, new Vector2(600, 700));
        // The frame was centred on (900, 900) with a size of 300 by 200, so its upper right corner
        // was at (1050, 1000). It stays there while the lower left one follows the drag.
        Assert.Equal((new Vector2(600, 700), new Vector2(1050, 1000)), (frame.OffsetMin, frame.OffsetMax));
        // From -50 to 1050 would be 1100 on a screen of 1080, so the left edge keeps its 600.
        Drag(handle, new Vector2(-50, 700)); // wider than the screen allows
        Assert.Equal(600, frame.OffsetMin.X, 0.1f);
    }

    [Fact]
    public void TheWheelZoomsAroundWhatLiesUnderTheMouse()
    {
        Camera camera = new SceneObject("camera").Add<Camera>();
        SceneObject moved = new("model");
        moved.Place.Position = new Vector3(2, 0, 5);
        ChangeScale zoom = new SceneObject("zoom").Add<ChangeScale>();
        (zoom.camera, zoom.mMoveObject, zoom.ZoomSpeed) = (camera, moved, 50);
        world.Frame.RunMany(1);
        world.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, 1) });
        world.Frame.RunMany(2);
        Assert.Equal(1.5f, moved.Place.LocalScale.X, 0.001f);
        // X goes from 2 to 2 × 1.5 = 3, while the depth of 5 isn't scaled.
        Assert.Equal(new Vector3(3, 0, 5), moved.Place.Position); // nothing there: the origin keeps its place
    }

    /// <summary>
    /// A row that isn't full adds no height. With three to a row, 7 and 8 children have two full
    /// rows and 10 have three, at 100 a row.
    /// </summary>
    [Theory]
    [InlineData(7, 200)]
    [InlineData(8, 200)]
    [InlineData(10, 300)]
    public void AGridIsAsHighAsItsFullRows(int children, float height)
    {
        SceneObject grid = Part("grid", Panel(), new Vector2(300, 50), Vector2.Zero).Object;
        grid.Add<CanvasGrid>();
        for (int i = 0; i < children; i++)
        {
            _ = new SceneObject($"{i}", grid);
        }

        grid.Add<GroupNestContentSizeFitter>().Refrash(3);
        Assert.Equal(height, grid.Get<CanvasRect>()!.Height);
    }

    [Fact]
    public void AScrollingListShowsARowForEachRecordBelowWhatStandsAboveIt()
    {
        Tick.Initialize(new SceneObject("global"));
        SceneObject page = Part("page", Panel(), new Vector2(800, 1000), Vector2.Zero).Object;
        Part("title", page, new Vector2(800, 120), Vector2.Zero);
        // Switched off, so its 80 must not be taken from the room that is left for the list.
        Part("filter", page, new Vector2(800, 80), Vector2.Zero).Object.IsOn = false;
        SceneObject view = Part("view", page, new Vector2(800, 100), Vector2.Zero).Object;
        SceneObject content = Part("Content", Part("Viewport", view, default, default).Object, default, default).Object;
        content.Add<CanvasRow>();
        Part("Default", content, new Vector2(800, 100), Vector2.Zero).Object.Add<NameRow>();
        view.Add<CanvasScroll>();
        NameList list = view.Add<NameList>();
        list.Names = ["骨", "肌"];
        list.InitUI();
        NameRow first = list.GetItem("骨")!;
        list.InitUI();
        // As the list starts out, InitUI replaces its rows with new ones.
        Assert.NotSame(first, list.GetItem("骨"));
        // From here on InitUI keeps its rows, so the row that stood for "骨" comes to show "神".
        list._isClear = false;
        list.InitUI();
        first = list.GetItem("骨")!;
        list.Names = ["神", "经"];
        list.InitUI();
        Assert.Same(first, list.GetItem("神"));
        Assert.Equal((0, 1), (list.GetItem("神")!.index, list.GetItem("经")!.index));
        list.CalculateScrollView();
        // More than the 800 that would be left if the hidden filter counted beside the title.
        Assert.Equal(838, view.Get<CanvasRect>()!.Height);
    }

    [Fact]
    public void AListMakesRowsForItsRecordsAndItsPoolGivesTheFirstOneBack()
    {
        UList list = new SceneObject("list").Add<UList>();
        list.itemProvider = () => new SceneObject("row");
        list.Refresh(2);
        list.Refresh(5);
        // Kept before the list is emptied, to compare it with the row that the pool hands out
        // afterwards.
        SceneObject first = list.GetChildAt(0)!;
        list.Refresh(0);
        Assert.Null(list.GetChildAt(0));
        list.Refresh(1);
        Assert.Same(first, list.GetChildAt(0));
    }

    [Theory]
    [InlineData("/a.png", "chosen /a.png")]
    [InlineData(null, "")]
    public void AFileDialogTellsWhatWasChosenAndNothingElse(string? choice, string told)
    {
        Tick.Initialize(new SceneObject("global"));
        // The answer is queued before the dialog opens. An empty one stands for a user who chose
        // nothing, and then neither callback may be called.
        World.Current.Single<SystemServices>().NextChoices.Enqueue(choice is null ? [] : [choice]);
        string heard = "";
        Tick.StartRoutineInvoke(OpenFileCtrlNew.GetFilePathAsync(
            [("Image Files", "png")], paths => heard += "chosen " + paths[0], () => heard += "error"));
        // The dialog is a routine, so it needs frames to get to its callback.
        world.Frame.RunMany(3);
        Assert.Equal(told, heard);
    }

    private sealed class NameRow : BaseListItem<string>
    {
        /// <summary>
        /// Empty because the tests look at which row stands for which record, not at what it shows.
        /// </summary>
        public override void RefreshUI()
        {
        }
    }

    private sealed class NameList : BaseList<NameRow, string>
    {
        public List<string> Names { get; set; } = [];

        /// <summary>
        /// Read anew by InitUI, so replacing Names is enough to change the records.
        /// </summary>
        public override System.Collections.IEnumerable GetInitListSource() => Names;
    }
}
