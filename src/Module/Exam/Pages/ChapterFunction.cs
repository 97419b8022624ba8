/*
 * Shows one bank as a folding tree of chapters and papers and opens the paper that is clicked.
 * UiInstance prepares the page, UiInstanceAfter loads the exercises, and ShowChapters then sets up
 * the choice of majors and fills the tree. Whatever changes the view later, a new major or the
 * return from an overlaid page, goes through InitializeMenu again. LocalpaperList is no real
 * paper: it carries the bank and the chosen major. Derived pages swap Root, the head, the progress
 * text and the click.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The chapters and papers of a question bank, with the member's progress in each.</summary>
public class ChapterFunction(BaseKeltoScene scene, FunctionID fid, MenuData data, bool defaultEventActive)
    : ChapterListFunction(scene, fid, defaultEventActive)
{
    private const int ClinicalMedicine = 1;
    private ChapterTree<PaperOfBank>? chapters;
    /// <summary>
    /// Height of the major button before any scrolling, the base for its place while the list
    /// moves.
    /// </summary>
    private float chipTop;

    /// <summary>A paper with the chapter and the bank that it stands in.</summary>
    protected sealed record PaperOfBank(PaperList Paper, string Chapter, BigList Bank);

    /// <summary>Tells the bank of this page and the chosen major.</summary>
    public PaperList LocalpaperList { get; } = new() { MedicalType = data.app_id, Currentmajor_id = ClinicalMedicine };

    public MenuData menuData { get; } = data;

    protected bool IsAnatomy => LocalpaperList.MedicalType == QuestionBank.Anatomy;

    /// <summary>What the chapters are taken from.</summary>
    protected virtual ExamRoot? Root => ExamDefined.GetInstance().Examroot;

    private UiButton BtnTitle => Page.GetChild<UiButton>("BtnTitle")!;

    private UiController PopControl => Page.GetController("PopControl")!;

    private UiList PopItemlist => (UiList)Page.GetChildByPath("ProfessionSelect/PopItemlist")!;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        if (IsAnatomy)
        {
            ChapterList.DefaultItem = "ui://Exercises/CountRow";
        }

        // Made once and kept when the page is built again for the other form, so folded chapters
        // stay folded; StandIn then ties it to the new list.
        chapters ??= new ChapterTree<PaperOfBank> { Show = ShowPaper, Open = onClickItem };
        chapters.StandIn(ChapterList);
        chipTop = BtnTitle.Y;
        BtnTitle.IsVisible = false; // until there are chapters to choose from
        // With the button at 120 and the list scrolled by 50, it stands at 70.
        ChapterList.ScrollPane!.OnScroll.Add(() => BtnTitle.Y = chipTop - ChapterList.ScrollPane.PosY); // it stands beside the bank's name
        // While the major popup is open (index 1), the back key closes it instead of leaving the
        // page.
        Scene.TakeBackKeyWhile($"PopControl{IndexNo}", () => PopControl.SelectedIndex == 1, () => PopControl.SelectedIndex = 0);
        PrepareHead();
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        // On a turn the action from PrepareNewForm refills the page or goes on waiting, so loading
        // here would ask twice.
        if (!IsTurning)
        {
            Guard.Follow(this, Load(async () =>
            {
                // Init fills the page through the callback; the value returned only tells Load
                // whether to offer another try.
                await ExamDefined.GetInstance().Init(_ => ShowChapters());
                return Root is not null;
            }));
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // Answers given on an overlaid page change the progress, so the rows are built again on
        // return.
        if (cmd == SceneMessageCMD.RestoreToFront)
        {
            InitializeMenu();
        }
    }

    public void SetMajorType(int id)
    {
        LocalpaperList.Currentmajor_id = id;
        PopControl.SelectedIndex = 0;
        InitializeMenu();
    }

    public async Task ErrorOptionBtn()
    {
        // The book is read before its page opens, because that page shows the chapters at once
        // without loading. The user may leave during the wait, hence the check afterwards.
        await ExamDefined.GetInstance().ReadErrorExamData();
        if (IsInFront)
        {
            SceneManagement.Open(new ErrorChapterScene("ErrorOptionLib", "exam2d", menuData), AddScentType.Overlay);
        }
    }

    protected virtual void PrepareHead()
    {
        Page.Write("title", menuData.type_name);
        Page.On("errorOptionLib", () => Guard.Follow(this, ErrorOptionBtn()));
    }

    /// <summary>Fills the page once its papers are known.</summary>
    protected override void ShowChapters()
    {
        if (!Page.IsDisposed)
        {
            // The majors come first: InitializeMenu shows the button only if the popup list
            // already has items.
            InitMajorUIState();
            InitializeMenu();
        }
    }

    /// <summary>Builds the chapters anew, as the papers are now.</summary>
    protected virtual void InitializeMenu()
    {
        // Without a bank the name and the chapters are empty, so the page shows its empty notice
        // and hides the button.
        BigList? bank = Root?.Bank(LocalpaperList.MedicalType);
        chapters?.Fill(bank?.name ?? "", (bank?.chapterList ?? []).Select(chapter => (chapter.chapter_name ?? "", PapersOf(bank!, chapter))));
        Page.Show("_empty", chapters?.IsEmpty ?? true);
        BtnTitle.IsVisible = bank is not null && PopItemlist.ItemCount > 0;
        BtnTitle.Text = LocalpaperList.Currentmajor_id == ClinicalMedicine ? "临床医学" : "护理";
    }

    /// <summary>
    /// An unopened paper with question_ids "3,5,8" reads 0 of 3; once isprogress is set, the stored
    /// numbers count, such as 2 of 3. Anatomy shows the total alone.
    /// </summary>
    protected virtual string ProgressOf(PaperList paper) => (IsAnatomy, paper.questionsInfos) switch
    {
        (true, _) => $"共 {paper.CountNamed()} 题",
        (false, { isprogress: true } progress) => $"已做 {progress.surplusProgress} 题 共 {progress.paperlenght} 题",
        _ => $"已做 0 题 共 {paper.CountNamed()} 题",
    };

    /// <summary>
    /// Bank and chapter come from the entry, since a paper doesn't carry their names. The paper
    /// arrives by callback, perhaps after the user has left, which Open checks.
    /// </summary>
    protected virtual void onClickItem(PaperOfBank entry) => ExamDefined.GetInstance().GetEachChapterData(
        entry.Bank.app_id ?? "", entry.Bank.name ?? "", entry.Chapter, entry.Paper.major_id,
        paper => Open(paper, ExamOptionMode.Normal), entry.Paper.paper_id);

    /// <summary>Opens the page that fits a paper's questions, unless the user has gone elsewhere meanwhile.</summary>
    protected void Open(PaperList paper, ExamOptionMode mode)
    {
        // Nothing opens when PaperPages has no page for the paper.
        if (IsInFront && PaperPages.SceneFor(paper, menuData, mode) is { } page)
        {
            SceneManagement.Open(page, AddScentType.Overlay);
        }
    }

    private bool IsInFront => SceneManagement.instance.getCurrentScene() == Scene;

    /// <summary>
    /// Only papers of the chosen major are listed, except in anatomy, where no major can be chosen.
    /// A chapter left without papers is dropped by the tree.
    /// </summary>
    private IReadOnlyList<PaperOfBank> PapersOf(BigList bank, ChapterList chapter) =>
    [
        .. (chapter.paperList ?? [])
            .Where(paper => IsAnatomy || paper.major_id == LocalpaperList.Currentmajor_id)
            .Select(paper => new PaperOfBank(paper, chapter.chapter_name ?? "", bank)),
    ];

    private void ShowPaper(UiComponent row, PaperOfBank entry)
    {
        row.Write("title_leaf", entry.Paper.name);
        row.Write("progress", ProgressOf(entry.Paper));
        if (row.GetChild("ring") is UiRing ring)
        {
            QuestionsInfo? progress = entry.Paper.questionsInfos;
            // 5 of 20 answered gives 0.25, and 20 of 20 gives 1, which marks the row as done. The
            // cast keeps the fraction that whole numbers would lose, and a length of 0 is kept out
            // of the division.
            ring.Amount = progress is { isprogress: true, paperlenght: > 0 } ? (float)progress.surplusProgress / progress.paperlenght : 0;
            row.SetControllerIndex("done", ring.Amount >= 1 ? 1 : 0);
        }
    }

    /// <summary>Offers the majors of the bank, if it has any.</summary>
    private void InitMajorUIState()
    {
        // The bank's own majorList only decides whether majors are offered; the names and numbers
        // come from the list of the root.
        List<MajorList> majors = IsAnatomy || Root?.Bank(LocalpaperList.MedicalType)?.majorList is null ? [] : Root.majorList ?? [];
        PopItemlist.ItemRenderer = (index, row) => row.Text = majors[index].major_name;
        PopItemlist.ItemCount = majors.Count;
        // FindIndex gives -1 when the chosen major is not among those offered.
        PopItemlist.SelectedIndex = majors.FindIndex(major => major.major_id == LocalpaperList.Currentmajor_id);
        PopItemlist.OnClickItem.Set(context => SetMajorType(majors[PopItemlist.GetChildIndex((UiObject)context.Data!)].major_id));
    }
}
