/*
 * Follows labels from the tap that makes them to the mark that keeps them. Begin opens the label
 * scene over the body and must come before the first Tap; taps then make cards, which stand in a
 * left or right column of the current view. GetMarkerData turns the views and their labels into a
 * mark, and a new LabelKeltoScene can open that mark for editing or for showing. The test
 * framework makes a new instance, and so a new body, for each test.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Labels on the whole body, made by taps and kept in marks.</summary>
public sealed class LabelTests : IDisposable
{
    private readonly OpenBody body = new(isLandscape: true);

    /// <summary>
    /// Looked up at each use, so a test that has opened another scene doesn't hold on to the
    /// function of the former one.
    /// </summary>
    private BaseLabelFunction Labels => body.Function<BaseLabelFunction>();

    private LabelRoom Room => Labels.Room;

    public void Dispose() => body.Dispose();

    [Fact]
    public void CardsStandInColumnsInTheOrderOfTheirPoints()
    {
        Begin();
        Tap(0.5f, 0.7f);
        Tap(0.5f, 0.56f);
        Tap(0.5f, 0.6f);
        MarkLabelItem[] byHeight = [.. Labels.allMarkViews[0].LeftLabelList];
        // Three cards share the height evenly, at 1/4, 2/4 and 3/4 of the room, so four times
        // their share rounds to 1, 2 and 3.
        Assert.Equal([1, 2, 3], byHeight.Select(card => (int)MathF.Round(4 * card.CardPlace.Y / Room.Size.Y)));
        // The taps at 0.7, 0.56 and 0.6 go neither up nor down, so a rising order can't come from
        // the order of tapping.
        Assert.True(IsRising(byHeight.Select(card => card.markPoint.Place.Position.Y)));

        // From here on new cards go to the right column.
        Labels.IsLeft = false;
        Tap(0.5f, 0.65f);
        MarkLabelItem right = Assert.Single(Labels.allMarkViews[0].RightLabelList);
        Assert.True(right.CardPlace.X > Room.Size.X / 2);

        byHeight[0].Delete();
        // Four cards less one leaves three, two of them on the left.
        Assert.Equal((3, 2), (Labels.MarkCount, Labels.allMarkViews[0].LeftLabelList.Count));
    }

    /// <summary>Cards of other views keep their places.</summary>
    [Theory]
    [InlineData("", "25 50 75")]
    [InlineData("45-55", "15 30 78")]
    [InlineData("20-30 45-55 70-80", "10 38 90")]
    public void ColumnsLeaveThePlacesOfOtherCardsFree(string taken, string heights)
    {
        (float, float)[] others = [.. taken.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(range => range.Split('-')).Select(range => (float.Parse(range[0]), float.Parse(range[1])))];
        // With 45-55 taken, two cards split 0-45 at 15 and 30, and the third takes the middle of
        // 55-100, 77.5, rounded to 78. With three ranges taken, the cards stand in the middle of
        // the gaps 0-20, 30-45 and 80-100, and 55-70 stays empty.
        Assert.Equal(heights, string.Join(' ', BaseLabelFunction.Heights(3, others, 100).Select(height => MathF.Round(height))));
    }

    [Fact]
    public void ATurnedModelBeginsAViewAndAMarkBringsAllBackInAWindowOfAnotherSize()
    {
        Begin();
        Tap(0.5f, 0.7f);
        Tap(0.5f, 0.6f);
        body.Do(() => body.View.ModelOperatorHandle!.newSceneObject.Place.Turn(Vector3.UnitY, 30));
        body.Do(Labels.JudgeAndCreateNewMarkView);
        body.Do(Labels.JudgeAndCreateNewMarkView); // nothing has moved since
        Tap(0.5f, 0.65f);
        MarkerEntity mark = BaseMarkerFunction.GetMarkerData(body.View);
        // Numbers run on across the views: 1 and 2 belong to the first, 3 to the one begun after
        // the turn.
        Assert.Equal(["1", "2", "3"], mark.markerViews.SelectMany(view => view.markerViewLabelList).Select(label => label.mvlId));
        Assert.Equal([0, 1], mark.markerViews.Select(view => view.mvSort));
        // Kept as shares of the room, since the plain places can't be compared once the window has
        // another size.
        Vector2[] shares = Shares();

        body.Do(() => body.World.Screen.Resize(1600, 900));
        Open(new LabelKeltoScene(mark, LabelMode.MarkerEditMode, "", PPTRkeyMode.CopyPTT));
        body.Until(() => Labels.MarkCount == 3, "the labels");
        body.Rest();
        // Zip pairs the cards by position, so views and labels must come back in their old order;
        // the wait for three labels rules out missing ones.
        Assert.All(shares.Zip(Shares()), pair => Assert.True(Vector2.Distance(pair.First, pair.Second) < 0.03f, $"{pair}"));
        Tap(0.5f, 0.6f); // belongs to the view on the screen
        MarkerEntity again = BaseMarkerFunction.GetMarkerData(body.View);
        // The mark held two labels and one. The new one went to the second view, so that is the
        // one on the screen after opening.
        Assert.Equal([2, 2], again.markerViews.Select(view => view.markerViewLabelList.Count));
        Assert.Equal(mark.markerViews.Select(view => view.mvCameraParams), again.markerViews.Select(view => view.mvCameraParams));
    }

    [Fact]
    public void WhoGoesOnToEditAMarkFindsNothingLitAndAllCardsInTheWindow()
    {
        Begin();
        Tap(0.5f, 0.7f);
        MarkerEntity mark = BaseMarkerFunction.GetMarkerData(body.View);
        Open(new LabelKeltoScene(mark, LabelMode.ShowLabelMode, "", PPTRkeyMode.CopyPTT));
        body.Until(() => Labels.MarkCount == 1, "the label");
        MarkLabelItem label = Labels.allMarkViews[0].LabelItemList[0];
        // Puts the card's edge exactly on the corner of the room as it is while showing, the
        // hardest place to keep inside when editing begins.
        body.Do(() => label.CardPlace = Room.Corner + (label.CardSize / 2));
        body.Do(() => Labels.ChangeSelectColor(label));
        Model part = label.markModelParent!.Get<Model>()!;
        Assert.Equal(PartState.Highlighted, part.current_state_index);

        body.Do(Labels.IntoEditLabelModeByShow);
        Assert.NotEqual(PartState.Highlighted, part.current_state_index);
        // Room is read again here, after the change of mode; the card's left edge may lie at most
        // one unit outside it.
        Assert.True(label.CardPlace.X - (label.CardSize.X / 2) > Room.Corner.X - 1, $"{label.CardPlace} {label.CardSize}");
    }

    /// <summary>
    /// Ten characters are the longest title allowed and eleven are too many; a title of blanks
    /// counts as empty. An empty answer means that there is no fault.
    /// </summary>
    [Theory]
    [InlineData(" ", "b", "标题不能为空")]
    [InlineData("a", "", "简介不能为空")]
    [InlineData("12345678901", "b", "标题不能超过10个字")]
    [InlineData("1234567890", "b", "")]
    public void TextsOfALabelAreChecked(string title, string description, string fault) =>
        Assert.Equal(fault, ContentEditUi.FaultOf(title, description));

    /// <summary>
    /// Equal neighbours fail, while fewer than two values always pass.
    /// </summary>
    private static bool IsRising(IEnumerable<float> values) => values.Zip(values.Skip(1)).All(pair => pair.First < pair.Second);

    private void Begin()
    {
        Open(new LabelKeltoScene(body.Scene.SceneNoun, "MODELS", body.View, LabelMode.EditLabelMode, PPTRkeyMode.CopyPTT));
        body.Until(() => Labels.allMarkViews.Count == 1, "the first view");
        body.Rest();
    }

    private void Open(LabelKeltoScene scene)
    {
        body.Do(() => SceneManagement.Open(scene, AddScentType.Overlay));
        // The scene can be current before its model is ready, so the view must have reached Run as
        // well before a tap can find a part.
        body.Until(() => body.Scene == scene && scene.isRuning() && body.View.State == ModelViewState.Run, "the labels' scene");
    }

    private Vector2[] Shares() => [.. Labels.allMarkViews
        .SelectMany(view => view.LabelItemList)
        .Select(label => (label.CardPlace - Room.Corner) / Room.Size)];

    private void Tap(float x, float y)
    {
        // Read at each tap, so shares from 0 to 1 still hit the same spot after the window was
        // resized.
        var window = new Vector2(body.World.Screen.Width, body.World.Screen.Height);
        foreach (InputKind kind in (InputKind[])[InputKind.TouchBegan, InputKind.TouchEnded])
        {
            // Both events carry the same number, which makes them the touch and release of one
            // finger.
            body.World.Input.Add(new InputEvent(kind) { Number = 1, Point = window * new Vector2(x, y) });
            body.World.Frame.Run(1f / 60);
        }

        body.Rest();
    }
}
