/*
 * Lists practice papers under two tabs and opens the chosen one as a scene over this one.
 * UiInstance creates the page and UiInstanceAfter wires it; ShowTab, Refresh or a retry then asks
 * for a list, and the answer fills it or ends in TellFailure. The list objects outlive the page
 * component: on turning they are put into the new one, and PrepareNewForm carries over the rest. A
 * touched paper goes through OpenOnce, whose wait ends in Run or in a failure. The kind of
 * question, the tabs and the flags of the shared Practice object decide what each request asks
 * for.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Offers papers to practise: chapters of the system, the user's own papers, and what was answered wrongly in both.
/// </summary>
public sealed partial class AcuPracticeMenuFunction(BaseKeltoScene scene, FunctionID fid, QuestionType questionType, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    /// <summary>
    /// These numbers are positions in the tab list as well as pages of the "PracticeType"
    /// controller, so both must keep the same order.
    /// </summary>
    private const int SystemTab = 0;
    private const int OwnTab = 1;
    /// <summary>
    /// A page of the same controller but not a tab: currentTabIndex stays at OwnTab while points
    /// are being chosen.
    /// </summary>
    private const int ChoicePage = 2;

    /// <summary>The kinds of practice as users know them.</summary>
    private static readonly Dictionary<string, QuestionType> kinds = new()
    {
        ["取穴测练"] = QuestionType.AcuPuncture, ["虚拟针刺"] = QuestionType.AcuPoint, ["经络描画"] = QuestionType.AcuMeridian,
    };

    private PracticeChapters ChapterList = null!;
    private PracticeRecords historyList = null!;
    /// <summary>
    /// Ends the wait that OpenOnce began; set there and called by Run.
    /// </summary>
    private Action? opened;
    /// <summary>
    /// Repeats the last failure notice, for a page that was built anew after it.
    /// </summary>
    private Action? tellFailure;

    /// <summary>Follows the kind of the last chapter that was opened.</summary>
    public QuestionType _questionType { get; private set; } = questionType;

    public int currentTabIndex { get; private set; }

    private static AcuPracticeDefined Practice => AcuPracticeDefined.Instance;

    /// <summary>
    /// Looked up at each use, because turning the screen brings another component. Whoever needs
    /// the old one must keep it beforehand, as PrepareNewForm does.
    /// </summary>
    private UiComponent Page => _uiAgent!.TargetPanel;

    private UiList Tabs => Page.GetChild<UiList>("titleList")!;

    /// <summary>
    /// Meridian drawing has no counts; its page also goes without tabs and without the library of
    /// wrong questions.
    /// </summary>
    private bool CountsProgress => _questionType != QuestionType.AcuMeridian;

    public override void UiInstance(bool isHorizontal) => _uiAgent = UiManager.CreateGcomponentAgent(
        this, "AcuPractice", isHorizontal ? "AcuPracticeMenu_H" : "AcuPracticeMenu_V", true, UIDisplayArea.Null, 30, AnchorPoint.Null);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        ChapterList ??= MakeChapters();
        historyList ??= MakeRecords(isWrongOnly: false, (count, page, pages) =>
        {
            Page.SetControllerIndex("notData", count == 0 ? 1 : 0);
            ShowPageNumber(Page, page, pages);
        });
        StandIn(Page, ChapterList, historyList);
        // A kind that isn't in the table gives a null key here, not an exception.
        Page.Write("title", kinds.FirstOrDefault(kind => kind.Value == _questionType).Key);
        HideTabs(!CountsProgress);
        Page.Show("errorOptionLib", CountsProgress);
        Page.On("Back", () => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null));
        Page.On("editBtn", () => SetEditing(!historyList.IsEditing));
        // Editing ends only when Delete calls back.
        Page.On("deleteBtn", () => historyList.Delete(() => SetEditing(false)));
        Page.On("errorOptionLib", OpenLibrary);
        Page.On("SelectAcuBtn", OpenChoice);
        ((UiComponent)Page.GetChild("empty")!).On("button", () => ShowTab(SystemTab));
        Tabs.OnClickItem.Set(context => ShowTab(Tabs.GetChildIndex((UiObject)context.Data!)));
        PrepareLibrary();
        PrepareChoice();
        // ShowTab would end editing, go back to the first tab and load anew; while turning, the
        // state is carried over instead.
        if (!IsTurning)
        {
            ShowTab(SystemTab);
        }
    }

    /// <summary>The lists with what was folded, marked and chosen go on in the new page, and why nothing came.</summary>
    public override Action? PrepareNewForm()
    {
        (UiComponent before, UiComponent library) = (Page, wrongQuestionlib);
        // Runs when Page already gives the new component, hence the old page and library were
        // taken above.
        return () =>
        {
            PageState.CarryControllers(before, Page);
            PageState.CarryControllers(library, wrongQuestionlib);
            (Tabs.SelectedIndex, wrongQuestionlib.GetChild<UiList>("titleList")!.SelectedIndex) = (currentTabIndex, errorLibTabIndex);
            Page.Write("title", before.GetChild("title")!.Text);
            Page.Write("editBtn", before.GetChild("editBtn")!.Text);
            Page.Show("_waiting", before.GetChild("_waiting")!.IsVisible);
            if (before.GetChild("_failed")!.IsVisible || library.GetChild("_failed")!.IsVisible)
            {
                // The notice is told anew, not just made visible, since its retry button needs a
                // handler in the new component.
                tellFailure?.Invoke();
            }
        };
    }

    private static void StandIn(UiComponent page, PracticeChapters chapters, PracticeRecords records)
    {
        chapters.StandIn(page.GetChild<UiTree>("ChapterList")!);
        records.StandIn(page.GetChild<UiList>("historyList")!);
    }

    /// <summary>Without them the chapters begin below the title.</summary>
    private void HideTabs(bool areHidden)
    {
        Page.SetControllerIndex("NotTab", areHidden ? 1 : 0);
        if (areHidden && Page.GetChild("titleList") is { } tabs && Page.GetChild("ChapterList") is { } chapters)
        {
            // Moving up and growing by the same height keeps the lower edge in place: Y 200 and
            // height 1000 with tabs of 80 become 120 and 1080, both ending at 1200. A second call
            // on the same page would shift the list again.
            chapters.Y -= tabs.Height;
            chapters.Height += tabs.Height;
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // The numbers in the list may have changed while another scene lay over this one.
        if (cmd == SceneMessageCMD.RestoreToFront)
        {
            Refresh();
        }
    }

    /// <summary>
    /// Practice is shared beyond this function, so its flags go back to their defaults before
    /// leaving.
    /// </summary>
    public override void Exit()
    {
        (Practice.isErrorLib, Practice.isUpdateExercises, Practice.GlobPracticeType) = (false, false, PracticeType.System_Practice);
        base.Exit();
    }

    private static void ShowPageNumber(UiComponent page, int number, int of)
    {
        page.Write("pages", $"第{number}页，共{of}页，上下拉动翻页");
        // With one page or none there is nothing to turn to, so the text is hidden.
        page.Show("pages", of > 1);
    }

    private void ShowTab(int tab)
    {
        currentTabIndex = tab;
        Tabs.SelectedIndex = tab;
        Page.SetControllerIndex("PracticeType", tab);
        Page.Show("_failed", false);
        SetEditing(false);
        // Set before loading, so that it already fits the tab when the request goes out.
        Practice.GlobPracticeType = tab == OwnTab ? PracticeType.MY_Practice : PracticeType.System_Practice;
        if (tab == OwnTab)
        {
            // Choosing a tab begins at the first page of records, whereas Refresh keeps the
            // current one.
            historyList.Load(1);
        }
        else
        {
            LoadChapters();
        }
    }

    /// <summary>Asks anew for the list on display.</summary>
    private void Refresh()
    {
        Page.Show("_failed", false);
        // The library is asked about first, because it lies over whichever tab is open below.
        if (Practice.isErrorLib)
        {
            LoadLibrary();
        }
        else if (currentTabIndex == OwnTab)
        {
            historyList.Load(historyList.CurrentPage);
        }
        else
        {
            LoadChapters();
        }
    }

    private void LoadChapters()
    {
        // Shown only when there are no rows yet; a refresh leaves the old rows readable until the
        // answer comes.
        Page.Show("_waiting", ChapterList.IsEmpty);
        Practice.GetAcuPracticeChapterData(_questionType, false, TakeChapters, error =>
        {
            if (!Page.IsDisposed)
            {
                Page.Show("_waiting", false);
            }

            // IsEmpty is read when the failure arrives, not when the request is sent.
            TellFailure(false, SystemTab, ChapterList.IsEmpty, error, LoadChapters);
        });
    }

    private void TakeChapters(AcuChapterList chapters)
    {
        if (!Page.IsDisposed)
        {
            Page.Show("_waiting", false);
            // The title follows the last chapter's type as the server names it; without chapters
            // it is null.
            Page.Write("title", chapters.systemTest?.LastOrDefault()?.type);
            ChapterList.Fill(chapters);
        }
    }

    /// <summary>In the place of a list that the server didn't give stands why, and a way to try again. Rows that are there stay.</summary>
    private void TellFailure(bool isOfLibrary, int tab, bool isEmpty, string error, Action again)
    {
        // Nothing is told when the page is gone, when rows are still there to read, or when the
        // user has changed to another tab of that layer.
        if (Page.IsDisposed || !isEmpty || tab != (isOfLibrary ? errorLibTabIndex : currentTabIndex))
        {
            return;
        }

        // Keeps the arguments but not the component, so a later call finds the new page. It also
        // passes the checks above again and stays silent if the tab has changed since.
        tellFailure = () => TellFailure(isOfLibrary, tab, isEmpty, error, again);
        UiComponent page = isOfLibrary ? wrongQuestionlib : Page;
        // Takes away the word that the list is empty, since after a failure that isn't known.
        page.SetControllerIndex(isOfLibrary ? "noErrorQuestion" : "notData", 0);
        ((FailedNotice)page.GetChild("_failed")!).Tell(error, () =>
        {
            page.Show("_failed", false);
            again();
        });
    }

    /// <summary>
    /// The list, the page's controller and the button's text change together here; setting one of
    /// them alone would let them disagree.
    /// </summary>
    private void SetEditing(bool isOn)
    {
        historyList.IsEditing = isOn;
        Page.SetControllerIndex("deleteMod", isOn ? 1 : 0);
        Page.Write("editBtn", isOn ? "完成" : "编辑");
    }

    /// <summary>
    /// Serves both the page and the library, so the progress text depends on the flag when it is
    /// asked for: "(3)" for three wrong questions in the library, "(12/40)" for 12 of 40 done on
    /// the page, and null for meridians.
    /// </summary>
    private PracticeChapters MakeChapters() => new()
    {
        Open = chapter => OpenOnce(failed => Practice.OpenChapter(chapter, _questionType, Run, failed)),
        Progress = chapter => !CountsProgress ? null
            : Practice.isErrorLib ? $"({chapter.errorQuestionNums})" : $"({chapter.completionQuestionNums}/{chapter.totalQuestionNums})",
    };

    /// <summary>
    /// The one flag selects the records to ask for and also the layer in which a failure is told,
    /// so the two can't drift apart.
    /// </summary>
    private PracticeRecords MakeRecords(bool isWrongOnly, Action<int, int, int> loaded) => new()
    {
        Type = () => _questionType,
        IsWrongOnly = isWrongOnly,
        Open = record => OpenOnce(failed => Practice.OpenRecord(record, Run, failed)),
        Loaded = loaded,
        Failed = (isEmpty, error, again) => TellFailure(isWrongOnly, OwnTab, isEmpty, error, again),
    };

    /// <summary>A second touch before the paper has come would open another scene over the same one.</summary>
    private void OpenOnce(Action<Action> open)
    {
        // Once another scene is in front, a late touch on this page does nothing.
        if (SceneManagement.instance.getCurrentScene() == Scene)
        {
            FormWait.Send(
                "practice paper",
                (done, failed) =>
                {
                    // Run takes only the paper's data, so the way to end the wait is left in a
                    // field for it; a failure ends it through its own callback.
                    opened = () => done("");
                    open(() => failed(""));
                },
                static _ => { },
                static _ => { });
        }
    }

    private void Run(string appid, string typeName, string id)
    {
        // Comes before the check of the scene, so that the wait also ends when the user has left
        // and no paper is opened.
        opened?.Invoke();
        if (SceneManagement.instance.getCurrentScene() != Scene)
        {
            return; // the user is elsewhere by now
        }

        // A name that isn't in the table leaves the kind as it was. The new kind also holds for
        // later requests of this page.
        _questionType = kinds.GetValueOrDefault(typeName, _questionType);
        EngineMessageManager.ShowLoading(true, 0, LOAD_STATE.WAIT);
        // Opened over the current scene, which stays below with its lists.
        SceneManagement.Open(new AcuPracticeScene(appid, _questionType, id, ExamOptionMode.Normal), AddScentType.Overlay);
    }
}
