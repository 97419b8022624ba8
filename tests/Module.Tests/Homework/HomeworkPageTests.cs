using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>The pages on which a homework is answered, with the homework of the sample server. Nobody is signed in.</summary>
public sealed class HomeworkPageTests : HomeworkHands
{
    private const string Overdue = "2";

    [Theory]
    [InlineData(Overdue, "2", "作业已逾期")]
    [InlineData(Overdue, "4", "作业已逾期")]
    [InlineData(Current, "3", "没有错题")]
    public void A_homework_without_questions_says_why(string job, string mode, string notice)
    {
        UiComponent page = Open(job, mode);
        Wait(page, "_empty", notice);
        Assert.Equal(notice, page.GetChild("_empty")!.Text);
    }

    [Fact]
    public void A_test_without_its_answer_sheet_offers_another_try()
    {
        server.Ask("trial/fault?kind=500&path=getAnswer");
        UiComponent page = Open(Current, "1");
        Wait(page, "_failed", "the notice");
        Tap(server, page, "_failed", "button");
        Question(page, "1/10");
    }

    [Fact]
    public void A_test_opens_with_an_answer_sheet_that_holds_nothing()
    {
        server.Ask("trial/fault?kind=norows&path=getAnswer");
        Question(Open(Current, "1"), "1/10");
    }

    [Fact]
    public void Questions_that_come_after_their_page_has_gone_do_no_harm()
    {
        server.Ask("trial/fault?kind=delay&ms=1000&path=getQuestionsByMode");
        UiComponent page = Open(Current, "1");
        Tap(server, page, "Back");
        server.Until(() => page.IsDisposed, "the end of the page");
        server.Settle();
        Assert.IsNotType<HomeWorkScene>(SceneManagement.instance.getCurrentScene());
        Assert.Empty(server.World.Log.Errors);
    }

    [Fact]
    public void A_template_that_was_refused_stays_open()
    {
        UiComponent page = Open("", "", template: "1");
        Question(page, "1/10");
        GoToEnd(page);
        server.Ask("trial/fault?kind=500&path=verifyHomework");
        Tap(server, page, "ResultMenu", "ConfSubmit");
        server.Settle();
        Assert.False(page.IsDisposed);
        Assert.NotEmpty(TipDialog.Instance!.TipToastStr);

        Tap(server, page, "ResultMenu", "ConfSubmit");
        server.Until(() => page.IsDisposed, "the end of the page");
        Assert.Equal(2, Requests(server, "verifyHomework"));
    }

    [Fact]
    public void A_test_is_handed_in_and_comes_back_with_its_answers()
    {
        UiComponent page = Open(Current, "1");
        Question(page, "1/10");
        Choose(page, 1);
        GoToEnd(page);
        Assert.Equal("9题", ((UiComponent)((UiComponent)page.GetChild("ResultMenu")!).GetChildByPath("body/figures")!).GetChild("WrngText")!.Text);
        Tap(server, page, "ResultMenu", "ConfSubmit");
        Dialog(page, "submitted");
        Tap(server, page, "submitted", "closeButton");
        Tap(server, page, "ResultMenu", "back"); // nothing is left to hand in, so nothing is asked
        server.Until(() => page.IsDisposed, "the end of the page");

        UiComponent again = Open(Current, "1");
        Question(again, "1/10");
        Assert.True(Options(again).GetChildAt(1) is UiButton { IsSelected: true });

        UiComponent wrong = Open(Current, "3");
        Question(wrong, "1/9");
    }

    /// <summary>What is left on the way out or handed in doesn't come back; what a killed program has left does.</summary>
    [Theory]
    [InlineData(Current, "1", "")]
    [InlineData("", "", "1")]
    public void Answers_outlive_a_program_that_is_killed(string job, string mode, string template)
    {
        string folder = OwnParts.FolderOf("HomeWork");
        string[] Drafts() => server.Await(() => FileQueue.Current.Next(() => Directory.GetFiles(folder)));
        UiComponent page = Open(job, mode, template);
        Question(page, "1/10");
        Choose(page, 1);
        var left = Drafts().ToDictionary(static file => file, File.ReadAllBytes);
        Assert.NotEmpty(left);
        Make(server, () => { SceneManagement.instance.RemoveScene(); return true; });
        server.Until(() => page.IsDisposed, "the end of the page");
        Assert.Empty(Drafts());

        left.ToList().ForEach(static file => File.WriteAllBytes(file.Key, file.Value)); // as if the page had never been left
        page = Open(job, mode, template);
        Question(page, "1/10");
        Assert.True(Options(page).GetChildAt(1) is UiButton { IsSelected: true });
        Assert.True(SceneManagement.instance.getCurrentScene()!.HoldsWork);
    }

    /// <summary>Whoever hands in on another device finds those answers, not older ones that a killed program has left here.</summary>
    [Fact]
    public void What_was_handed_in_since_counts()
    {
        string folder = OwnParts.FolderOf("HomeWork");
        UiComponent page = Open(Current, "1");
        Question(page, "1/10");
        Choose(page, 1);
        var left = server.Await(() => FileQueue.Current.Next(() => Directory.GetFiles(folder))).ToDictionary(static file => file, File.ReadAllBytes);
        Choose(page, 0);
        GoToEnd(page);
        Tap(server, page, "ResultMenu", "ConfSubmit");
        Dialog(page, "submitted");
        Tap(server, page, "submitted", "ok");
        server.Until(() => page.IsDisposed, "the end of the page");
        server.Await(() => FileQueue.Current.Next(() => 0));

        left.ToList().ForEach(static file => File.WriteAllBytes(file.Key, file.Value));
        page = Open(Current, "1");
        Question(page, "1/10");
        Assert.True(Options(page).GetChildAt(0) is UiButton { IsSelected: true });
    }

    [Fact]
    public void Practice_shows_the_right_answer_only_of_questions_that_were_checked()
    {
        UiComponent page = Open(Current, "2");
        Question(page, "1/10");
        Choose(page, 1);
        Tap(server, Item(page), "btnNext");
        Choose(page, 0);
        Tap(server, Item(page), "btnPrev");
        Assert.False(((UiComponent)Item(page).GetChild("body")!).GetChild("answer")!.IsVisible);
        Tap(server, Item(page), "confirm");
        Assert.True(((UiComponent)Item(page).GetChild("body")!).GetChild("answer")!.IsVisible);
    }

    [Fact]
    public void A_model_that_does_not_load_leaves_the_questions_free()
    {
        Question(Open(Current, "1"), "1/10");
        Make(server, () =>
        {
            ProductLoadingManager.CurrentLoadingStyle = LoadingStyle.Simple;
            BaseKeltoScene scene = SceneManagement.instance.getCurrentScene()!;
            scene.ShowLoad(0.5f, LOAD_STATE.LOADING, "");
            scene.ShowLoad(0.5f, LOAD_STATE.LOADERROR, "");
            return true;
        });
        Assert.False(ProductLoadingManager.IsProgressShow);
        Assert.Equal("这道题的模型打不开", TipDialog.Instance!.TipToastStr);
    }

    private void GoToEnd(UiComponent page)
    {
        while (page.GetController("ShowResult")!.SelectedIndex == 0)
        {
            Tap(server, Item(page), "btnNext");
        }
    }
}
