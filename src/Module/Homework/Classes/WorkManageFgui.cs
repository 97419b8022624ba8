/*
 * Lists the works of one class and lets the teacher open them, delete them or export their scores.
 * Ask loads the works into workDataData and Redraw shows them; the sort button, a return to the
 * front and a finished deletion all start the same load. Deleting and exporting share one choosing
 * mode: Choose sets the confirm button's text and action and then turns the mode on. EndChoice
 * turns it off and clears the ticks.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

[CustomGComponent(ClassPageFunction.Package, "WorkManager")]
public sealed class WorkManageFgui : ClassPage<WorkManageFunction>
{
    [BindingPath]
    private readonly UiController _choose = null!;

    [BindingPath]
    private readonly UiController _showWork = null!;

    [BindingPath]
    private readonly UiButton _export = null!;

    [BindingPath]
    private readonly UiButton _releaseTime = null!;

    [BindingPath]
    private readonly UiButton _chooseAll = null!;

    [BindingPath]
    private readonly UiButton _cancelSelect = null!;

    [BindingPath]
    private readonly UiButton _selectConfirm = null!;

    [BindingPath]
    private readonly UiButton _releaseWork = null!;

    [BindingPath]
    private readonly UiText _classTip = null!;

    [BindingPath]
    private readonly UiText _bottom = null!;

    [BindingPath]
    private readonly GDataList _contentList = null!;

    private ChosenRows rows = null!;
    private JsonArray workDataData = [];
    /// <summary>
    /// Tells Render which button a row gets; SetChoosing keeps it in step with _choose.
    /// </summary>
    private templateBtnType currentTempType = templateBtnType.delete;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        WorkManageFunction function = BindingFunction;
        rows = new ChosenRows(_contentList);
        _bottom.Text = SupportLine.Text;
        _classTip.Text = $"{function.ClassData.TextOf("className")}  {function.ClassData.TextOf("courseName")}";
        _contentList.OnItemRenderer = (_, work, row) => Render((JsonObject)work!, (WorkLibBtnItem)row);
        _contentList.OnItemClick = (_, work, row) => Click((JsonObject)work!, (WorkLibBtnItem)row);
        _chooseAll.OnChanged.Add(() => rows.ChooseAll(_chooseAll.IsSelected));
        _cancelSelect.OnClick.Set(EndChoice);
        // Publishing starts from a template, so this button opens the template page.
        _releaseWork.OnClick.Set(WorkLibScene.Build);
        // The ids are read when the confirm button is pressed, not when choosing starts, so later
        // ticks count. EndChoice is handed on, and runs only once the scores have been sent and
        // the user is still on this page.
        _export.OnClick.Set(() => Choose("导出成绩", () => function.ExportScore(rows.Ids, EndChoice)));
        // While choosing, the back key ends the choice and leaves the page open.
        function.Scene.TakeBackKeyWhile(nameof(_choose), () => _choose.SelectedIndex == 1, EndChoice);
        ServerContent content = ClassContent.Of(this, Ask, Redraw);
        _releaseTime.OnChanged.Add(content.Load);
        function.Refresh = content.Load;
        content.Load();

        // Reads the sort button at each request, so a reload takes its present state.
        void Ask(Action done, Action<string> failed) => MyClassDefined.Instance.GetClassWorkList(
            0,
            ChosenRows.IdOf(function.ClassData),
            _releaseTime.IsSelected,
            works =>
            {
                // Has to be stored before done is called, since Redraw reads it from the field.
                workDataData = works;
                done();
            },
            failed);
    }

    private void Redraw()
    {
        if (workDataData.Count > 0)
        {
            _showWork.SelectedIndex = 1;
        }

        Show("_empty", workDataData.Count == 0);
        rows.Show(workDataData);
    }

    private void Render(JsonObject work, WorkLibBtnItem row)
    {
        row.Show(work.TextOf("jobName"), work.TextOf("questionCount"), currentTempType);
        rows.Mark(row, work);
        row.DeleteClick = () =>
        {
            // Choose must come before Toggle, because it clears all ticks. A tap on the delete
            // button of work 7 thus opens choosing mode with 7 ticked, and the user can tick 9 as
            // well before confirming both.
            Choose("删除", () => BindingFunction.DeleteWork(rows.Ids, Deleted));
            rows.Toggle(work);
        };
    }

    private void Deleted()
    {
        // The choice ends first, so the reloaded rows are drawn with their delete buttons and
        // without ticks for works that are gone.
        EndChoice();
        BindingFunction.Refresh?.Invoke();
    }

    private void Click(JsonObject work, WorkLibBtnItem row)
    {
        // Outside choosing mode a tap opens the work's details; while choosing it changes the
        // tick.
        if (row.isCanBtnClick)
        {
            BindingFunction.ShowWorkDetial(work);
        }
        else
        {
            rows.Toggle(work);
        }
    }

    private void Choose(string act, Action confirm)
    {
        _selectConfirm.Text = act;
        // Set, not Add: the button serves two acts, and only the latest may run.
        _selectConfirm.OnClick.Set(confirm);
        SetChoosing(true);
    }

    private void EndChoice() => SetChoosing(false);

    private void SetChoosing(bool isChoosing)
    {
        // Ticks are cleared on the way in and on the way out, so what was chosen for an export
        // cannot carry over into a deletion.
        currentTempType = isChoosing ? templateBtnType.choose : templateBtnType.delete;
        _choose.SelectedIndex = isChoosing ? 1 : 0;
        _chooseAll.IsSelected = false;
        rows.ChooseAll(false);
    }
}

/// <summary>Where teachers get homework made for them.</summary>
internal static class SupportLine
{
    /// <summary>
    /// Used by both the template page and the work page; the line break splits it into two lines.
    /// </summary>
    public static string Text => $"需要定制作业内容的老师\r\n请联系客服：{SupportContact.Number}（微信同）";
}
