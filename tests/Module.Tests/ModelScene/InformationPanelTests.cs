/*
 * Tests the sheet that tells about a picked part, in its upright page DetailLeftMenuV and its wide
 * page DetailLeftMenuH. Most tests open a body, pick a part, then tap, turn the window or go back,
 * and read the outcome from the page's controls. The selected index of the SetActive controller
 * tells how the text stands: 0 is closed, 1 is open. The tests of menu order and of removed kinds
 * work on menu lists without opening a body.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class InformationPanelTests
{
    /// <summary>
    /// Tests tap the first menu of this part's sheet, so it must be a part that has at least one.
    /// </summary>
    private const string Chest = "XiongDaJi_L_02";

    [Fact]
    public void TheSheetGrowsWithItsTextUpToALimit()
    {
        using var body = new OpenBody();
        body.Pick(Chest);
        UiComponent sheet = body.Page("DetailLeftMenuV");
        UiObject text = sheet.GetChild("n27")!;
        UiObject ground = sheet.GetChild("n50")!;
        UiObject head = sheet.GetChild("MessageInfo1")!;
        // Closed, the ground begins right at the lower edge of the head, with no room left for
        // text.
        Assert.Equal(ground.Y, head.Y + head.Height);
        UiObject first = Menus(sheet)[0];
        body.Tap(first);
        Assert.InRange(text.Height, 100, 639);
        // Open, the three stand without gaps: the text starts where the head ends, and the ground
        // where the text ends.
        Assert.Equal((ground.Y, text.Y), (text.Y + text.Height, head.Y + head.Height));

        var area = (UiComponent)sheet.GetChild("ScrowText")!;
        Assert.InRange(area.Y, text.Y, text.Y + 60);
        ((UiText)area.GetChild("n0")!).Text = new string('肌', 900);
        // At size 50, 900 characters need far more room than the short text did; closing must
        // still bring the ground back up to the head.
        body.Send(FunctionID.ModelMessage, FunctionID.ModelMessage, SceneMessageCMD.ChangeInfoFontSize, 50);
        // The same menu was tapped before, and a second tap without a rest can be dropped, as the
        // test of the hide button shows.
        body.Rest();
        body.Tap(first);
        Assert.Equal(0, sheet.GetController("SetActive")!.SelectedIndex);
        Assert.Equal(ground.Y, head.Y + head.Height);
    }

    /// <summary>Wide, the panel always tells something.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void TheTextIsAsOpenAsBeforeWhenTheWindowHasBeenWide(bool isOpened, int area)
    {
        using var body = new OpenBody();
        body.Pick(Chest);
        if (isOpened)
        {
            body.Tap(Menus(body.Page("DetailLeftMenuV"))[0]);
        }

        TurningWorkTests.Turn(body.World, isWide: true);
        // The wide page stands at 1 in both cases, even if the text was closed upright.
        Assert.Equal(1, body.Page("DetailLeftMenuH").GetController("SetActive")!.SelectedIndex);
        // Back upright, the page must return to its own former state, so the 1 of the wide page
        // may not carry over.
        TurningWorkTests.Turn(body.World, isWide: false);
        Assert.Equal(area, body.Page("DetailLeftMenuV").GetController("SetActive")!.SelectedIndex);
    }

    /// <summary>Wide, the text goes with its panel.</summary>
    [Theory]
    [InlineData(false, "text panel body", "panel body", "body", "")]
    [InlineData(true, "panel body", "body", "")]
    public void TheBackKeyClosesOneThingAfterTheOther(bool isLandscape, params string[] open)
    {
        using var body = new OpenBody(isLandscape: isLandscape);
        BaseKeltoScene scene = body.Scene;
        UiComponent panel = body.Page(isLandscape ? "DetailLeftMenuH" : "DetailLeftMenuV");
        body.Pick(Chest);
        if (!isLandscape)
        {
            body.Tap(Menus(panel)[0]);
        }

        // Each expected text is compared before its press. Upright, that runs "text panel body",
        // press, "panel body", press, "body", press, and then nothing is left open.
        Assert.All(open, now =>
        {
            Assert.Equal(now, Open());
            PressBack(body);
        });

        // Reads the panel and scene fetched at the start, not the body's current ones, so it can
        // still answer once that scene has closed.
        string Open() => string.Join(' ', new[]
        {
            !isLandscape && panel.GetController("SetActive")!.SelectedIndex != 0 ? "text" : "",
            panel.IsShown && panel.GetChild("MessageInfo1")!.IsShown ? "panel" : "",
            scene.isRuning() ? "body" : "",
        }.Where(static name => name.Length > 0));
    }

    [Fact]
    public void AnExplanationClosesBeforeWhatLiesBelowItAlsoWhenTheWindowHasTurned()
    {
        using var body = new OpenBody();
        body.Pick(Chest);
        bool isRead = false;
        // The explanation is opened upright and closed wide, so its place in the order of closing
        // has to survive the turn.
        body.Do(() => UserTipTextPanelController.Instance.ShowPanel("拖动圆钮瞄准", () => isRead = true));
        TurningWorkTests.Turn(body.World, isWide: true);
        PressBack(body);
        // The first press runs the explanation's callback and leaves the sheet alone; the second
        // press closes the sheet.
        Assert.Equal((true, true), (isRead, body.Page("DetailLeftMenuH").IsShown));
        PressBack(body);
        Assert.False(body.Page("DetailLeftMenuH").IsShown);
    }

    [Fact]
    public void AGroupWithoutADescriptionHasNoMenus()
    {
        using var body = new OpenBody();
        body.Pick(Chest);
        UiComponent sheet = body.Page("DetailLeftMenuV");
        Assert.NotEmpty(Menus(sheet));
        // Its empty description is what matters: the sheet had menus for the part before, and they
        // must go when the group takes its place.
        var group = new ResModelParentDefinition { name = "G", ch_name = "组", en_name = "group", description = "" };
        body.Send(FunctionID.TopParentMenu, FunctionID.ModelMessage, SceneMessageCMD.ParentMenuSelect, group);
        Assert.Empty(Menus(sheet));
    }

    [Fact]
    public void HideAndItsButtonStayInStepThroughADoubleTap()
    {
        using var body = new OpenBody();
        body.Pick(Chest);
        var hide = (UiButton)body.Page("DetailLeftMenuV").GetChild("hide")!;
        body.Tap(hide);
        body.Tap(hide);
        // The second tap came at once and changed nothing: still selected, still hidden. Had only
        // one of the two reacted, the button would say the opposite of what the body shows.
        Assert.Equal((true, false), (hide.IsSelected, body.IsShown(Chest)));
        body.Rest();
        // After a rest the tap counts again, and button and part change together.
        body.Tap(hide);
        Assert.Equal((false, true), (hide.IsSelected, body.IsShown(Chest)));
    }

    [Fact]
    public void SeveralPartsStandInAListThatLetsThemGo()
    {
        using var body = new OpenBody();
        body.Pick(Chest);
        UiComponent sheet = body.Page("DetailLeftMenuV");
        // The text is opened first so that the list has something to replace.
        body.Tap(Menus(sheet)[0]);
        body.Tap(sheet.GetChild("multi"));
        Assert.False(sheet.GetChild("ScrowText")!.IsShown, "the list stands where the text was");
        body.Pick("XiongDaJi_R_02");
        var rows = (UiList)((UiComponent)sheet.GetChild("MultiPanel")!).GetChild("multiList")!;
        Assert.Equal([Chest, "XiongDaJi_R_02"], rows.Children.Select(row => row.Name));
        // Tapping a row both removes it and deselects its part in the view.
        body.Tap(rows.Children[0]);
        Assert.Equal(["XiongDaJi_R_02"], rows.Children.Select(row => row.Name));
        Assert.False(body.View.GetModelByName(Chest)!.isSeleted);
        body.Rest();
        body.Tap(sheet.GetChild("multi"));
        // Leaving the list with one part selected, the head names that part, the right one, and
        // not the part picked first.
        Assert.Equal("右胸大肌胸肋部", ((UiComponent)sheet.GetChild("MessageInfo1")!).GetChild("chinese")!.Text);
    }

    /// <summary>Some menus open a list first; the others aren't chosen by the touch.</summary>
    [Theory]
    [InlineData("DetailLeftMenuV", "血供", null, typeof(ArteryNerveKeltoScene))]
    [InlineData("DetailLeftMenuH", "神经", null, typeof(ArteryNerveKeltoScene))]
    [InlineData("DetailLeftMenuV", "动作", "膝关节屈曲", typeof(MuscleMotionScene))]
    public void AMenuLeadsToASceneOfItsOwn(string page, string menu, string? row, Type scene)
    {
        // The page's last letter decides how the window is opened, since each page belongs to one
        // orientation.
        using var body = new OpenBody(isLandscape: page.EndsWith('H'));
        body.Pick("GuZhiJi_L");
        UiComponent sheet = body.Page(page);
        var button = (UiButton)Menus(sheet).Single(known => known.Text == menu);
        // The click is fired directly, without a touch, so a selected state found afterwards comes
        // from the menu's own handler.
        body.Do(() => button.OnClick.Fire());
        // A menu with a row to choose stays selected while its list is open; one that leads
        // straight to a scene doesn't.
        Assert.Equal(row is not null, button.IsSelected);
        if (row is not null)
        {
            var rows = (UiList)sheet.GetChild("ListContent2")!;
            Assert.True(rows.IsShown);
            body.Do(() => rows.Children.Single(known => known.Text == row).OnClick.Fire());
        }

        // The exact type is compared, so a scene of a derived class wouldn't do.
        body.Until(() => body.Scene.GetType() == scene, scene.Name);
    }

    /// <summary>The other side's motions come second, after a list of exercises third, and alone when nothing else is there.</summary>
    [Theory]
    [InlineData("", "animation")]
    [InlineData("text", "text,animation")]
    [InlineData("text,SSP,zhipei", "text,animation,SSP,zhipei")]
    [InlineData("text,GN,SSP", "text,GN,animation,SSP")]
    public void AMuscleShowsTheMotionsOfItsTwin(string kinds, string expected)
    {
        using var content = new ContentCopy();
        // Dropping empty entries turns "" into a list with no menus, rather than one menu of an
        // empty kind.
        List<ModelMenu> menus = [.. kinds.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(kind => new ModelMenu { type = kind })];
        // The list is changed in place. None of the cases starts with an animation menu, so the
        // one found afterwards was put in here: at index 0 in an empty list, at 1 after the text,
        // at 2 when GN stands there.
        ModelMessageFunction.HandleAnimationContent("GuZhiJi_L", menus);
        Assert.Equal(expected, string.Join(',', menus.Select(menu => menu.type)));
    }

    [Fact]
    public void ASectionOfAToothNeedsATooth()
    {
        using var body = new OpenBody();
        OralPanel panel = null!;
        body.Do(() =>
        {
            panel = new OralPanel(body.View);
            ModelStage.Start(panel);
            panel.ShowSections();
        });
        (BaseKeltoScene before, int errors) = (body.Scene, body.World.Log.Errors.Count());
        // No tooth is selected, so the tap may mark the menu but must neither change the scene nor
        // log an error. The errors are compared with the count taken just before, so earlier ones
        // don't matter.
        body.Tap(panel.Menu);
        Assert.Equal((before, errors), (body.Scene, body.World.Log.Errors.Count()));
        Assert.True(((UiButton)panel.Menu).IsSelected);
    }

    [Theory]
    [InlineData("text,GN,SSP", "GN", "text,SSP")]
    [InlineData("text,GN,SSP", "", "text,GN,SSP")]
    public void RemovedKindsOfMenuAreFiltered(string kinds, string removed, string left)
    {
        using var stage = new ModelStage();
        var panel = new ModelMessageFunction(stage.RunView(("A", default)), FunctionID.ModelMessage, true);
        // Splitting "" gives one empty kind, which matches none of the three, so the second case
        // keeps them all.
        panel.SetRemoveMenus(removed.Split(','));
        // IsFilter answers true for a kind that is to be left out.
        Assert.Equal(left, string.Join(',', kinds.Split(',').Where(kind => !panel.IsFilter(kind))));
        // This works the other way round from SetRemoveMenus: it names the kinds to keep, and SSP
        // goes though it was never removed.
        panel.SetMenuFilter(["text"]);
        Assert.Equal("text", string.Join(',', kinds.Split(',').Where(kind => !panel.IsFilter(kind))));
    }

    private static void PressBack(OpenBody body)
    {
        body.Do(() => SceneManagement.instance.PhysicalBack());
        body.Rest();
    }

    private static IReadOnlyList<UiObject> Menus(UiComponent sheet) => ((UiList)sheet.GetChild("MenuContentList")!).Children;

    /// <summary>A panel whose menus open sections while nothing is selected.</summary>
    private sealed class OralPanel(BaseModelView view) : ModelMessageFunction(view, FunctionID.SceneInfo, true)
    {
        /// <summary>
        /// Filled by ShowSections, so it can't be read before that.
        /// </summary>
        public UiObject Menu => MenuContentList.Children[0];

        public void ShowSections()
        {
            // Sets the menus by hand, as no selection is there to bring them; the refresh comes
            // last because it builds the list from these two fields.
            modelMenus = [new ModelMenu { type = MenuType.KQPM, res_fy_name = "冠状面", content = new OralPouMianContent() }];
            currentChooseType = ModeChooseType.NormalPage;
            RefreshNormalMessageTypeUI();
        }
    }
}
