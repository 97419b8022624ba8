/*
 * Plays a homework through the page against the test server: answer one question, leave, come
 * back, finish and submit. The helpers of HomeworkHands and PageHands tap and wait, and both
 * visits share one server, so the second visit shows what the first one left there.
 */
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

public sealed class PaperUIFunctionTests : HomeworkHands
{
    [Fact]
    public void The_page_keeps_an_unfinished_homework_and_goes_on_there()
    {
        UiComponent page = Open();
        Question(page, "1/10");
        Tap(server, Item(page), "btnNext");
        Choose(page, 0);
        Tap(server, page, "Back");
        Dialog(page, "leaving");
        Tap(server, page, "leaving", "ok");
        // The first page has to be gone before the next one opens.
        server.Until(() => page.IsDisposed, "the end of the page");

        page = Open();
        Question(page, "2/10");
        Assert.True(Options(page).GetChildAt(0) is UiButton { IsSelected: true });
        page.GetController("ShowResult")!.SelectedIndex = 0;
        // The button reads "下一题" up to the last question. The tap after the loop is the one that
        // submits.
        while (Item(page).GetChild("btnNext")!.Text == "下一题")
        {
            Tap(server, Item(page), "btnNext");
        }

        Tap(server, Item(page), "btnNext");
        Dialog(page, "submitted");
        Tap(server, page, "submitted", "ok");
        server.Until(() => page.GetController("ShowResult")!.SelectedIndex == 1, "the result");
        Tap(server, page, "ResultMenu", "back");
        server.Until(() => page.IsDisposed, "the end of the page");
        // Counted over both visits together.
        Assert.Equal(2, Requests(server, "submitAnswer"));
    }

    private UiComponent Open() => Show(Current, "1", "", static () => new OlderScene());

    /// <summary>
    /// Differs from HomeWorkScene in the page it makes, which puts PaperUIFunction under test.
    /// </summary>
    private sealed class OlderScene() : HomeWorkScene("Study:HWEX001")
    {
        protected override BasePaperUIFunctionV2 MakePage() => new PaperUIFunction(this, FunctionID.HomeWorkUI, true);
    }
}
