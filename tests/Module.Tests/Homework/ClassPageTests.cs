using System.Text.Json.Nodes;
using Kelto.Module.ClassModule;
using Kelto.Module.QuestionPicker;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>The pages of teachers, with a server that is slow or refuses.</summary>
public sealed class ClassPageTests : IDisposable
{
    private const string Teacher = "13900000001";
    private const string Student = "13900000104";
    private readonly RunningServer server = new(withPages: true);

    public ClassPageTests() => Login(Teacher);

    private static MyClassDefined Service => MyClassDefined.Instance;

    private static string Toast => TipDialog.Instance!.TipToastStr;

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task A_template_keeps_every_question_and_is_saved_once()
    {
        CreateJobTemplateTask task = Make(server, () => new CreateJobTemplateTask());
        Page<JobTemplateFgui>(server);
        Do(() => Array.ForEach([1, 2, 1], id => task.Add("文字题库", new JsonObject { ["questionId"] = id, ["title"] = "同名" })));
        Assert.Equal(2, task.QuestionCount);

        Do(() => task.Select(task.QuestListData.ElementAt(1)));
        Do(() => task.ClickItem(task.QuestListData.First(), canSelect: false)); // folds the group
        Assert.Equal((1, 0), (Make(server, task.RemoveSelected), Make(server, task.RemoveSelected)));

        Do(() => task.SetTemplateName("一题"));
        server.Ask("trial/fault?path=createJobTemplate&kind=delay&ms=600");
        Do(task.Save);
        Do(task.Save);
        server.Until(() => task.Task.IsCompleted, "the saved template");
        Assert.True(await task.Task);
        Assert.Equal(1, Requests(server, "createJobTemplate"));
    }

    [Fact]
    public void A_teacher_whose_classes_have_not_come_yet_makes_a_template_and_forgotten_ticks_delete_nothing()
    {
        Do(WorkLibScene.Build);
        Tap(server, Page<WorkLibFgui>(server), "_new");
        Kelto.Module.QuestionLayout page = Below<Kelto.Module.QuestionLayout>(Page<JobTemplateFgui>(server));
        JobTemplateTask task = JobTemplateTask.Current!;
        Do(() => task.Add("文字题库", new JsonObject { ["questionId"] = 1, ["title"] = "一" }));
        Do(() => page.GetController("_operationSwitch")!.SelectedIndex = 1);
        Do(() => task.Select(task.QuestListData.Last()));
        Do(() => page.GetController("_operationSwitch")!.SelectedIndex = 0);
        Assert.Equal(0, Make(server, task.RemoveSelected));
    }

    [Theory]
    [InlineData("500")]
    [InlineData("norows")]
    public void A_template_that_did_not_load_can_be_asked_for_again_before_questions_are_added(string fault)
    {
        server.Ask("trial/fault?path=joblibrary/info&kind=" + fault);
        EditorJobTemplateTask task = Make(server, () => new EditorJobTemplateTask(new JsonObject { ["id"] = 1, ["templateName"] = "上肢肌" }));
        JobTemplateFgui page = Page<JobTemplateFgui>(server);
        FailedNotice failure = Below<FailedNotice>(page);
        server.Until(() => failure.IsVisible, "the notice");
        Assert.False(Below<QuestionPart>(page).GetChild("_btnAddQuestion")!.IsSeen);

        Tap(server, failure, "button");
        server.Until(() => task.QuestionCount == 10, "the questions");
    }

