/*
 * Checks the search page from the marking of typed letters to the part selected in the model. The
 * first tests call the marking directly or create the views from their package inside a running
 * program. The last goes the whole way: it taps the search button over an open body, types and
 * submits a word, opens a result and waits until the model's scene is back with the part selected.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class SearchPageTests
{
    /// <summary>
    /// Letters are marked one by one, not as a run, so "ab" in "abcab" gives four marks. The word
    /// "color" comes back without marks although it holds both letters of its key.
    /// </summary>
    [Theory]
    [InlineData("abcab", "ab", "[color=#07C8FF]a[/color][color=#07C8FF]b[/color]c[color=#07C8FF]a[/color][color=#07C8FF]b[/color]")]
    [InlineData("三角肌", "角", "三[color=#07C8FF]角[/color]肌")]
    [InlineData("color", "co", "color")]
    public void TypedLettersAreMarked(string word, string key, string marked) => Assert.Equal(marked, AssociationView.Mark(word, key));

    [Fact]
    public void ProposalsSpeakTheLanguage()
    {
        using var program = new RunningProgram();
        string said = "";
        string? chosen = null;
        program.Post(() =>
        {
            MultiLanguageSystem.Instance.SetLanguage("en");
            using var view = (AssociationView)UiPackage.Create("SearchPackage", "AssociationView")!;
            view.ClickAssociationItem = word => chosen = word;
            // The proposal goes in as a Chinese word and is shown in English with the key marked,
            // but the click must hand back the Chinese word, which is the one that was passed in.
            view.SearchKeyByBtn(["左尺神经"], "ulnar");
            var row = (UiComponent)((UiList)view.GetChild("contentList")!).GetChildAt(0);
            // Copied out here because the view is disposed when the posted action ends.
            said = row.GetChild("text")!.Text!;
            row.OnClick.Fire();
        });
        Assert.Equal("Left [color=#07C8FF]ulnar[/color] nerve", said);
        Assert.Equal("左尺神经", chosen);
    }

    [Fact]
    public void LargePrintHasTheSameViews()
    {
        using var program = new RunningProgram();
        Type?[] views = [];
        program.Post(() =>
        {
            using var page = (UiComponent)UiPackage.Create("ui://SearchPackage(GuanHuai)/MainCom")!;
            // The exact types are compared, so a view created as a plain component fails, and so
            // does a missing one, which gives null.
            views = [.. new[] { "DefaultView", "AssociationView", "ResultView" }.Select(name => page.GetChild(name)?.GetType())];
        });
        Assert.Equal([typeof(DefaultView), typeof(AssociationView), typeof(ResultView)], views);
    }

    [Fact]
    public void APartThatWasFoundIsSelectedInTheViewBelow()
    {
        using var body = new OpenBody();
        // View and scene are kept before the search page opens, because body.View and body.Scene
        // then refer to the page's own scene.
        AnatomyModelView view = body.View;
        BaseKeltoScene model = body.Scene;
        body.Tap(body.Page("3D_L").GetChild("search"));
        body.Until(() => body.Scene is SearchScene && body.Scene.isRuning(), "the search page");
        UiComponent page = body.Page("MainCom");
        var field = (UiInput)((UiComponent)((UiComponent)page.GetChild("nav")!).GetChild("inputView")!).GetChild("input")!;
        field.Text = "胸大肌";
        // Changing the text leads to the proposals and submitting it leads to the results; the
        // events are fired by hand after the text is set.
        body.Do(() => field.OnChanged.Fire());
        Assert.Equal((int)SubViewType.AssociationView, page.GetController("currentView")!.SelectedIndex);
        body.Do(() => field.OnSubmit.Fire());
        Assert.Equal((int)SubViewType.ResultView, page.GetController("currentView")!.SelectedIndex);
        Assert.Equal(["胸大肌"], SearchHistoryDefined.GetInstance().GetHistoryList(SearchType.Model));

        body.Do(() => SearchOpening.Open(
            new SearchResDefinition { ResType = "model_single", ResNo = "XiongDaJi_L_02", ResName = "左胸大肌胸肋部" }, SearchType.Model, true));
        // The same scene object must come back, not a new one with the same content, and the
        // selection must be made in the view kept above.
        body.Until(() => body.Scene == model && view.GetModelByName("XiongDaJi_L_02")!.isSeleted, "the selection");
        // A part that wasn't found turns translucent, so that the found one stands out.
        Assert.True(view.GetModelByName("SanJiaoJi_L_01")!.isTranslucent);
    }
}
