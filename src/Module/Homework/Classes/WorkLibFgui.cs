/*
 * Lists the homework templates and lets the teacher open, publish, create or delete them. Binding
 * sets up the handlers and a ServerContent, whose load runs through Ask into templateData and then
 * ShowTemplates. The same load serves the two filter buttons and, through RefreshWorkList, the
 * page function when the scene comes back to the front. currentTempType and the _choose controller
 * together hold the mode, release or choosing, and SetChoosing changes both. In choosing mode a
 * tap ticks a row; otherwise it opens the template.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

[CustomGComponent(ClassPageFunction.Package, "WorkLib")]
public sealed class WorkLibFgui : ClassPage<WorkLibFunction>
{
    [BindingPath]
    private readonly UiController _choose = null!;

    [BindingPath]
    private readonly UiController _noClass = null!;

    [BindingPath]
    private readonly UiButton _delete = null!;

    [BindingPath]
    private readonly UiButton _cancelDelete = null!;

    [BindingPath]
    private readonly UiButton _deleteConfirm = null!;

    [BindingPath]
    private readonly UiButton _new = null!;

    [BindingPath]
    private readonly UiButton _showNoRelease = null!;

    [BindingPath]
    private readonly UiButton _createTimeSort = null!;

    [BindingPath]
    private readonly UiButton _chooseAll = null!;

    [BindingPath]
    private readonly UiButton _createClass = null!;

    [BindingPath]
    private readonly UiText _bottom = null!;

    [BindingPath]
    private readonly GDataList _contentList = null!;

    /// <summary>
    /// Holds which templates are ticked; made while binding, before the handlers that use it.
    /// </summary>
    private ChosenRows rows = null!;
    private JsonArray templateData = [];
    /// <summary>
    /// The mode that Render gives to each row. It must agree with _choose, so change it through
    /// SetChoosing.
    /// </summary>
    private templateBtnType currentTempType = templateBtnType.release;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        WorkLibFunction function = BindingFunction;
        rows = new ChosenRows(_contentList);
        _bottom.Text = SupportLine.Text;
        _contentList.OnItemRenderer = (_, template, row) => Render((JsonObject)template!, (WorkLibBtnItem)row);
        _contentList.OnItemClick = (_, template, row) => Click((JsonObject)template!, (WorkLibBtnItem)row);
        _delete.OnClick.Set(() => SetChoosing(true));
        _cancelDelete.OnClick.Set(() => SetChoosing(false));
        _deleteConfirm.OnClick.Set(AskToDelete);
        _chooseAll.OnChanged.Add(() => rows.ChooseAll(_chooseAll.IsSelected));
        _new.OnClick.Set(MakeNew);
        _createClass.OnClick.Set(() => Guard.Follow(this, CreateClass()));
        // While the notice about a missing class is up, the back key closes it instead of leaving
        // the page; the next line does the same for choosing mode.
        function.Scene.TakeBackKeyWhile(nameof(_noClass), () => _noClass.SelectedIndex == 1, () => _noClass.SelectedIndex = 0);
        function.Scene.TakeBackKeyWhile(nameof(_choose), () => _choose.SelectedIndex == 1, () => SetChoosing(false));
        ServerContent content = ClassContent.Of(this, Ask, ShowTemplates);
        // The buttons need only start a load, because Ask reads their state at the time of the
        // request.
        _showNoRelease.OnChanged.Add(content.Load);
        _createTimeSort.OnChanged.Add(content.Load);
        function.RefreshWorkList = content.Load;
        content.Load();
    }

    private void Ask(Action done, Action<string> failed) => MyClassDefined.Instance.GetWorkTemplateList(
        0,
        _showNoRelease.IsSelected,
        _createTimeSort.IsSelected,
        templates =>
        {
            // ShowTemplates reads this field, so it has to be set before done is called.
            templateData = templates;
            done();
        },
        failed);

    private void ShowTemplates()
    {
        rows.Show(templateData);
        // An empty list has two reasons: the filter found no unpublished template, or there is no
        // template at all.
        GetChild("_empty")!.Text = _showNoRelease.IsSelected ? "没有未发布的作业模版" : "还没有作业模版";
        Show("_empty", templateData.Count == 0);
    }

    private void Render(JsonObject template, WorkLibBtnItem row)
    {
        row.Show(template.TextOf("templateName"), template.TextOf("questionCount"), currentTempType);
        rows.Mark(row, template);
        // Set at each drawing, so a row that now shows another template publishes that one and not
        // the one before.
        row.ReleaseClick = () => BindingFunction.ReleaseWork(template);
    }

    private void Click(JsonObject template, WorkLibBtnItem row)
    {
        // False while choosing, see WorkLibBtnItem.SetMode; the tap then only changes the tick.
        if (row.isCanBtnClick)
        {
            Guard.Follow(this, BindingFunction.CreateWorkTemplate(template));
        }
        else
        {
            rows.Toggle(template);
        }
    }

    /// <summary>Only the server knows that there is no class: the list may not have come yet.</summary>
    private void MakeNew()
    {
        // A known class is enough to go straight on, without a request.
        if (MyClassDefined.Instance.CreateClasses.Count > 0)
        {
            Guard.Follow(this, BindingFunction.NewWork());
            return;
        }

        MyClassDefined.Instance.GetClassList(() =>
        {
            if (SceneManagement.instance.getCurrentScene() != BindingFunction.GetScene())
            {
                return; // the user has gone on meanwhile
            }

            if (MyClassDefined.Instance.CreateClasses.Count > 0)
            {
                // The second call ends in the first branch, since the count has just been found
                // above zero, so this does not go round again.
                MakeNew();
            }
            else
            {
                _noClass.SelectedIndex = 1;
            }
        });
    }

    private async Task CreateClass()
    {
        kelto_log.kelto_write_log("创建新班级");
        _noClass.SelectedIndex = 0;
        // Null means that no class was made, and then nothing more happens. Otherwise the class
        // list is fetched again, so that MakeNew finds the new class; the callback is empty
        // because nothing on this page shows the classes.
        if (await CreateClassScene.BuildAsync() is not null)
        {
            HttpTool.ToastMsg("班级创建成功");
            MyClassDefined.Instance.GetClassList(static () => { });
        }
    }

    private void SetChoosing(bool isChoosing)
    {
        // The mode is set before the ticks are cleared, so rows drawn from here on use the new
        // one. Clearing on entry as well as on exit makes each round start with nothing chosen.
        currentTempType = isChoosing ? templateBtnType.choose : templateBtnType.release;
        _choose.SelectedIndex = isChoosing ? 1 : 0;
        _chooseAll.IsSelected = false;
        rows.ChooseAll(false);
    }

    private void AskToDelete()
    {
        // The ids are taken before the question is put, so the deletion covers exactly what was
        // ticked at that moment.
        string[] ids = rows.Ids;
        if (ids.Length == 0)
        {
            HttpTool.ToastMsg("请先选择作业模版");
            return;
        }

        DeletionQuestion.Ask("删除作业模版后找不回？", () => MyClassDefined.Instance.DeleteWorkTemplate(ids, Deleted));
    }

    private void Deleted()
    {
        HttpTool.ToastMsg("删除成功");
        // Leaves choosing mode before the reload, so the new rows come with their publish buttons
        // and no ticks.
        SetChoosing(false);
        BindingFunction.RefreshWorkList?.Invoke();
    }
}
