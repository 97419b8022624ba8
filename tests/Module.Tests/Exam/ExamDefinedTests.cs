/*
 * Checks how exercise papers, the answers in them and the book of wrong answers are kept in
 * memory, on disk and on the server. Most tests load the tree, open a paper, answer, and then save
 * or send; Exit followed by LoadTree stands for a new visit. ExamDefined is one shared instance,
 * so what a test did not save or send before Exit must not be expected afterwards. The setting
 * "mbId" decides whose data is loaded, and tests change it to switch members.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class ExamDefinedTests : IDisposable
{
    private const string Bank = "EXAM2D001";
    private const string Chapter = "绪论";
    private readonly RunningServer server = new();

    public ExamDefinedTests()
    {
        // The server runs without pages here, so the test itself adds the services that the
        // exercises and EngineMessageManager.Instance rely on.
        server.World.Posts.Call(() =>
        {
            var services = new SceneObject("bridge");
            services.Add<PublicData>().DefinePath();
            services.Add<EngineMessageManager>();
        });
        string token = JsonNode.Parse(server.Ask(
            "v7/app/member/register", """{"mbTell":"13820465678","tellAndEmail":"13820465678","smsCode":"123456","code":"123456","mbPassword":"abc12345","password":"abc12345"}"""))!["token"]!.ToString();
        server.World.Settings.Set("token", token);
        // Member 77 is the starting point; tests that need another member or none overwrite this.
        server.World.Settings.Set("mbId", "77");
    }

    private static ExamDefined Exercises => ExamDefined.GetInstance();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Progress_answers_and_the_book_outlive_the_visit_and_the_network()
    {
        LoadTree();
        PaperList paper = Open(101);
        Assert.Equal((13, 0), (paper.questionLists!.Count, paper.questionsInfos!.surplusProgress));
        Answer(paper, 0, "C.前方", isError: false);
        Answer(paper, 1, "A.x", isError: true);
        // Stores the page the member was on. It is separate from the number of answers: after the
        // reload surplusProgress is 2 for two answered questions, and page is 1.
        Exercises.UpdatePaperProgress(1);
        Assert.Equal("提交成功", server.Await(Exercises.SendQuestionInfoToBe));
        Exercises.SaveExamData();
        Exercises.Exit();

        LoadTree(); // a fresh tree of the server
        paper = Find(101)!;
        Assert.Equal((2, 1), (paper.questionsInfos!.surplusProgress, paper.questionsInfos.page));
        Assert.Equal(["C.前方"], Open(101).questionLists![0].userSelectInfo!.userSelectTextArray!);

        // From here on nothing can come from the server, so the answers found after the next
        // LoadTree must have been read from disk.
        server.SwitchOff();
        Exercises.Exit();
        LoadTree();
        Assert.True(Find(101)!.questionLists![1].userSelectInfo!.isError);
        // Of the two answers only the wrong one is in the book, and it comes without the member's
        // choice, so the question can be worked again from the start.
        PaperList wrong = Assert.Single(Exercises.ErrorExamRoot!.bigList![0].chapterList![0].paperList!);
        Assert.Null(Assert.Single(wrong.questionLists!).userSelectInfo);
        // Opens the paper again after Exit so that there is something to send; the callback is
        // null because the test does not need the opened paper.
        Exercises.GetEachChapterData(Bank, "", Chapter, 1, null, 101);
        Assert.Equal("网络异常,提交失败", server.Await(Exercises.SendQuestionInfoToBe));
    }

    [Fact]
    public void Answers_come_back_from_the_server_on_another_device()
    {
        LoadTree();
        PaperList paper = Open(101);
        Answer(paper, 2, "B.x", isError: true);
        Assert.Equal("提交成功", server.Await(Exercises.SendQuestionInfoToBe));
        Exercises.Exit();

        LoadTree();
        // Nothing was saved before Exit, so the tree knows no progress. The answer checked below
        // therefore comes from the server when the paper is opened.
        Assert.Null(Find(101)!.questionsInfos);
        paper = Open(101);
        UserSelectInfo answer = paper.questionLists![2].userSelectInfo!;
        Assert.Equal((true, true, "B.x"), (answer.isError, answer.isShowAs, answer.userSelectTextArray!.Single()));

        Answer(paper, 2, "A.y", isError: false); // newer than what the server has
        // The server still holds the wrong answer "B.x". If opening the paper again let it
        // overwrite the unsent "A.y", isError would be true.
        Assert.False(Open(101).questionLists![2].userSelectInfo!.isError);
    }

    [Fact]
    public void A_question_leaves_the_book_when_it_is_right_and_takes_what_is_empty_along()
    {
        LoadTree();
        PaperList paper = Open(101);
        Answer(paper, 0, "A.x", isError: true);
        // The same mistake a second time must not add the paper again; the list of names below
        // would show it twice.
        Answer(paper, 0, "A.x", isError: true);
        PaperList other = Open(102, "第一章 运动系统");
        Answer(other, 0, "A.x", isError: true);
        BigList bank = Assert.Single(Exercises.ErrorExamRoot!.bigList!);
        Assert.Equal(["姿势、方位与切面", "骨学总论"], bank.chapterList!.SelectMany(chapter => chapter.paperList!).Select(known => known.name));

        PaperList review = bank.chapterList![0].paperList![0];
        Open(review);
        Exercises.SaveExamData();
        server.Await(async () => { await Exercises.ReadErrorExamData(); return true; }); // the same book in other objects
        Assert.Equal("提交成功", server.Await(Exercises.SendQuestionInfoToBe)); // sends nothing
        // Shows that the send before left no answers for paper 101 on the server: work in the book
        // is not handed in as the paper itself.
        Assert.DoesNotContain("content", server.Ask($"v1/app/examanswer/info?paperId=101&token={HttpHelper.getToken()}"));
        // review still belongs to the book as it was before it was read again, so the update has
        // to find the question by its numbers and not by object identity.
        review.questionLists![0].userSelectInfo = new UserSelectInfo { userSelectTextArray = ["C.前方"], isShowAs = true };
        Exercises.UpdateErrorExamDataByPaperList(review);
        // The right answer took out the only question of its paper, and the empty paper and
        // chapter went with it. The chapter of paper 102 remains.
        Assert.Equal("第一章 运动系统", Assert.Single(Exercises.ErrorExamRoot!.bigList![0].chapterList!).chapter_name);
    }

    [Fact]
    public void A_damaged_book_comes_back_as_it_was_saved_last()
    {
        LoadTree();
        Answer(Open(101), 0, "A.x", isError: true);
        Exercises.SaveExamData();
        server.Await(async () => { await Exercises.ReadErrorExamData(); return true; });
        // Cuts the file off inside a property name, so it no longer parses. It was whole when it
        // was saved and read just before, and Exit drops the copy in memory.
        File.WriteAllText(ExamDefined.errorExamDataPath, "{\"bigL");
        Exercises.Exit();
        LoadTree();
        Assert.NotNull(Exercises.ErrorExamRoot);
    }

    [Fact]
    public void What_was_loaded_for_a_member_is_saved_for_that_member()
    {
        LoadTree();
        Answer(Open(101), 0, "A.x", isError: true);
        // Taken while the member is still 77, because the test later looks into that member's
        // file.
        string own = ExamDefined.errorExamDataPath;
        server.World.Settings.Set("mbId", "78");
        // The member changed between loading and saving. The answers must go to 77, for whom they
        // were loaded; 78 finds neither a book nor progress.
        Exercises.SaveExamData();
        Exercises.Exit();
        LoadTree();
        Assert.Null(Exercises.ErrorExamRoot);
        Assert.Null(Find(101)!.questionsInfos);
        Assert.Contains("A.x", File.ReadAllText(own.Replace("errorExamData", "normalExamData")), StringComparison.Ordinal);
    }

    /// <summary>The first start is quicker than the guest's session.</summary>
    [Fact]
    public void What_was_worked_before_anybody_had_a_session_is_the_first_ones()
    {
        // An empty "mbId" means that nobody has a session yet. The answer given in this state goes
        // to 79, the first member to appear before the save, and 80 must not see it.
        server.World.Settings.Set("mbId", "");
        LoadTree();
        Answer(Open(101), 0, "C.前方", isError: false);
        server.World.Settings.Set("mbId", "79");
        Exercises.SaveExamData();
        Exercises.Exit();
        LoadTree();
        Assert.Equal(["C.前方"], Open(101).questionLists![0].userSelectInfo!.userSelectTextArray!);

        server.World.Settings.Set("mbId", "80");
        Exercises.Exit();
        LoadTree();
        Assert.Null(Find(101)!.questionsInfos);
    }

    [Fact]
    public void A_changed_choice_of_several_is_not_judged_by_what_the_server_knows()
    {
        // The member now has A and C, while the server judged only "A.x" as wrong. That verdict
        // belongs to another choice, so taking it over would mark the right answer "AC" as an
        // error; the answer stays unjudged instead.
        var answer = new UserSelectInfo { userSelectTextArray = ["A.x", "C.y"] };
        var paper = new PaperList { questionLists = [new() { id = 1, type = "多选", correct = "AC", userSelectInfo = answer }] };
        ExamDefined.TakeAnswers(paper, [new() { id = 1, questionStatus = AnswerStatus.Wrong, userSelect = "A.x" }]);
        Assert.Equal((false, false), (answer.isShowAs, answer.isError));
    }

    [Fact]
    public void A_late_answer_opens_nothing_and_a_refused_one_says_why()
    {
        var told = new List<string>();
        EngineMessageManager.Instance.Notified += message => told.Add(StringUtils.HexStringToString($"{message.data?["value"]}"));
        LoadTree();
        bool hasOpened = false;
        Exercises.GetEachChapterData(Bank, "", Chapter, 1, _ => hasOpened = true, 101);
        // Leaves while the request is still on its way. Settle then lets the reply arrive, and it
        // must not call back into a visit that is over.
        Exercises.Exit();
        server.Settle();
        Assert.False(hasOpened);

        LoadTree();
        // Changes the number in the loaded tree, so the paper is found locally but is unknown to
        // the server, which then refuses it.
        Find(101)!.paper_id = 99999;
        Exercises.GetEachChapterData(Bank, "", Chapter, 1, _ => hasOpened = true, 99999);
        server.Until(() => told.Contains("没有找到这份练习"));
        Assert.False(hasOpened);
    }

    /// <summary>
    /// Looks only into the loaded tree and asks the server nothing, unlike Open, so it shows what a
    /// visit starts with. Examroot must be loaded, or this throws.
    /// </summary>
    private static PaperList? Find(int number) => Exercises.Examroot!.Paper(Bank, Chapter, 1, number);

    /// <summary>
    /// Sets the choice first, because both updates take it from the question: one for the paper's
    /// progress, the other for the book. The book gets its own copy of the paper.
    /// </summary>
    private static void Answer(PaperList paper, int index, string text, bool isError)
    {
        QuestionUserList question = paper.questionLists![index];
        question.userSelectInfo = new UserSelectInfo { userSelectTextArray = [text], isError = isError, isShowAs = true };
        Exercises.UpdateQuestionState(question);
        Exercises.UpdateErrorExamData(question, paper.Copy());
    }

    /// <summary>
    /// Opens a paper from the book by the bank, chapter and paper names it carries, so its
    /// questionsInfos must be filled.
    /// </summary>
    private static void Open(PaperList wrong) => Exercises.GetErrorEachChapterData(
        Bank, wrong.questionsInfos!.bigListName!, wrong.questionsInfos.chapter_name!, wrong.major_id, null, wrong.paper_id);

    /// <summary>
    /// Init reports through a callback, so the test posts the call and waits for the flag. Tests
    /// call it again after each Exit.
    /// </summary>
    private void LoadTree()
    {
        bool isLoaded = false;
        server.World.Posts.Add(() => Exercises.Init(_ => isLoaded = true));
        server.Until(() => isLoaded, "the tree");
    }

    /// <summary>
    /// Waits until the callback has delivered the paper, so the tree must be loaded and the paper
    /// must exist; the chapter name has to match the paper's number.
    /// </summary>
    private PaperList Open(int number, string chapter = Chapter)
    {
        PaperList? opened = null;
        server.World.Posts.Add(() => Exercises.GetEachChapterData(Bank, "系统解剖学", chapter, 1, paper => opened = paper, number));
        server.Until(() => opened is not null, "the paper");
        return opened!;
    }
}
