/*
 * Opens catalogue pages in a program with its own server, taps on them and checks the lists shown
 * or the requests sent. Scenes are opened inside Make, and the page is then found by its type;
 * Settle or Until lets answers arrive before anything is checked. The server's trial addresses
 * make a request fail or give the log of requests, which LastList searches. The last test needs no
 * page and compares the study records with the files on disk.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>Pages of the catalogue with a server that answers or refuses.</summary>
public class CataloguePageTests
{
    [Fact]
    public void AnEntryWithFilmsOpensTwiceAndEachGroupLooksLikeFilms()
    {
        using var server = new RunningServer(withPages: true);
        JsonNode films = JsonNode.Parse(server.Ask("v6/app/homev6new"))!["specialColumn"]!;
        // Both rounds hand over the same node, so an opening that changed it would show in the
        // second.
        for (int i = 0; i < 2; i++)
        {
            Make(server, () => Open(new ChapterScene { BaseData = films }));
            ChapterSceneFgui page = Page<ChapterSceneFgui>(server);
            var tiles = (UiList)page.GetChild("n3")!;
            Assert.Equal((4, "ui://Chapter/FilmTile"), (tiles.ItemCount, tiles.GetChildAt(0).ResourceUrl));
            // The second group must show its tiles in the same form as the first.
            Tap(server, ((UiList)page.GetChild("n1")!).GetChildAt(1));
            Assert.Equal((4, "ui://Chapter/FilmTile"), (tiles.ItemCount, tiles.GetChildAt(0).ResourceUrl));
            Leave(server);
        }
    }

    [Fact]
    public void AnEntryWithItsOwnItemsShowsThoseOfTheChosenGroup()
    {
        using var server = new RunningServer(withPages: true);
        JsonNode exam = JsonNode.Parse(server.Ask("v6/app/homev6new"))!["exam"]![0]!;
        Make(server, () => Open(new ChapterScene { BaseData = exam }));
        var tiles = (UiList)Page<ChapterSceneFgui>(server).GetChild("n3")!;
        Assert.Equal(["文字题", "3D题"], tiles.Children.Select(static tile => tile.Text));
    }

    [Fact]
    public void EveryFilterTakesPartAndANewPageStartsWithoutThem()
    {
        using var server = new RunningServer(withPages: true);
        // The ampersand must reach the server as %26; unescaped it would end the value of amType.
        var entry = new JsonObject { ["modelName"] = "运动康复", ["subscript"] = "he&vo" };
        Make(server, () => Open(new SarnModelMenuScene(entry)));
        SarnModelMenuSceneFgui page = Page<SarnModelMenuSceneFgui>(server);
        server.Settle();
        Tap(server, ((UiList)page.GetChild("filterList")!).GetChildAt(1));
        Tap(server, ((UiList)page.GetChild("filterPopList")!).GetChildAt(1));
        server.Settle();
        // The one chosen filter bears a value, and those not chosen are sent empty.
        Assert.Contains("amType=he%26vo&bodyPart=&pose=%E7%AB%99%E5%A7%BF&equipNoList=&difficulty=&suitCrowds=&muscles=", LastList(server));
        Leave(server);
        Make(server, () => Open(new SarnModelMenuScene(entry)));
        Page<SarnModelMenuSceneFgui>(server);
        server.Settle();
        // Here muscles follows amType directly, so none of the filters in between is sent.
        Assert.Contains("amType=he%26vo&muscles=", LastList(server));
    }

    [Fact]
    public void AllGroupsFoldAlsoAfterOneWasFoldedByHand()
    {
        using var server = new RunningServer(withPages: true);
        Make(server, () => Open(new ModelMenuScene(new JsonObject { ["type"] = "3dbody", ["modelName"] = "模型库" })));
        ModelMenuSceneFgui page = Page<ModelMenuSceneFgui>(server);
        server.Settle();
        var groups = (UiList)Below<FlexibleGroupListView>(page).GetChild("_groupList")!;
        // One group is folded by hand first, so the button in the bar meets a list in mixed state.
        // Afterwards only heads may be left.
        Tap(server, groups.GetChildAt(0));
        Tap(server, Below<TopBar>(page).RightMenu);
        Assert.All(groups.Children, static row => Assert.Equal("ui://Chapter/GroupHead", row.ResourceUrl));
    }

    /// <summary>The tall page only shows where the member stopped.</summary>
    [Theory]
    [InlineData(1920, 1080, true)]
    [InlineData(1080, 1920, false)]
    public void TheWideCoursePageGoesOnWithTheLastLesson(int width, int height, bool plays)
    {
        using var server = new RunningServer(withPages: true);
        // The history belongs to a member, so a login has to give the token first.
        string token = Json.Read(server.Ask("v1/app/member/codeLogin", """{"tellAndEmail":"13900000001","code":"123456"}""")).TextOf("token");
        var last = new WkHistoryItem(Json.Read(server.Ask("v5/app/wkmbhistory/historyPlayback?token=" + token)).In("wkMbHistory"));
        Make(server, () =>
        {
            // The size is set before the page opens, as it decides whether the film follows.
            server.World.Screen.Resize(width, height);
            return true;
        });
        Make(server, () => Open(last));
        // Either scene may be the present one by now, as the wide page can already have moved on
        // to the film.
        server.Until(() => SceneManagement.instance.getCurrentScene() is WkDetailScene or FilmScene, "the course");
        // Gives the page time to move on to the film, which also shows that the tall page stays
        // where it is.
        server.World.Frame.RunMany(30);
        server.Settle();
        server.World.Frame.RunMany(30);
        Assert.Equal(plays, SceneManagement.instance.getCurrentScene() is FilmScene);
    }

    [Fact]
    public void WhatOneRequestOfTheCoursesLacksKeepsNothingElseAway()
    {
        using var server = new RunningServer(withPages: true);
        // Makes the request for hotRecommend fail with status 500.
        server.Ask("trial/fault?kind=500&path=hotRecommend");
        WkRecommend page = Make(server, () =>
        {
            var made = (WkRecommend)UiPackage.Create("WkPackage", "WkRecommendV")!;
            UiRoot.Current.AddChild(made);
            made.InstanceRequest();
            return made;
        });
        server.Settle();
        // The list is down to one row, while the top view still has its four children from another
        // request.
        Assert.Equal((1, 4), (((UiList)page.GetChild("listView")!).ItemCount, ((UiComponent)Below<RecommendTopView>(page).GetChild("RecommendView")!).ChildCount));
        Make(server, () =>
        {
            page.RefreshData();
            return true;
        });
        server.Settle();
        // After the refresh all six rows are there, so the page recovers without being made anew.
        Assert.Equal(6, ((UiList)page.GetChild("listView")!).ItemCount);
    }

    [Fact]
    public void ThePresentMeridianIsKnownWithoutTheServerToo()
    {
        using var server = new RunningServer();
        new SceneObject("data").Add<PublicData>().DefinePath();
        string online = Ask();
        server.SwitchOff();
        // The second Ask runs with the server switched off. Looking for 当令 keeps two empty answers
        // from passing as equal.
        Assert.Equal((true, online), (online.Contains("当令"), Ask()));

        string Ask()
        {
            string? title = null;
            Make(server, () =>
            {
                MeridianHours.Ask(now => title = string.Concat(now.Select(entry => entry.TextOf("title"))));
                return true;
            });
            // Null means that no answer has come yet; an empty list of entries gives an empty
            // title and ends the wait too.
            server.Until(() => title is not null, "the hours");
            return title!;
        }
    }

    /// <summary>A record that names a picture which the build hasn't drawn would leave a hole in a page.</summary>
    [Fact]
    public void EveryPictureAndFilmOfTheStudyRecordsIsThere()
    {
        using var server = new RunningServer();
        string content = server.World.Folders.InPackage("");
        // A path ends at a quote or a backslash, so paths in JSON that is itself held in a string
        // are found as well. The leading slash is cut off below, because Path.Combine would drop
        // the folders before a rooted path.
        string[] missing = [.. Directory.GetFiles(Path.Combine(content, "study")).SelectMany(file =>
                Regex.Matches(File.ReadAllText(file), "\"(/study/[^\"\\\\]+)").Select(match => match.Groups[1].Value)).Distinct()
            .Where(path => !File.Exists(Path.Combine(content, "served", path[1..])))];
        Assert.Empty(missing);
    }

    private static bool Open(WkHistoryItem last)
    {
        // A lesson opens through Continue, not as a scene of its own; the true is only there
        // because Make wants a result.
        WkDetailScene.Continue(last);
        return true;
    }

    private static bool Open(BaseKeltoScene scene)
    {
        SceneManagement.Open(scene, AddScentType.Overlay);
        return true;
    }

    /// <summary>
    /// Takes the last matching line, so earlier loads of the list don't count; without any match
    /// Last throws and the test fails.
    /// </summary>
    private static string LastList(RunningServer server) => JsonNode.Parse(server.Ask("trial/log"))!["requests"]!.AsArray()
        .Last(line => line!.ToString().Contains("kfanimation/list"))!.ToString();
}
