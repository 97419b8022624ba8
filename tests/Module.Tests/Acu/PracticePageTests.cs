using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>The home of the needling practice, with a server that answers or is gone.</summary>
public sealed class PracticePageTests : IDisposable
{
    private readonly RunningServer server = new(withPages: true);
    private readonly UiComponent page;

    public PracticePageTests()
    {
        Do(() => EngineMessageManager.Instance.changeSubmodel("ACUZC001", AddScentType.Overlay, PPTRkeyMode.None));
        server.Until(() => SceneManagement.instance.getCurrentScene() is AcuPracticeMenuScene scene && scene.isRuning(), "the practice");
        page = SceneManagement.instance.getCurrentScene()!.UiManager.UIPageRoot!.Children.OfType<UiComponent>().First();
        server.Settle();
    }

    private UiList Rows => page.GetChild<UiList>("historyList")!;

    private UiComponent Library => (UiComponent)page.GetChild("WrongQuestionlib_V")!;

    public void Dispose() => server.Dispose();

    [Fact]
    public void Papers_come_six_to_a_page_and_the_last_page_goes_with_its_last_paper()
    {
        for (int i = 1; i <= 7; i++)
        {
            Save($"第{i}份", isWrong: i == 1);
            server.Settle();
        }

        Tap(server, page.GetChild<UiList>("titleList")!.GetChildAt(1));
        server.Settle();
        Assert.Equal(6, Rows.ItemCount);
        Pull(server, Rows, -1200); // what doesn't fit has to pass first
        Assert.Equal("第1份", Assert.Single(Rows.Children).Text);
        Pull(server, Rows, 400);
        Assert.Equal(6, Rows.ItemCount);
        Pull(server, Rows, -1200);

        // The library has rows and a page number of its own.
        Tap(server, page, "errorOptionLib");
        server.Settle();
        Tap(server, Library.GetChild<UiList>("titleList")!.GetChildAt(1));
        server.Settle();
        Assert.Equal(1, Library.GetChild<UiList>("historyList")!.ItemCount);
        Do(() => SceneManagement.instance.getCurrentScene()!.IsRemoveScene());
        server.Settle();
        Assert.Equal((false, 1), (Library.IsSeen, Rows.ItemCount));

        Tap(server, page, "editBtn");
        Tap(server, Rows.GetChildAt(0));
        Tap(server, page, "deleteBtn");
        server.Settle();
        Assert.Equal((6, "第7份"), (Rows.ItemCount, Rows.GetChildAt(0).Text));
    }

    [Fact]
    public void A_list_that_did_not_come_can_be_asked_for_again()
    {
        UiTree chapters = page.GetChild<UiTree>("ChapterList")!;
        var notice = (UiComponent)page.GetChild("_failed")!;
        Do(chapters.Clear);
        server.Ask("trial/fault?kind=500&path=getChapterList");
        Tap(server, page.GetChild<UiList>("titleList")!.GetChildAt(0));
        server.Settle();
        Assert.True(notice.IsSeen);
        Tap(server, notice, "button");
        server.Settle();
        Assert.Equal((false, true), (notice.IsSeen, chapters.RootNode.ChildCount > 0));
    }

    [Fact]
    public void A_late_answer_does_not_replace_what_was_asked_for_after_it()
    {
        for (int i = 1; i <= 7; i++)
        {
            Save($"第{i}份", isWrong: i == 1);
            server.Settle();
        }

        UiList tabs = Library.GetChild<UiList>("titleList")!;
        server.Ask("trial/fault?kind=delay&ms=600&path=getChapterList");
        Tap(server, page, "errorOptionLib");
        Tap(server, tabs.GetChildAt(1));
        server.Settle();
        Assert.Equal(0, Library.GetController("noErrorQuestion")!.SelectedIndex);
        Do(() => SceneManagement.instance.getCurrentScene()!.IsRemoveScene());
        server.Settle();

        tabs = page.GetChild<UiList>("titleList")!;
        Tap(server, tabs.GetChildAt(1));
        server.Settle();
        server.Ask("trial/fault?kind=delay&ms=600&path=userTestList");
        Pull(server, Rows, -1200);
        Tap(server, tabs.GetChildAt(0));
        Tap(server, tabs.GetChildAt(1));
        server.Settle();
        Assert.Equal(6, Rows.ItemCount);
    }

    private void Save(string title, bool isWrong) => Do(() =>
    {
        var answer = new UserSelectInfo { isShowAs = true, isError = isWrong };
        var entry = new AcuPracticeContentData { id = 50001, questionStatus = isWrong ? "0" : "1", userSelect = answer };
        AcuPracticeDefined.Instance.SubmitMyAnswer(new MySubmitAnswer { name = title, content = [entry], type = "AcuPoint" }, null);
    });

    private void Do(Action action)
    {
        server.World.Posts.Add(action);
        server.World.Frame.RunMany(2);
    }
}
