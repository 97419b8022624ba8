/*
 * Checks how the camera frames the model while panels, choices, window turns and the user's own
 * moves come and go. Two tables hold the cases by name, and each case runs in a narrow and in a
 * wide window. A Stand opens the content, takes the steps in order through After and gives the
 * areas to measure. StandsWhole compares the model with the free room, while StaysWhereItStands
 * compares the camera's framing before and after the steps. The tests below them cover the small
 * figure, a saved view and a view in which nothing is shown.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Where the model stands, whatever opens over it and whatever the user does.</summary>
public sealed class ModelRoomTests
{
    /// <summary>
    /// The same content that OpenBody opens by default. The cases of unmoved run on it without
    /// naming it, so their part names must exist there.
    /// </summary>
    private const string Body = "FCYS0001";
    private const string Shin = "JingGu_L";

    /// <summary>The content, what must be whole in the free room, and what happens first.</summary>
    private static readonly Dictionary<string, (string Content, string[] Whole, Action<Stand>[] Steps)> wholes = new()
    {
        ["the body"] = (Body, [], []),
        ["a small model"] = ("KQMX0001", [], []),
        ["a joint with its collarbone"] = ("JCMXGJ002M", ["SuoGu_L", "JianJiaGu_L"], []),
        ["a joint with the big toe"] = ("JCMXGJ006M", ["ZuZhiGu_YuanJie_L_01", "GenGu_L"], []),
        ["a skeleton that is about its forearms"] = ("JRQZD0016", [], []),
        ["a forearm with the muscle that begins above the elbow"] = ("JCMXJR008M", ["GongRaoJi_R"], []),
        ["a thigh with the muscle that begins at the loin"] = ("JCMXJB007M", ["YaoDaJi_L"], []),
        ["the knee while it bends"] = ("DA0100001", [], [stand => stand.Move(0.5f)]),
        ["the spine bent as far as it goes"] = ("JZDH001", [], [stand => stand.Bend()]),
        ["a turning pelvis"] = ("GPDH0001", ["Am_KuanGu_QiaGu_L", "Am_YaoZhui_01"], [stand => stand.Move(1)]),
        ["a figure at yoga, above its text"] = ("YJDH0001", [], [stand => stand.Press("简介"), stand => stand.Move(0.5f)]),
        ["a chosen bone above its sheet"] = (Body, [Shin], [stand => stand.Body.Pick(Shin)]),
        ["what was found, when all else hides"] = (Body, ["FeiGu_R"], [stand => stand.Find("FeiGu_R"), stand => stand.HideOthers()]),
        ["a muscle of the back that was found"] = (Body, ["XieFangJi_L_02"], [stand => stand.Find("XieFangJi_L_02"), ShowsItsBack]),
        ["a muscle of the back that was found from another page"] = (Body, ["ZuiChangJi_L"], [stand => stand.Search("左最长肌"), ShowsItsBack]),
        ["both ends of a muscle with their bones"] = (Body, [], [stand => stand.Body.Pick("XiongDaJi_L_02"), stand => stand.OpenEnds()]),
        ["a region of the body"] = (Body, ["EGu", "XiaHeGu"], [stand => stand.Body.Do(() => stand.View.StartNear(stand.View.BoxOf(["EGu", "XiaHeGu"])))]),
        ["the body beside the tree of layers"] = (Body, [], [stand => stand.OpenLayers()]),
        ["a chosen bone in a window that has turned"] = (Body, [Shin], [stand => stand.Body.Pick(Shin), stand => stand.TurnWindow()]),
        ["the body after a panel that was open when the window turned"] =
            (Body, [], [stand => stand.OpenLayers(), stand => stand.TurnWindow(), stand => stand.CloseLayers()]),
        ["the body around a muscle that stood alone"] =
            (Body, [], [stand => stand.Body.Pick("XiongDaJi_L_02"), stand => stand.HideOthers(), stand => stand.Unpick(), stand => stand.Undo(), stand => stand.Undo()]),
        ["the body after a reset"] = (Body, [], [stand => stand.Pan(), stand => stand.Zoom(), stand => stand.Reset()]),
    };

    /// <summary>What happens first, and then what must not move the picture, or must bring it back.</summary>
    private static readonly Dictionary<string, (Action<Stand>[] Before, Action<Stand>[] Steps)> unmoved = new()
    {
        ["a panel came and went"] = ([], [stand => stand.OpenLayers(), stand => stand.CloseLayers()]),
        ["a panel came and went beside a chosen bone"] =
            ([stand => stand.Body.Pick(Shin)], [stand => stand.OpenLayers(), stand => stand.CloseLayers()]),
        ["a chosen part hides below its sheet"] = ([stand => stand.Body.Pick(Shin)], [stand => stand.Hide()]),
        ["a choice that no sheet covers"] = ([], [stand => stand.Body.Pick("XiongDaJi_L_02")]),
        ["a choice came and went while the user turned the body"] =
            ([], [stand => stand.Body.Pick(Shin), stand => stand.Turn(), stand => stand.Unpick()]),
        ["a text was open while the window turned, then it closes"] = (
            [stand => stand.Body.Pick(Shin)],
            [stand => stand.Press("简介"), stand => stand.TurnWindow(), stand => stand.TurnWindow(), stand => stand.Press("简介")]),
        ["the user's place, when other parts hide"] = ([stand => stand.Pan(), stand => stand.Zoom()], [stand => stand.HideSkeleton()]),
        ["what was brought near, when all else hides"] = ([stand => stand.Find("FeiGu_R")], [stand => stand.HideOthers()]),
        ["the user moved the bone that is alone, then the choice ends"] =
            ([stand => stand.Find("FeiGu_R"), stand => stand.HideOthers(), stand => stand.Pan()], [stand => stand.Unpick()]),
        ["the user zoomed beside an open panel, then it goes"] =
            ([stand => stand.OpenLayers(), stand => stand.Zoom()], [stand => stand.CloseLayers()]),
        ["a region while the user turns it"] =
            ([stand => stand.Body.Do(() => stand.View.StartNear(stand.View.BoxOf(["EGu"])))], [stand => stand.Turn()]),
        ["the pens open after the user's zoom"] = ([stand => stand.Zoom()], [stand => stand.Press("教学")]),
        ["the pens came and went after the user's zoom"] = ([stand => stand.Zoom()], [stand => stand.Press("教学"), stand => stand.Press("关闭")]),
        ["the user zoomed in a clear view, then the panels come back"] =
            ([stand => stand.ClearView(true), stand => stand.Zoom()], [stand => stand.ClearView(false)]),
        ["another scene came and went beside a chosen bone"] =
            ([stand => stand.Body.Pick(Shin)], [stand => stand.Cover(), stand => stand.Uncover()]),
        ["another scene came and went after the user's zoom"] = ([stand => stand.Zoom()], [stand => stand.Cover(), stand => stand.Uncover()]),
    };

    /// <summary>
    /// Just the name and the window's shape go to the theory, which looks up the steps by that
    /// name. Names must differ within a table: the initializer assigns by key, so a repeated name
    /// would silently replace the earlier case.
    /// </summary>
    public static TheoryData<string, bool> Wholes => Both(wholes.Keys);

    public static TheoryData<string, bool> Unmoved => Both(unmoved.Keys);

    [Theory]
    [MemberData(nameof(Wholes))]
    public void StandsWhole(string what, bool isWide)
    {
        (string content, string[] parts, Action<Stand>[] steps) = wholes[what];
        using var stand = new Stand(content, isWide);
        // The steps run in the order of the table, and the area and the free room are read after
        // the last one, because a panel or a turned window changes the room.
        Array.ForEach(steps, stand.After);
        PictureArea thing = stand.Area(parts);
        Assert.True(thing.IsWithin(stand.Free), $"{thing} in {stand.Free}");
        // Divides width by width and height by height, giving the share of the free room that is
        // filled in each direction.
        Vector2 share = thing.Size / stand.Free.Size;
        // The larger share counts, since a tall model fills the height and leaves the width empty:
        // shares of 0.3 and 0.9 are judged as 0.9. Without named parts at least 0.35 must be
        // filled, so that a tiny picture fails although it is within the room. Named parts may be
        // a small piece of what is framed, so 0.1 is enough for them.
        Assert.InRange(MathF.Max(share.X, share.Y), parts.Length == 0 ? 0.35f : 0.1f, 1.02f);
    }

    [Theory]
    [MemberData(nameof(Unmoved))]
    public void StaysWhereItStands(string what, bool isWide)
    {
        (Action<Stand>[] before, Action<Stand>[] steps) = unmoved[what];
        using var stand = new Stand(Body, isWide);
        Array.ForEach(before, stand.After);
        // Read after the first group of steps, which may move the picture freely. In the case of
        // the user's place, pan and zoom come first, and hiding the skeleton must then keep what
        // they set.
        Vector3 framing = Camera.Main!.Framing;
        Array.ForEach(steps, stand.After);
        // Compared once, after the last step, so the picture may move in between if it returns, as
        // when a panel opens and closes. The tolerance of 0.01 is for the distance over the three
        // components together.
        Assert.Equal(0, Vector3.Distance(framing, Camera.Main!.Framing), 0.01f);
    }

    [Fact]
    public void ThePathOfAChoiceCoversNoHeadInAWideWindow()
    {
        using var stand = new Stand(Body, isWide: true);
        stand.After(static stand => stand.Body.Pick("XiongDaJi_L_02"));
        // The page of the path must be on the screen first; without it, the next check would say
        // nothing about what the path covers.
        Assert.True(stand.Body.Page("TopParentChildLevelMenu_H").IsShown);
        Assert.True(stand.Area([]).IsWithin(stand.Free), $"{stand.Area([])} in {stand.Free}");
    }

    [Fact]
    public void TheSmallFigureMakesWayForAModelAndComesBack()
    {
        using var stand = new Stand("JCMXJR012M", isWide: false);
        SceneUIManager pages = stand.Body.Scene.UiManager;
        XiaoRenPanel figure = pages.UIPanelRoot!.GetBelow<XiaoRenPanel>()!;
        // Measures anew at each call, because the figure moves between the calls.
        System.Drawing.RectangleF Place() => FreeSpace.PlaceOf(figure.Object.GetBelow<Kelto.Ui.Canvas.CanvasImage>()!);
        // Sends the figure home first, so that the place measured next is its home wherever the
        // opening of the model has put it.
        figure.GoHome();
        System.Drawing.RectangleF home = Place();
        // The condition refuses each place that touches home, so the figure has to move away even
        // if nothing stands there.
        figure.StandFree(pages, place => !place.IntersectsWith(home));
        Assert.False(Place().IntersectsWith(home));
        figure.GoHome();
        Assert.Equal(home.X, Place().X, 0.5f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASavedViewOpensAsItWasSaved(bool isWide)
    {
        using var stand = new Stand(Body, isWide);
        stand.After(static stand => stand.Zoom());
        stand.After(static stand => stand.Pan());
        // Measured after the zoom and the pan, so the saved view differs from the one that the
        // content opens with. Otherwise a view that ignored the mark could pass.
        PictureArea before = stand.Area(["EGu"]);
        var mark = new MarkerEntity { nounNo = Body, KevrNoun = stand.View.SaveShotNoun() };
        BaseKeltoScene scene = stand.Body.Scene;
        stand.Body.Do(() => LoadMarker.Instance.Open(mark, LabelMode.ShowLabelMode, AddScentType.ReplaceCurrent));
        // Waits for another scene object first, because the old scene's view is already in Run and
        // would end the wait at once.
        stand.Body.Until(() => stand.Body.Scene != scene && stand.View.State == ModelViewState.Run, "the saved view");
        // The action is empty: the call is here for what After itself does before the area is
        // measured.
        stand.After(static _ => { });
        PictureArea now = stand.Area(["EGu"]);
        // The corner shows that the place came back, and the height below shows the same for the
        // zoom, each within 0.02.
        Assert.Equal(0, Vector2.Distance(before.Min, now.Min), 0.02f);
        Assert.Equal(before.Size.Y, now.Size.Y, 0.02f);
    }

    /// <summary>Such as a scene that only holds a picture, which stands before the same camera.</summary>
    [Fact]
    public void AViewWithoutAnythingToSeeKeepsItsPicture()
    {
        using var stand = new Stand(Body, isWide: false);
        // The values are copied into an array before the first part is hidden, so the loop doesn't
        // run over the view's own collection.
        stand.After(static stand => stand.Body.Do(() => Array.ForEach([.. stand.View.CurrentModelData.Values], static part => part.BecomeHide())));
        stand.After(static stand => stand.TurnWindow());
        // With all parts hidden there is no area to compare, so the test asks for a framing of a
        // usual length, neither near zero nor far off, after the window has turned.
        Assert.InRange(Camera.Main!.Framing.Length(), 0.5f, 1.5f);
    }

    /// <summary>
    /// A check in the place of a step: it runs after the search and before the size is judged, so a
    /// muscle framed from the front fails here even if it lies within the room.
    /// </summary>
    private static void ShowsItsBack(Stand stand) => Assert.True(stand.View.ModelOperatorHandle!.newSceneObject.Place.Forward.Z < 0);

    /// <summary>
    /// Gives two rows for a name, narrow before wide: "a small model" becomes ("a small model",
    /// false) and ("a small model", true).
    /// </summary>
    private static TheoryData<string, bool> Both(IEnumerable<string> names)
    {
        var data = new TheoryData<string, bool>();
        foreach (string name in names)
        {
            data.Add(name, false);
            data.Add(name, true);
        }

        return data;
    }
}
