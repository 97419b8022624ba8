/*
 * Works the panels of an open body as a user would, by firing their click events or sending scene
 * messages, and reads the outcome back as short texts. Clicks run inside body.Do; afterwards Title
 * gives the name in the bar, Menus its visible entries and Records the position in the undo
 * history. Undo and redo are messages to the record function, so the same texts can be compared
 * before and after a step. The parsing of point lists is checked without a body, through
 * EntriesOf.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>The panels beside the meridians: column, list, search and the bar of what was picked.</summary>
public sealed class AcuPanelTests
{
    [Fact]
    public void A_chosen_meridian_leaves_the_last_one_shown_and_undo_brings_choice_and_bar_back()
    {
        using var body = new OpenBody("QX101PLUS");
        List<JLRightMenuUICtrl> buttons = Panel<CanvasPEWA>(body).Object.Get<PEWAUICtrl>()!.jlRightMenuList;
        // Gives one digit per button, so a digit's place is the button's index: 1 is the chosen
        // meridian, 2 one that merely shows, 0 one that is off. Choosing button 0 and then button
        // 2 gives 201 followed by zeros.
        string Looks() => string.Concat(buttons.Select(button => (int)button.currentState));
        Assert.Equal(14, buttons.Count);
        body.Do(() => buttons[0].Button.OnClick.Fire());
        body.Do(() => buttons[2].Button.OnClick.Fire());
        Assert.Equal(("20100000000000", "足阳明胃经"), (Looks(), Title(body)));
        Step(body, SceneMessageCMD.ExecuteUndoCmd);
        Assert.Equal(("10000000000000", "手太阴肺经"), (Looks(), Title(body)));
        Step(body, SceneMessageCMD.ExecuteRedoCmd);
        Assert.Equal(("20100000000000", "足阳明胃经"), (Looks(), Title(body)));
        // A second click on the chosen button switches it off, from 1 to 0, and leaves button 0
        // shown.
        body.Do(() => buttons[2].Button.OnClick.Fire());
        Assert.Equal("20000000000000", Looks());
    }

    /// <summary>Whatever was undone and let go before, and though the size of the text changed meanwhile.</summary>
    [Fact]
    public void Each_undo_finds_the_bar_as_it_was_before_that_choice()
    {
        using var body = new OpenBody("QX101PLUS");
        List<JLRightMenuUICtrl> buttons = Panel<CanvasPEWA>(body).Object.Get<PEWAUICtrl>()!.jlRightMenuList;
        body.Do(() => buttons[0].Button.OnClick.Fire());
        body.Do(() => buttons[2].Button.OnClick.Fire());
        Step(body, SceneMessageCMD.ExecuteUndoCmd);
        body.Send(FunctionID.ModelMessage, FunctionID.AcuBottomMenu, SceneMessageCMD.ChangeInfoFontSize, 44);
        // Choice 2 has been undone, and this new choice takes its place in the history. The next
        // undo must therefore land on choice 0 with its own title, although the text size changed
        // in between.
        body.Do(() => buttons[3].Button.OnClick.Fire());
        Assert.Equal("足太阴脾经", Title(body));
        Step(body, SceneMessageCMD.ExecuteUndoCmd);
        Assert.Equal("手太阴肺经", Title(body));
    }

    [Fact]
    public void A_point_takes_the_place_of_its_meridian_in_one_step()
    {
        using var body = new OpenBody("AA0100007N");
        MenuItemUIManager list = Panel<ACUQiuMenuListPanel>(body).Object.Find("Image")!.Get<MenuItemUIManager>()!;
        var lines = ((ACUModelView)body.View).LineManager;
        Assert.True(list.LastClickMenu is { content: "膀胱经", IsChosen: true });
        // Read before the click, because the difference of 1 below proves that leaving the
        // meridian and taking the point make a single undo step.
        int records = Records(body);
        body.Do(() => list.MenuItemList[3].Face.OnClick.Fire());
        body.Rest();
        Assert.Equal((1, list.MenuItemList[3]), (Records(body) - records, list.LastClickMenu));
        Assert.NotEqual("", lines.CurrentSelectPointName);
        Assert.Equal(list.MenuItemList[3].content, Title(body));
    }

    /// <summary>
    /// An entry is a sphere and a name divided by #. In the first row the second Q1 and the entry
    /// without # drop out, while Q3 stays although 风池 came before. With oneForEachName set, Q3 goes
    /// because Q1 already brought 灵骨. The first of equals is kept, in list order.
    /// </summary>
    [Theory]
    [InlineData("Q1#风池,Q2#天柱,Q1#风池,bad,Q3#风池", false, "Q1 Q2 Q3")]
    [InlineData("Q1#灵骨,Q2#大白,Q3#灵骨", true, "Q1 Q2")]
    public void Repeated_points_go_together_with_their_names(string list, bool oneForEachName, string spheres) =>
        Assert.Equal(spheres, string.Join(' ', ACUQiuMenuListPanel.EntriesOf(list, oneForEachName).Select(entry => entry.Sphere)));

    [Fact]
    public void The_bar_goes_back_to_what_it_showed_before_the_point()
    {
        using var body = new OpenBody("QX101PLUS");
        PEWABottomControll bar = Panel<CanvasPEWABottom>(body).pEWABottomManager;
        void Hear(string name, string? value = null) =>
            body.Do(() => bar.getEngineMsg(new EngineMessage { name = name, data = new JsonObject { ["AcuMessage"] = value } }));
        Hear("acu", Point("合谷", "LI4"));
        // Kept for the end, where a second point must bring the same menus after a line was shown
        // and let go in between.
        string first = Menus(body);
        Hear("selectLineName", "AA0100001N");
        Assert.Contains("内行线", Menus(body));
        Hear("consoleSelectLineName");
        Assert.False(bar.IsBottomInfoPanelShow, "nothing was shown before the first point");
        // The text that ToSixteen makes must be understood just like the plain JSON sent for the
        // first point.
        Hear("acu", Kelto_DirFiles.ToSixteen(Point("曲池", "LI11"))); // as the older controllers send it
        Assert.Equal((first, "曲池"), (Menus(body), Title(body)));
    }

    [Fact]
    public void Filtered_menus_are_gone_and_an_exclusive_list_decides_over_them()
    {
        using var body = new OpenBody("QX101PLUS");
        PEWABottomControll bar = Panel<CanvasPEWABottom>(body).pEWABottomManager;
        string Shown()
        {
            // Selects the line anew on each call, so that the menus read back come from a
            // selection made under the lists set just before.
            body.Do(() => bar.selectLineName(new JsonObject { ["AcuMessage"] = "AA0100001N" }));
            return Menus(body);
        }

        string all = Shown();
        bar.InitFilterList(["内行线"]);
        // The blank goes together with the name, so this expects another entry behind it; as the
        // last entry the name would not be matched.
        Assert.Equal(all.Replace("内行线 ", ""), Shown());
        // The filter for this same entry is still set, so its showing again proves which list
        // wins.
        bar.InitShowMenuList(["内行线"]);
        Assert.Equal("内行线", Shown());
    }

    /// <summary>Its tools are off the page meanwhile; without them the scene would have lost them for good.</summary>
    [Fact]
    public void The_search_gives_the_tools_back_and_shows_a_point_by_part_of_its_name()
    {
        using var body = new OpenBody("QX101PLUS");
        UiComponent tools = body.Page("ACU_L");
        body.Do(() => tools.GetChild("chooseAcu")!.OnClick.Fire());
        Assert.False(tools.IsVisible);
        SceneObject search = Panel<JLSearchPanel>(body).Object;
        body.Do(() => search.Find("searchView/searchBar/Panel")!.Get<Kelto.Ui.Canvas.CanvasInput>()!.OnChanged.Call("三里"));
        var found = search.Find("searchView/associatedContent")!.Shown<UiList>("jlArea")!;
        // Picks the row by its first character, since other names, such as 手三里, contain the typed
        // text as well.
        body.Do(() => found.Children.OfType<UiComponent>().First(row => row.GetChild("text")!.Text!.StartsWith('足')).OnClick.Fire());
        Assert.True(tools.IsVisible && !search.IsOn);
        Assert.Equal("足三里", Title(body));
        Assert.Equal("ZuSanLi", ((ACUModelView)body.View).LineManager.CurrentSelectPointName);
    }

    private static string Point(string name, string code) => new JsonObject { ["name"] = name, ["code"] = code, ["zhen"] = "ZuSanLi_Zhen" }.ToJsonString();

    private static T Panel<T>(OpenBody body)
        where T : BasePanel => body.Scene.UiManager.UIPanelRoot!.AllBelow<T>(alsoOff: true).First();

    /// <summary>The name in the bar; meridians stand in the line of code.</summary>
    private static string Title(OpenBody body)
    {
        // Takes the first name line that is on; First throws when none is, so call this while the
        // bar shows a name.
        SceneObject names = Panel<CanvasPEWABottom>(body).Object.Find("Sheet/PanelA/Names")!;
        return names.Children.First(line => line.IsOn).Get<Kelto.Ui.Canvas.CanvasText>()!.Text;
    }

    private static string Menus(OpenBody body) => string.Join(' ', Panel<CanvasPEWABottom>(body).Object.Shown<UiList>("Sheet/BottomMenu")!
        .Children.Where(menu => menu.IsVisible).Select(menu => menu.Text));

    private static void Step(OpenBody body, SceneMessageCMD step) => body.Send(FunctionID.AcuLeftMenu, FunctionID.Record, step);

    private static int Records(OpenBody body) => body.Function<RecordFunction>().recordManager[RecordFunction.ModelRecord].CurrentCursor;
}
