namespace Kelto.Module.Tests;

/// <summary>Papers of the acupuncture practice are submitted in four ways, and come back as they were.</summary>
public sealed class PracticePaperTests : IDisposable
{
    private const int StomachLeg = 503;
    private readonly RunningServer server = new(withPages: true);

    private static AcuPracticeDefined Practice => AcuPracticeDefined.Instance;

    private static List<QuestionUserList> Questions => Practice.CurrentPaperList!.questionLists!;

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_chapter_goes_on_where_it_was_left_and_its_wrong_answers_can_be_put_right()
    {
        PracticeKeeper keeper = OpenChapter();
        Questions[0].userSelectInfo = Judged(100, depth: 1.1f);
        Questions[1].userSelectInfo = Judged(50);
        Questions[2].userSelectInfo = new UserSelectInfo { score = 75 }; // never checked
        Submit(keeper, 3);

        keeper = OpenChapter();
        Assert.Equal((3, 10), (Practice.CurrentPaperList!.questionsInfos!.page, Questions.Count));
        UserSelectInfo known = Questions[0].userSelectInfo!;
        Assert.Equal((100, 1.1f, 90f, 2, true, false), (
            known.score, known.correctNeedleDepth, known.correctNeedleRotation, known.correctZhenIndex, known.isShowAs, known.isError));
        Assert.Equal(["""{"camera":"\"a\""}""", "needle"], known.userSelectTextArray);
        Assert.Equal([true, false], [Questions[1].userSelectInfo!.isError, Questions[2].userSelectInfo is not null]);

        Practice.isErrorLib = true;
        keeper = OpenChapter();
        QuestionUserList wrong = Assert.Single(Questions);
        Assert.Null(wrong.userSelectInfo);
        wrong.userSelectInfo = Judged(100);
        Submit(keeper, 0);
        Assert.Empty(Get<AcuChapterList>((done, _) => Practice.GetAcuPracticeChapterData(QuestionType.AcuPoint, true, done)).systemTest!);
        Practice.isErrorLib = false;
        OpenChapter();
        Assert.Equal(2, Questions.Count(question => question.userSelectInfo is { isError: false }));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Checked_answers_outlast_a_killed_program_but_not_the_way_out(bool isOwn)
    {
        List<AcuQuestionsList> offered = Get<ChooseAcuPoint>((done, _) => Practice.GetChooseAcuPoint(QuestionType.AcuPoint, done)).acuPoint[2].questions!;
        PracticeKeeper Begin() => isOwn ? Open((start, _) => Practice.OpenChosen(offered[^2..], start)) : OpenChapter();
        PracticeKeeper keeper = Begin();
        Questions[1].userSelectInfo = Judged(100, depth: 1.1f);
        server.World.Posts.Call(() => keeper.TakeJudged(Practice.CurrentPaperList!, Questions[1]));

        keeper = Begin();
        Dictionary<int, UserSelectInfo?> left = Left(keeper);
        Assert.Equal(Questions.Select(static question => question.id), left.Keys);
        Assert.Equal((true, 1.1f, 2), (left[Questions[1].id]!.isShowAs, left[Questions[1].id]!.correctNeedleDepth, left[Questions[1].id]!.correctZhenIndex));
        server.World.Posts.Call(() => keeper.Leave(Practice.CurrentPaperList!));
        Assert.Empty(Left(keeper));
    }

    private Dictionary<int, UserSelectInfo?> Left(PracticeKeeper keeper)
    {
        Task<Dictionary<int, UserSelectInfo?>> reading = PageHands.Make(server, keeper.ReadLeft);
        server.Until(() => reading.IsCompleted, "what was left");
        return reading.Result;
    }

    [Fact]
    public void An_own_paper_is_kept_under_its_title_until_it_is_deleted()
    {
        List<AcuQuestionsList> offered = Get<ChooseAcuPoint>((done, _) => Practice.GetChooseAcuPoint(QuestionType.AcuPoint, done)).acuPoint[2].questions!;
        server.World.Posts.Call(() => Practice.OpenChosen(offered[^2..], (_, _, _) => { }));
        Questions[0].userSelectInfo = Judged(25);
        Submit(new PracticeKeeper(QuestionType.AcuPoint, ""), 0, "膝周围");
        HistoryPracticeList record = Assert.Single(Records());
        Assert.Equal(("膝周围", 1, 1, 2), (record.name, record.errorQuestionNums, record.completeQuestionNums, record.totalQuestionNums));

        Practice.isErrorLib = true;
        PracticeKeeper keeper = OpenRecord(record);
        Assert.Single(Questions).userSelectInfo = Judged(75);
        Submit(keeper, 0);
        Practice.isErrorLib = false;
        keeper = OpenRecord(record);
        Assert.Equal([75, null], Questions.Select(question => question.userSelectInfo?.score));
        Questions[1].userSelectInfo = Judged(100);
        Submit(keeper, 1);
        record = Assert.Single(Records());
        Assert.Equal(("膝周围", 0, 2), (record.name, record.errorQuestionNums, record.completeQuestionNums));

        Get<string>((done, failed) => Practice.SendDeleteRequestToServer([record.id!], done, failed));
        Assert.Empty(Records());
    }

    [Fact]
    public void Only_the_paper_asked_for_last_opens()
    {
        var opened = new List<string>();
        int dropped = 0;
        void Open(string name) => Practice.OpenChapter(
            new AcuPracticeChapterData { chapterId = StomachLeg, chapterName = name }, QuestionType.AcuPoint, (_, _, _) => opened.Add(name), () => dropped++);
        server.World.Posts.Add(() =>
        {
            Open("first");
            Open("last");
        });
        server.Until(() => opened.Count + dropped == 2, "both answers");
        Assert.Equal("last", Assert.Single(opened));
        Assert.Equal("last", Practice.CurrentPaperList!.name);
    }

    /// <summary>What is sent for a question that was answered before and again.</summary>
    [Theory]
    [InlineData(100, 25, 100)]
    [InlineData(25, 100, 100)]
    [InlineData(null, 25, 25)] // also after the saved answer was cleared for another start
    [InlineData(100, null, 100)]
    [InlineData(null, null, null)]
    public void A_right_answer_outlasts_a_wrong_one(int? before, int? now, int? sent)
    {
        UserSelectInfo? Answer(int? score) => score is { } points ? Judged(points) : null;
        List<QuestionUserList> asked = [new() { id = 7, userSelectInfo = Answer(now) }];
        AcuPracticeContentData entry = Assert.Single(PracticeEntries.Merged(asked, new() { [7] = Answer(before), [8] = null }, 0, 0));
        Assert.Equal((sent, sent switch { null => "2", 100 => "1", _ => "0" }), (entry.userSelect?.score, entry.questionStatus));
    }

    [Fact]
    public void Figures_count_what_was_judged()
    {
        List<QuestionUserList> paper = [.. Enumerable.Range(0, 10).Select(i => new QuestionUserList
        {
            userSelectInfo = i < 4 ? Judged(i == 2 ? 25 : 100) : i == 4 ? new UserSelectInfo() : null,
        })];
        PracticeFigures figures = PracticeFigures.Of(paper);
        Assert.Equal((4, 6, 30f, 75f), (figures.Done, figures.Open, figures.Score, figures.Accuracy));
        Assert.Equal((0f, 0f), (PracticeFigures.Of([]).Score, PracticeFigures.Of([]).Accuracy));
    }

    private static UserSelectInfo Judged(int score, float depth = 1) => new()
    {
        score = score, isError = score < 60, isShowAs = true, correctZhenIndex = 2, correctNeedleDepth = depth, correctNeedleRotation = 90,
        userSelectTextArray = ["""{"camera":"\"a\""}""", "needle"],
    };

    private PracticeKeeper OpenChapter() => Open((start, failed) => Practice.OpenChapter(
        new AcuPracticeChapterData { chapterId = StomachLeg, appId = "ACULX002" }, QuestionType.AcuPoint, start, failed));

    private PracticeKeeper OpenRecord(HistoryPracticeList record) => Open((start, failed) => Practice.OpenRecord(record, start, failed));

    private PracticeKeeper Open(Action<AcuPracticeDefined.Start, Action> open)
    {
        string id = Get<string>((done, failed) => open((_, _, record) => done(record), () => failed("no paper")));
        return PageHands.Make(server, () => new PracticeKeeper(QuestionType.AcuPoint, id));
    }

    private void Submit(PracticeKeeper keeper, int page, string title = "") =>
        Get<string>((done, failed) => keeper.Submit(Practice.CurrentPaperList!, page, title, done, failed));

    private List<HistoryPracticeList> Records() =>
        Get<HistoryPageData>((done, failed) => Practice.GetUesrQuestionListPage(QuestionType.AcuPoint, 1, 6, false, done, failed)).list!;

    private T Get<T>(Action<Action<T>, Action<string>> ask)
        where T : class
    {
        T? answer = null;
        string? fault = null;
        server.World.Posts.Add(() => ask(got => answer = got, told => fault = told));
        server.Until(() => answer is not null || fault is not null, typeof(T).Name);
        Assert.Null(fault);
        return answer!;
    }
}
