/*
 * Builds the page that edits the current JobTemplateTask: its name, question count and questions.
 * Input goes to the task, which gathers dirty flags; OnUpdate lets the task call ViewUpdate with
 * them, and QuestionPart redraws what they name. The task must be Current before the page is
 * built, because the page picks it up at construction. Leaving goes through Leave, which asks
 * first while changes are unsaved.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Module.QuestionPicker;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

public sealed class JobTemplateFguiScene() : PickScene<bool>("JobTemplate")
{
    protected override BaseSceneFunction MakePage() => new JobTemplateFguiFunction(this);
}

public sealed class JobTemplateFguiFunction(BaseKeltoScene scene) : PageFunction(scene, "JobTemplate", "main")
{
    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        // The condition reads Current when it is run, so it sees edits made after the page opened.
        Scene.AskBeforeLeaving("unsaved", static () => JobTemplateTask.Current is { NeedSave: true }, JobTemplateFgui.Leave);
    }
}

/// <summary>The page on which a template is edited.</summary>
[CustomGComponent("JobTemplate", "main")]
public sealed class JobTemplateFgui : CustomGComponent, IViewUpdate
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiComponent _navigation = null!;

    [BindingPath]
    private readonly QuestionPart _content = null!;

    /// <summary>
    /// Set when a task opened the page, since the task's constructor makes itself Current before it
    /// creates the scene. Otherwise null, and the page does nothing with it.
    /// </summary>
    private readonly JobTemplateTask? task = JobTemplateTask.Current;

    /// <summary>Asks first when something would be lost.</summary>
    public static void Leave()
    {
        if (JobTemplateTask.Current is { NeedSave: true } changed)
        {
            // Exit is handed over, not called, so the page stays until the window runs it. The
            // task then ends with false.
            PopWindowTest.ShowTitleContentAndChooseBtnWindow(changed.Exit);
        }
        else
        {
            JobTemplateTask.Current?.Exit();
        }
    }

    public void ViewUpdate(EnumJopTemplateDirty dirty) => _content.ViewUpdate(dirty);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _navigation.On("back", static () => SceneManagement.instance.getCurrentScene()?.AskToLeave(Leave));
        _navigation.On("save", Save);
        // A task starts with all dirty flags set, so its first UpdateView after this draws the
        // whole page.
        task?.View = this;
        // Only an existing template has to be fetched. Until Take runs, IsReady is false and
        // QuestionPart shows its loading state.
        if (task is EditorJobTemplateTask edited)
        {
            new ServerContent(this, edited.Ask, answer =>
            {
                edited.Take(answer);
                // True even without questions: an empty template still has to be shown for
                // editing.
                return true;
            }).Load();
        }
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Does nothing while no flag is set, so several edits between two updates cost one redraw.
        task?.UpdateView();
    }

    private void Save()
    {
        // Without a task the comparison is null == false, which is false, so no message appears
        // and the call below is skipped too.
        if (task?.CanSave(out string error) == false)
        {
            HttpTool.ToastMsg(error);
            return;
        }

        // An unchanged template isn't sent; Save then just ends the page with false.
        task?.Save();
    }
}

/// <summary>The name, the number of questions, and the questions.</summary>
[CustomGComponent("JobTemplate", "questionPart")]
public sealed class QuestionPart : CustomGComponent, IViewUpdate
{
    private const int StillLoading = 2; // neither questions nor a way to add some

    [BindingPath]
    private readonly input_name _inputName = null!;

    [BindingPath]
    private readonly UiController _controller = null!;

    [BindingPath]
    private readonly UiText _questionNum = null!;

    [BindingPath]
    private readonly UiButton _btnAddQuestion = null!;

    [BindingPath]
    private readonly QuestionLayout _loaderQuestionList = null!;

    /// <summary>Has the user choose questions and adds them to the template that is open.</summary>
    public static async Task Choose()
    {
        // Held from before the picker opens, so the questions reach this template even if Current
        // changes during the wait.
        if (JobTemplateTask.Current is not { } task)
        {
            return;
        }

        if (await QuestionPickerFguiScene.Goto() is not { } picked)
        {
            kelto_log.kelto_write_log("取消题目选择操作");
            return;
        }

        foreach (JsonObject question in picked)
        {
            // The libType names the group, and Add skips a questionId that the group already has.
            // The values are cloned because the picked question still owns them.
            task.Add(question.TextOf("libType"), new JsonObject
            {
                ["questionId"] = question["id"]?.DeepClone(),
                ["appId"] = question["appId"]?.DeepClone(),
                ["type"] = question["type"]?.DeepClone(),
                ["title"] = question["title"]?.DeepClone(),
            });
        }
    }

    public void ViewUpdate(EnumJopTemplateDirty dirty)
    {
        JobTemplateTask task = JobTemplateTask.Current!;
        if (dirty.HasFlag(EnumJopTemplateDirty.TemplateName))
        {
            // Should this raise onChanged, SetTemplateName finds the same name and returns, so
            // showing a loaded name doesn't count as an edit.
            _inputName.text = task.TemplateName;
        }

        if (dirty.HasFlag(EnumJopTemplateDirty.QuestionList))
        {
            // Loading is tested first, because the count is 0 then as well. Otherwise 1 means
            // there are questions and 0 means none.
            _controller.SelectedIndex = !task.IsReady ? StillLoading : task.QuestionCount != 0 ? 1 : 0;
            _questionNum.Text = $"总计{task.QuestionCount}道";
        }

        _loaderQuestionList.ViewUpdate(dirty);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        // SetTemplateName raises no dirty flag, so the field isn't rewritten while somebody types.
        _inputName.onChanged.Add(() => JobTemplateTask.Current?.SetTemplateName(_inputName.text));
        _btnAddQuestion.OnClick.Set(() => Guard.Follow(this, Choose()));
    }
}

[CustomGComponent("JobTemplate", "input_name")]
public sealed class input_name : GInput;
