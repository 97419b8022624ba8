/*
 * Shows the questions answered wrongly, in a layer over the practice page with a tab for system
 * chapters and one for the user's own papers. OpenLibrary and CloseLibrary switch
 * Practice.isErrorLib, which Refresh, the progress texts and the back key go by. LoadLibrary then
 * asks for the list of the tab in errorLibTabIndex. That index is separate from the page's
 * currentTabIndex, so each layer keeps its own tab.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The library of wrong questions lies over the page and has lists of its own.</summary>
public sealed partial class AcuPracticeMenuFunction
{
    private PracticeChapters wrongChapters = null!;
    private PracticeRecords wrongRecords = null!;

    public int errorLibTabIndex { get; private set; }

    private UiComponent wrongQuestionlib => (UiComponent)Page.GetChild("WrongQuestionlib_V")!;

    private void PrepareLibrary()
    {
        UiComponent library = wrongQuestionlib;
        // Made only once: when the page is built anew, the same lists with their rows move into
        // the new components through StandIn.
        wrongChapters ??= MakeChapters();
        // The callback outlives this component, so it looks up wrongQuestionlib at each call and
        // doesn't hold on to the local variable.
        wrongRecords ??= MakeRecords(isWrongOnly: true, (count, page, pages) =>
        {
            ShowNoWrong(OwnTab, count == 0);
            ShowPageNumber(wrongQuestionlib, page, pages);
        });
        StandIn(library, wrongChapters, wrongRecords);
        library.On("Back", CloseLibrary);
        ((UiComponent)library.GetChild("empty")!).On("button", () =>
        {
            // Closing first turns the flag off and refreshes the tab that was open below; only
            // then does the page change to the system's chapters.
            CloseLibrary();
            ShowTab(SystemTab);
        });
        UiList tabs = library.GetChild<UiList>("titleList")!;
        tabs.OnClickItem.Set(context =>
        {
            errorLibTabIndex = tabs.GetChildIndex((UiObject)context.Data!);
            LoadLibrary();
        });
        Scene.TakeBackKeyWhile($"QuestionLibControl{IndexNo}", () => Practice.isErrorLib, CloseLibrary);
    }

    private void OpenLibrary()
    {
        Practice.isErrorLib = true;
        SetEditing(false);
        Page.SetControllerIndex("ErrorLib", 1);
        LoadLibrary();
    }

    private void CloseLibrary()
    {
        // Must be off before Refresh, which would otherwise load the library again.
        Practice.isErrorLib = false;
        Page.SetControllerIndex("ErrorLib", 0);
        Refresh();
    }

    private void LoadLibrary()
    {
        UiComponent library = wrongQuestionlib;
        library.GetChild<UiList>("titleList")!.SelectedIndex = errorLibTabIndex;
        library.SetControllerIndex("PracticeType", errorLibTabIndex);
        library.Show("_failed", false);
        if (errorLibTabIndex == OwnTab)
        {
            // Stays on the page of records last seen, also when the user comes back to this tab.
            wrongRecords.Load(wrongRecords.CurrentPage);
            return;
        }

        Practice.GetAcuPracticeChapterData(_questionType, true, chapters =>
        {
            if (!Page.IsDisposed)
            {
                // A missing list counts as empty, like one without chapters.
                ShowNoWrong(SystemTab, chapters.systemTest is not { Count: > 0 });
                wrongChapters.Fill(chapters);
            }
        }, error => TellFailure(true, SystemTab, wrongChapters.IsEmpty, error, LoadLibrary));
    }

    /// <summary>Both tabs share the word that nothing is wrong; the answer for the other one may come late.</summary>
    private void ShowNoWrong(int tab, bool isEmpty)
    {
        // If the chapters (tab 0) answer while tab 1 is open, the word on display is left alone.
        if (tab == errorLibTabIndex)
        {
            wrongQuestionlib.SetControllerIndex("noErrorQuestion", isEmpty ? 1 : 0);
        }
    }
}