    [Fact]
    public void A_work_is_published_once_and_with_a_time_that_lies_ahead()
    {
        Do(() => PublishJobFguiScene.CreateWithClass(new JsonObject { ["id"] = 1, ["className"] = "一班" }));
        Page<PublishJobFgui>(server);
        PublishJobFguiFunction model = ((PublishJobFguiScene)SceneManagement.instance.getCurrentScene()!)._fguiFunction;
        Do(() => model.SetJobTtemplate(new JsonObject { ["id"] = 1, ["templateName"] = "上肢肌" }));
        Do(() => model.JobName = "第一周");
        Do(model.Publish);
        Assert.Equal("请选择截止时间", Toast);
        Do(() => model.SetEndTime(DateTime.Now));
        Assert.Equal(("截止时间要晚于现在", ""), (Toast, model.EndTime));

        Do(() => model.SetEndTime(DateTime.Now.AddDays(1)));
        server.Ask("trial/fault?path=publishJob&kind=delay&ms=600");
        Do(model.Publish);
        Do(model.Publish);
        server.Until(() => SceneManagement.instance.getCurrentScene() is PopWindowScene, "the note");
        Do(model.Publish);
        Assert.Equal(1, Requests(server, "publishJob"));
    }

    [Fact]
    public void The_end_of_a_work_is_chosen_from_the_one_that_stands_there()
    {
        Do(() => PublishJobFguiScene.CreateWithClass(new JsonObject { ["id"] = 1, ["className"] = "一班" }));
        PublishJobFgui page = Page<PublishJobFgui>(server);
        PublishJobFguiFunction model = ((PublishJobFguiScene)SceneManagement.instance.getCurrentScene()!)._fguiFunction;
        DateTime end = DateTime.Today.AddDays(30).AddHours(21.5);
        Do(() => model.SetEndTime(end));
        Tap(server, page, "_timeCell");
        server.Until(() => SceneManagement.instance.getCurrentScene() is TimePickerScene picker && picker.isRuning(), "the picker");
        server.World.Frame.RunMany(30);
        UiComponent picking = SceneManagement.instance.getCurrentScene()!.UiManager.UniversalUIComponentList[0].agent!.TargetPanel;
        Do(() => model.SetEndTime(end.AddDays(1)));
        Tap(server, picking, "_confirm");
        server.Until(() => SceneManagement.instance.getCurrentScene() is PublishJobFguiScene, "the page below");
        server.World.Frame.RunMany(5);
        Assert.Equal(end, model.ChosenEnd);
        Assert.Equal(model.EndTime, Below<EndTime>(page).GetChild("text")!.Text);
    }

    [Theory]
    [InlineData("true", true)]
    [InlineData("\"True\"", true)]
    [InlineData("1", true)]
    [InlineData("0", false)]
    [InlineData("\"0\"", false)]
    [InlineData("false", false)]
    [InlineData("null", false)]
    public void A_work_stands_under_one_of_two_tabs_however_the_server_marks_it(string mark, bool isDone)
    {
        JsonNode? work = JsonNode.Parse($"{{\"isCompleted\":{mark}}}");
        Assert.Equal((isDone, !isDone), (MyClassDefined.IsIn(work, "1"), MyClassDefined.IsIn(work, "2")));
    }

    [Fact]
    public void The_next_user_sees_nothing_of_the_last_one()
    {
        Load(done => Service.GetClassList(done));
        Assert.NotEmpty(Service.CreateClasses);
        server.Ask("trial/fault?path=classList&kind=delay&ms=900");
        Do(() => Service.GetClassList(() => Assert.Fail("an answer to somebody else")));
        Login(Student);
        server.Settle();
        Assert.Empty(Service.CreateClasses);
    }

    [Fact]
    public void A_late_answer_does_not_bring_back_the_class_before()
    {
        server.Ask("trial/fault?path=classinfo/classInfo&kind=delay&ms=900");
        Do(() => Service.GetClassInfo("1", () => Assert.Fail("a class that was left")));
        Load(done => Service.GetClassInfo("2", done));
        server.Settle();
        Assert.Equal("2", Service.ClassInfo.TextOf("id"));
    }

