using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What has changed in a template since the page last showed it.</summary>
[Flags]
public enum EnumJopTemplateDirty : uint
{
    None = 0,
    TemplateName = 1,
    QuestionList = 2,
    All = uint.MaxValue,
}

/// <summary>Shows those parts anew that have changed.</summary>
public interface IViewUpdate
{
    void ViewUpdate(EnumJopTemplateDirty dirty);
}

/// <summary>
/// The editing of one template, with its page. <see cref="Task"/> ends once the page has gone: with true when the
/// template was saved. A new task ends the one before.
/// </summary>
public abstract class JobTemplateTask : IDisposable
{
    private sealed class Live
    {
        public JobTemplateTask? Task { get; set; }
    }

    private readonly JobTemplateFguiScene scene;
    private string _templateName = "";
    private EnumJopTemplateDirty _dirtyUpdate = EnumJopTemplateDirty.All;
    private bool _needSave;

    protected JobTemplateTask()
    {
        Current = this;
        scene = new JobTemplateFguiScene();
        Task = scene.Pick();
    }

    public static JobTemplateTask? Current
    {
        get => World.Current.Single<Live>().Task;
        private set => World.Current.Single<Live>().Task = value;
    }

    public Task<bool> Task { get; }

    /// <summary>The page that shows the template.</summary>
    public IViewUpdate? View { get; set; }

    public string TemplateName => _templateName;

    public int QuestionCount => Root.Children.Sum(static group => group.ChildCount);

    public IEnumerable<QuestionNode> QuestLabelData => Root.Children;

    public IEnumerable<QuestionNode> QuestListData => Root.Flatten;

    public bool NeedSave => _needSave;

    /// <summary>Questions can be added; an edited template has to come first.</summary>
    public virtual bool IsReady => true;

    protected QuestionNode Root { get; set; } = new();

    public void Dispose()
    {
        scene.Leave();
        if (Current == this)
        {
            Current = null;
        }
    }

    public void UpdateView()
    {
        if (View is { } view && _dirtyUpdate != EnumJopTemplateDirty.None)
        {
            EnumJopTemplateDirty dirty = _dirtyUpdate;
            _dirtyUpdate = EnumJopTemplateDirty.None;
            view.ViewUpdate(dirty);
        }
    }

    public void SetDirty(EnumJopTemplateDirty dirty) => _dirtyUpdate |= dirty;

    /// <summary>A tap on a row: a group folds, a question is ticked where that is allowed.</summary>
    public void ClickItem(QuestionNode node, bool canSelect)
    {
        if (node.Layout == 0)
        {
            node.Fold = !node.Fold;
        }
        else if (canSelect)
        {
            node.Selected = !node.Selected;
        }

        SetDirty(EnumJopTemplateDirty.QuestionList);
    }

    public void Select(QuestionNode node)
    {
        node.Selected = !node.Selected;
        SetDirty(EnumJopTemplateDirty.QuestionList);
    }

    /// <summary>Ticks that nobody sees any more mustn't delete anything later.</summary>
    public void ChooseNone()
    {
        foreach (QuestionNode node in Root.DeepChildren)
        {
            node.Selected = false;
        }

        SetDirty(EnumJopTemplateDirty.QuestionList);
    }

    public void MoveToTop(QuestionNode node)
    {
        node.MoveToTop();
        Changed();
    }

    /// <summary>Takes out all chosen questions, also those in folded groups; tells how many.</summary>
    public int RemoveSelected()
    {
        QuestionNode[] chosen = [.. Root.DeepChildren.Where(static node => node.Layout == 1 && node.Selected)];
        Array.ForEach(chosen, static node => node.Remove());
        Array.ForEach([.. Root.Children.Where(static group => group.ChildCount == 0)], static group => group.Remove());
        if (chosen.Length > 0)
        {
            Changed();
        }

        return chosen.Length;
    }

    /// <summary>Adds a question to the group of that name, unless it is there already.</summary>
    public void Add(string nodeName, JsonObject addData)
    {
        QuestionNode group = Root.Children.FirstOrDefault(known => known.Name == nodeName) ?? Root.AddChild(nodeName, null, false);
        if (!group.Children.Any(known => known.Data.TextOf("questionId") == addData.TextOf("questionId")))
        {
            group.AddChild(addData.TextOf("title"), addData, false);
        }

        Changed();
    }

    public void SetTemplateName(string name)
    {
        if (name != _templateName)
        {
            _templateName = name;
            _needSave = true;
        }
    }

    public bool CanSave(out string error)
    {
        error = _templateName.Trim().Length == 0 ? "请输入作业模版名称" : QuestionCount == 0 ? "请先选择题目" : "";
        return error.Length == 0;
    }

    public void Save()
    {
        if (!_needSave)
        {
            Exit();
            return;
        }

        JsonObject body = Body();
        FormWait.Send(
            SavePath,
            (done, failed) => HttpTool.HttpPostWithHeaderToken(SavePath, done, failed, body.ToJsonString()),
            _ => scene.Finish(true),
            SessionEnd.Tell);
    }

    /// <summary>Leaves without saving.</summary>
    public void Exit() => scene.Finish(false);

    protected abstract string SavePath { get; }

    protected virtual JsonObject Body()
    {
        var questions = new JsonArray();
        foreach (QuestionNode node in Root.DeepChildren.Where(static node => node.Data.TextOf("questionId").Length > 0))
        {
            JsonNode question = node.Data!.DeepClone();
            question["sort"] = questions.Count + 1;
            questions.Add(question);
        }

        return new JsonObject { ["templateName"] = _templateName, ["question"] = questions.ToJsonString() };
    }

    protected void ShowName(string name)
    {
        _templateName = name;
        SetDirty(EnumJopTemplateDirty.TemplateName);
    }

    private void Changed()
    {
        _needSave = true;
        SetDirty(EnumJopTemplateDirty.QuestionList);
    }
}

public sealed class CreateJobTemplateTask : JobTemplateTask
{
    protected override string SavePath => NewNetInterface.Tarvonic.jobCreateTemplate;
}
