/*
 * Tests what a scene's SceneUIManager does with the pages it makes: who is visible in an area, how
 * pages fit the screen, how clearings nest, how themes recolour and when packages go. Ui sets the
 * screen size and orientation before it builds a TestPage, and Page then makes an agent through
 * that manager. The tests with their own sizes resize the screen first and build the TestPage
 * themselves. Work that must run in the program goes through Post or Make.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>What one scene puts on the screen: areas, themes, a clear screen, packages.</summary>
public sealed class SceneUiTests : IDisposable
{
    private readonly RunningProgram program = new();

    public void Dispose() => program.Dispose();

    [Fact]
    public void PanelsOfOneAreaTakeTurns()
    {
        SceneUIManager ui = Ui(isLandscape: false);
        UIGcomponentAgent[] pages = [Page(ui, UIDisplayArea.Right), Page(ui, UIDisplayArea.Right), Page(ui, UIDisplayArea.Null)];
        Array.ForEach(pages, page => page.Show());
        // The second Right page covers the first when shown, while the page of area Null takes no
        // turns and stays visible.
        Assert.Equal([false, true, true], Seen());
        // The covered page is still Active although not visible, and that is why hiding the upper
        // one brings it back.
        Assert.True(pages[0].Active);
        pages[1].Hide();
        Assert.Equal([true, false, true], Seen());
        pages[1].Show();
        // Hiding a covered page changes nothing on the screen but ends its claim, so the area
        // stays empty once pages[1] goes too.
        pages[0].Hide();
        Assert.Equal([false, true, true], Seen());
        pages[1].Hide();
        Assert.Equal([false, false, true], Seen());

        bool[] Seen() => [.. pages.Select(page => page.TargetPanel.IsVisible)];
    }

    [Theory]
    [InlineData(false, UIDisplayArea.Top, true)]
    [InlineData(false, UIDisplayArea.Center, false)]
    [InlineData(true, UIDisplayArea.Top, false)]
    public void PortraitPagesAtAnEdgeLeaveRoomForTheStatusBar(bool isLandscape, UIDisplayArea area, bool hasRoom)
    {
        SceneUIManager ui = Ui(isLandscape);
        UIManager.StatusBarHeight = 50; // the layouts hold the usual 30 themselves
        UIGcomponentAgent page = Page(ui, area);
        // A bar of 50 less the 30 in the layout moves the page down by 20. In landscape, or away
        // from the top, there is no adapter and Y stays 0.
        Assert.Equal((hasRoom, hasRoom ? 20 : 0), (page.TopAdapter is not null, page.TargetPanel.Y));
    }

    [Theory]
    [InlineData(1080, 2340, 1.2, 550)]
    [InlineData(1200, 1920, 1, 825)]
    public void APageAtTheTopFitsNarrowAndWidePhones(int width, int height, float scale, float path)
    {
        // The resize comes before the page is made, so the layout is worked out for this screen.
        program.Post(() => program.World.Screen.Resize(width, height));
        SceneUIManager ui = new TestPage("ui").UiManager;
        UiComponent page = program.Make(() => ui.CreateGcomponentAgent(
            null, "TopParentChildLevelMenu", "TopParentChildLevelMenu_V", true, UIDisplayArea.Top, 10, AnchorPoint.Top)).TargetPanel;
        Assert.Equal((scale, path), (page.Scale.X, page.GetChildAt(1).Width));
    }

    [Fact]
    public void RowsOfChoicesEndAtTheEdgesOfANarrowPhone()
    {
        program.Post(() => program.World.Screen.Resize(1080, 2340));
        SceneUIManager ui = new TestPage("ui").UiManager;
        UiComponent page = program.Make(() => ui.CreateGcomponentAgent(
            null, "ScanModelPage", "SacnModel_V", true, UIDisplayArea.Null, 20, AnchorPoint.UP_Right)).TargetPanel;
        // Both corners are taken to root coordinates, so any scale or shift of the page is
        // included; rounding takes up float error.
        Assert.Equal((0, 1080), (MathF.Round(page.ToRoot(default).X), MathF.Round(page.ToRoot(page.Size).X)));
    }

    [Fact]
    public void AClearScreenKeepsOnlyWhatWasNamed()
    {
        SceneUIManager ui = Ui(isLandscape: false);
        string[] names = ["kept", "named", "open", "closed"];
        UiComponent[] pages = [.. names.Select(name =>
        {
            UIGcomponentAgent page = Page(ui, UIDisplayArea.Null);
            page.TargetPanel.Name = name;
            // The page called closed is hidden before any clearing, so the test can tell its own
            // state from what a clearing does.
            page.SetShown(name != "closed");
            return page.TargetPanel;
        })];
        ui.IgnoreHideUiList.Add("kept");
        ui.HideAllPanel("named");
        // "kept" stays through the ignore list and "named" through the argument; the other two are
        // not seen.
        Assert.Equal([true, true, false, false], pages.Select(page => page.IsSeen));
        ui.HideAllPanel("open"); // one clearing within the other
        Assert.Equal([true, false, false, false], pages.Select(page => page.IsSeen));
        // Making a page visible during a clearing does not show it yet: it stays unseen until the
        // last clearing ends, and only then counts as visible.
        pages[3].IsVisible = true;
        // A clearing is ended by the name it was begun with. Ending "open" leaves the one for
        // "named" in force, so only "kept" and "named" are seen.
        ui.ShowAllPanel("open");
        Assert.Equal([true, true, false, false], pages.Select(page => page.IsSeen));
        ui.ShowAllPanel("named");
        Assert.All(pages, page => Assert.True(page.IsSeen));
    }

    [Fact]
    public void AButtonKeepsItsStateThroughAChangeOfTheme()
    {
        UIGcomponentAgent page = Page(Ui(isLandscape: false), UIDisplayArea.Null);
        var button = new UiComponent { Data = "GP:" };
        var word = new UiText { Data = "T2:4-6", Colour = Colour.Black with { A = 0.5f } };
        var title = new UiText { Data = "T1:4#LC:1" };
        button.AddChild(word);
        page.TargetPanel.AddChild(button);
        page.TargetPanel.AddChild(title);
        // The state is set once, before the themes change, so ChangeColor has to remember it.
        // Selected, the word with "4-6" takes colour 6, and its alpha of 0.5 outlives each
        // repaint.
        page.SetButtonColor(button, ButtonSate.Select);
        foreach (string theme in (string[])["WhiteV", "BlackV"])
        {
            program.Post(() => ThemeController.instance!.SetThemeData(theme));
            page.ChangeColor();
            Assert.Equal(ThemeController.instance!.SetThemeSprite(6) with { A = 0.5f }, word.Colour);
            Assert.Equal(ThemeController.instance!.SetThemeSprite(4), title.Colour);
        }

        page.SetButtonColor(button, ButtonSate.Disable); // has no colour of its own
        Assert.Equal(ThemeController.instance!.SetThemeSprite(6) with { A = 0.5f }, word.Colour);
    }

    [Fact]
    public void ASceneLetsItsPackagesGo()
    {
        SceneUIManager ui = Ui(isLandscape: false);
        // Making a component from MessageCenter loads that package, and disposing the manager must
        // unload it again.
        program.Post(() => ui.CreateGcomponentAgent(null, "MessageCenter", "EndRow", true, UIDisplayArea.Null, 20, AnchorPoint.Null));
        Assert.NotNull(UiPackage.Find("MessageCenter"));
        program.Post(ui.Dispose);
        Assert.Null(UiPackage.Find("MessageCenter"));
    }

    private SceneUIManager Ui(bool isLandscape)
    {
        program.Post(() =>
        {
            program.World.Screen.Resize(isLandscape ? 1920 : 1080, isLandscape ? 1080 : 1920);
            UIManager.InitScreenOrientation(isLandscape);
        });
        return new TestPage("ui").UiManager;
    }

    private UIGcomponentAgent Page(SceneUIManager ui, UIDisplayArea area) => program.Make(
        () => ui.CreateGcomponentAgent(null, "PageManager", "Page", true, area, 20, AnchorPoint.Null));
}