    [Fact]
    public void A_late_answer_does_not_bring_back_a_member_who_has_gone()
    {
        Load(done => Service.GetClassInfo("1", done));
        string gone = Service.memberList[0].TextOf("id");
        server.Ask("trial/fault?path=classinfo/classInfo&kind=late&ms=1500");
        int before = Requests(server, "classinfo/classInfo");
        bool hasCome = false;
        Do(() => Service.GetClassInfo("1", () => hasCome = true));
        server.Until(() => Requests(server, "classinfo/classInfo") > before, "the question");
        Load(done => Service.DeleteClassMember("1", [gone], done));
        Load(done => Service.GetClassInfo("1", done));
        server.Until(() => hasCome, "the late answer");
        Assert.DoesNotContain(Service.memberList, member => member.TextOf("id") == gone);
    }

    [Fact]
    public async Task A_member_stays_chosen_and_a_student_when_the_list_changes()
    {
        Load(done => Service.GetClassInfo("1", done));
        Task<string[]?> pick = Make(server, () => ClassMemberEditScene.BuildAsync("班级人数", 1));
        ClassMemberEditFgui page = Page<ClassMemberEditFgui>(server);
        JsonObject[] members = [.. Service.memberList.OfType<JsonObject>()];
        Tap(server, ((UiList)page.GetChild("_list")!).GetChildAt(2));
        Load(done => Service.DeleteClassMember("1", [members[0].TextOf("id")], done));
        Load(done => Service.GetClassInfo("1", done));
        Do(() => ((ClassMemberEditFunction)page.DataB!).Refresh!());
        Tap(server, page, "_chooseConfirm");
        server.Until(() => pick.IsCompleted, "the choice");
        Assert.Equal([members[2].TextOf("id")], (await pick)!);

        Do(() => ChangeMemberInfoScene.Build(members[2]));
        server.Until(() => SceneManagement.instance.getCurrentScene() is ChangeMemberInfoScene scene && scene.isRuning(), "the form");
        server.World.Frame.RunMany(30);
        Tap(server, (UiComponent)SceneManagement.instance.getCurrentScene()!.UiManager.UIPageRoot!.Children[0], "_chooseConfirm");
        server.Until(() => Toast == "修改成功", "the change");
        Load(done => Service.GetClassInfo("1", done));
        Assert.Equal("2", Service.memberList.First(member => member.TextOf("id") == members[2].TextOf("id")).TextOf("identityType"));
    }

    /// <summary>At a shared computer the next one's classes would seem to be gone.</summary>
    [Fact]
    public void Each_member_chooses_which_classes_show()
    {
        Service.identity = 1;
        Login("13900000002");
        Load(done => Service.GetClassList(done));
        Assert.Equal(Service.CreateClasses.Count == 0 && Service.JoinClasses.Count > 0 ? 1 : 0, Service.identity);
        Service.identity = 0;
        Login(Teacher);
        Assert.Equal(1, Service.identity);
    }

    [Fact]
    public void Questions_that_did_not_come_can_be_asked_for_again()
    {
        server.Ask("trial/fault?path=getJobQuestionList&kind=500&times=20");
        Do(() => _ = QuestionPickerFguiScene.Goto());
        QuestionPickerFgui page = Page<QuestionPickerFgui>(server);
        server.Settle();
        FailedNotice failure = Below<FailedNotice>(Below<Kelto.Module.QuestionPicker.QuestionLayout>(page));
        Assert.True(failure.IsVisible);

        server.Ask("trial/reset");
        Login(Teacher);
        Tap(server, failure, "button");
        server.Until(() => !failure.IsVisible && Parts(page).OfType<itemNode>().Any(), "the questions");
    }

    private void Do(Action action) => Make(server, () =>
    {
        action();
        return true;
    });

    private void Load(Action<Action> ask)
    {
        bool isDone = false;
        Do(() => ask(() => isDone = true));
        server.Until(() => isDone, "the answer");
    }

    private void Login(string number) => Load(done => LoginSystem.Instance.LoginByVerificationCode(number, "123456", done));
}
