/*
 * Drives the exercise pages as a member would, with taps and the back key, and the model page with
 * scene messages. The pages work on the paper held by the shared ExamDefined instance, so the
 * tests change or place questions there and afterwards read the answers from the same objects.
 * Make carries out each step, and Until waits for the next scene and lets it run some frames
 * before the test touches it.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

public sealed class ExamPageTests : IDisposable
{
    private readonly RunningServer server = new(withPages: true);

    public ExamPageTests()
    {
        string token = Json.Read(server.Ask(
            "v7/app/member/register", """{"mbTell":"13820465678","tellAndEmail":"13820465678","smsCode":"123456","code":"123456","mbPassword":"abc12345","password":"abc12345"}""")).TextOf("token");
        server.World.Settings.Set("token", token);
    }

    private static SceneManagement Stack => SceneManagement.instance;

    private static ExamDefined Exercises => ExamDefined.GetInstance();

    /// <summary>
    /// Looked up anew at each use, so after a change of scene it gives the new scene's page. A page
    /// kept in a variable would be the old one.
    /// </summary>
    private static UiComponent Page => Stack.getCurrentScene()!.UiManager.UIPageRoot!.Children.OfType<UiComponent>().First();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_choice_replaces_the_one_before_and_a_paper_that_cannot_be_handed_in_can_be_left()
    {
        Make(server, () => { EngineMessageManager.Instance.changeSubmodel("EXAM2D001", AddScentType.Overlay, PPTRkeyMode.CopyPTT); return true; });
        // The scene can be running before its chapters have arrived, so the test waits for the
        // tree as well.
        server.Until(() => Stack.getCurrentScene() is ExamScene scene && scene.isRuning() && Exercises.Examroot is not null, "the chapters");
        server.World.Frame.RunMany(30);
        Tap(server, Parts(Page).First(part => part.Text == "姿势、方位与切面"));
        Until<ExamOptionScene>();

        // Gives the first question a known key, so that the third option, C, is right whatever the
        // paper says.
        QuestionUserList question = Exercises.CurrentPaperList!.questionLists![0];
        (question.type, question.correct) = ("", "C");
        // The page has already drawn the question, so it is told to build its list again from the
        // changed one.
        Make(server, () => { Stack.getCurrentScene()!.SendMessageInScene(FunctionID.ExamOption, FunctionID.ExamOption, SceneMessageCMD.InitQuestionUIList, Exercises.CurrentPaperList, false); return true; });
        var options = (UiList)Parts(Page).First(part => part.Name == "optionList");
        // Taps A and then C. Only C may remain: a single choice replaces the one before instead of
        // adding to it.
        Tap(server, options.GetChildAt(0));
        Tap(server, options.GetChildAt(2));
        Assert.StartsWith("C.", Assert.Single(question.userSelectInfo!.userSelectTextArray!), StringComparison.Ordinal);
        Assert.False(question.userSelectInfo.isError);

        Tap(server, Parts(Page).First(part => part.Name == "confirm"));
        server.Until(
            () => File.Exists(ExamDefined.normalExamDataPath) && File.ReadAllText(ExamDefined.normalExamDataPath).Contains("\"isShowAs\":true"),
            "the answer on the disk, should the program be killed");

        // Without the server the paper cannot be handed in, which is the case the rest of the test
        // is about.
        server.SwitchOff();
        var told = new List<string>();
        // Values travel as hexadecimal text, so the expected failure is converted the same way
        // before it is compared.
        EngineMessageManager.Instance.Notified += notice => told.Add($"{notice.data?["value"]}");
        Make(server, Stack.PhysicalBack);
        server.World.Frame.RunMany(30);
        Tap(server, Page, "leaving", "ok");
        server.Until(() => told.Contains(Kelto_DirFiles.ToSixteen("网络异常,提交失败")!), "the failure");
        server.World.Frame.RunMany(30);
        // The failed attempt keeps the member on the paper. Only the second press of the back key
        // leaves, this time without the dialog.
        Assert.IsType<ExamOptionScene>(Stack.getCurrentScene());
        Make(server, Stack.PhysicalBack);
        Until<ExamScene>();
        // The one confirmed answer still counts as progress although it never reached the server.
        Assert.Equal(1, Exercises.Examroot!.Paper("EXAM2D001", "绪论", 1, 101)!.questionsInfos!.surplusProgress);
    }

    [Fact]
    public void Only_a_checked_pick_counts_and_a_hint_ends_with_its_page()
    {
        Make(server, () => { TwoParts.Install(); return true; });
        QuestionUserList question = new() { id = 1, correct = "Test1", title = "a" };
        Make(server, () =>
        {
            // Places a paper of two questions directly, without tree or server. The scene takes it
            // from CurrentPaperList, so it must be set before the scene opens.
            Exercises.CurrentPaperList = new PaperList { questionLists = [question, new() { id = 2, correct = "Test2" }], questionsInfos = new QuestionsInfo() };
            SceneManagement.Open(new ModelExamScene("JCMXST001M", PPTRkeyMode.CopyPTT, ExamOptionMode.Normal), AddScentType.Overlay);
            return true;
        });
        Until<ModelExamScene>();
        // Picking a part only marks it, so no answer exists yet. After the cancel there is nothing
        // to check either, so the wrong pick "Test2" reaches neither the question nor the book.
        Tell(SceneMessageCMD.SimpleSelectModelRMUpdate, "Test2");
        Assert.Null(question.userSelectInfo);
        Tell(SceneMessageCMD.CancelSelect, null);
        Tell(SceneMessageCMD.CheckCorrentAnswer, null);
        Assert.Null(question.userSelectInfo);
        Assert.Null(Exercises.ErrorExamRoot);
        Tell(SceneMessageCMD.SimpleSelectModelRMUpdate, "Test1");
        Tell(SceneMessageCMD.CheckCorrentAnswer, null);
        Assert.Equal((false, true), (question.userSelectInfo!.isError, question.userSelectInfo.isShowAs));

        // Starts a hint that is still running when the page is left.
        Tell(SceneMessageCMD.InteractivePrompts, "Test1");
        // Copied into an array because the log goes on growing; comparing the log with itself
        // would never show a new error.
        string[] before = [.. server.World.Log.Errors];
        Leave(server);
        server.World.Frame.RunMany(150); // longer than the hint
        Assert.IsNotType<ModelExamScene>(Stack.getCurrentScene());
        Assert.Equal(before, server.World.Log.Errors);
    }

    /// <summary>
    /// Sends the message to the current scene as if it came from the model view, so the scene meant
    /// must be on top.
    /// </summary>
    private void Tell(SceneMessageCMD message, object? para) => Make(server, () =>
    {
        Stack.getCurrentScene()!.SendMessageInScene(FunctionID.ModelView_Anatomy, FunctionID.AcuExamOperation, message, para, false);
        return true;
    });

    private void Until<T>()
        where T : BaseKeltoScene
    {
        // A scene can be current before it is running, so both are asked for; the type's name
        // tells in a failed wait which page was missing.
        server.Until(() => Stack.getCurrentScene() is T scene && scene.isRuning(), typeof(T).Name);
        server.World.Frame.RunMany(30);
    }
}
