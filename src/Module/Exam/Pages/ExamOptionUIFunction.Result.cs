/*
 * Fills the answer sheet and the result panel; both show a number for each question and jump to it
 * through ChangeToView. Controllers set to On or Off open and close them. ShowResultPanel hands
 * the paper in first in Normal mode and passes ShowResult on as the callback; in other modes it
 * calls it directly. ShowResult counts with IsRight, which a subclass can tighten, and fills the
 * panel before opening it.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The answer sheet, handing it in, and what came of it.</summary>
public partial class ExamOptionUIFunction
{
    private const string TtlQtextUrl = "ui://718vxfvrn4cm7n";
    private const string QtTypeListUrl = "ui://718vxfvrn4cm7o";

    /// <summary>How the result names the questions.</summary>
    protected virtual string QuestionKind => "文字题";

    public virtual void OnQuestionLibStateChanged()
    {
        // The event also comes when the sheet closes; filling it at each opening keeps its numbers
        // in step with the answers.
        if (QuestionLibControl.SelectedIndex == On)
        {
            RenderQuestionLib();
        }
    }

    /// <summary>Clears the paper and begins it anew.</summary>
    public virtual void OnRedoConfirmClick()
    {
        // Sent before ChangeToView, which draws the first question from the paper's data.
        SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.RedoConfirm, null);
        ClearRecordTipControl.SelectedIndex = Off;
        QuestionLibControl.SelectedIndex = Off;
        ChangeToView(0);
    }

    /// <summary>Fills the sheet from which any question can be reached.</summary>
    public virtual void RenderQuestionLib()
    {
        var sheet = (UiComponent)Page.GetChild("QuestionLib")!;
        var rows = (UiList)sheet.GetChild("QList")!;
        bool isAnatomy = CurrentPaperList.questionsInfos?.app_id == QuestionBank.Anatomy;
        rows.ItemRenderer = (index, cell) =>
        {
            var row = (UiComponent)cell;
            row.Text = (isAnatomy ? "请选择：" : "") + Questions[index].title;
            // The sheet passes its own rule here and not IsRight, so an override of IsRight
            // changes the result panel but not these numbers.
            ShowNumber((UiComponent)row.GetChild("number")!, index, answer => !answer.isError);
            // The index counts from 0 and _page from 1: on page 3 the row with index 2 is the
            // current one.
            row.SetControllerIndex("current", index == _page - 1 ? On : Off);
        };
        rows.ItemCount = Questions.Count;
        rows.OnClickItem.Set(context =>
        {
            QuestionLibControl.SelectedIndex = Off;
            // The child index equals the question index only while the list holds a child for each
            // question; a virtual list would hold just some of them.
            ChangeToView(rows.GetChildIndex((UiObject)context.Data!));
        });
        rows.ScrollToView(_page - 1);
    }

    /// <summary>Whether an answer counts as right.</summary>
    protected virtual bool IsRight(UserSelectInfo answer) => !answer.isError;

    /// <summary>Hands the paper in and shows its result. A review only shows it.</summary>
    protected void ShowResultPanel()
    {
        // From here ResultBack leaves without asking, until RefreshVirtualList shows a question
        // again and resets the flag.
        mayLeave = true; // also while a slow server thinks about it
        if (curExamOptionMode == ExamOptionMode.Normal)
        {
            FormWait.Send("exercise", ExamDefined.GetInstance().HandIn, ShowResult, SessionEnd.Tell);
        }
        else
        {
            ShowResult();
        }
    }

    private void ShowResult()
    {
        // The hand-in can end after the page was closed, and then there is no panel left to fill.
        if (Page.IsDisposed)
        {
            return;
        }

        PaperResult result = PaperResult.Of(CurrentPaperList, IsRight);
        var panel = (UiComponent)Page.GetChild(ResultName)!;
        panel.Write("title", CurrentPaperList.name);
        panel.On("back", Back);
        // The result closes first, so that the first question isn't covered when the paper starts
        // anew.
        panel.On("ConfSubmit", () =>
        {
            ResultPanel.SelectedIndex = Off;
            OnRedoConfirmClick();
        });
        var figures = (UiComponent)panel.GetChildByPath("body/figures")!;
        figures.SetControllerIndex("passed", result.IsPassed ? On : Off);
        // The ring takes a fraction where the text takes a percentage: 7 right of 8 give 0.875 and
        // "87.5%". Score is cut to whole points, so the same paper shows "87.00分".
        UiRing ring = figures.GetChild<UiRing>("n3")!;
        (ring.Amount, ring.Line) = (result.Percentage / 100, 24);
        figures.Write("percentagetitle", $"{result.Percentage:0.0}%");
        figures.Write("tiptitle", result.Tip);
        figures.Write("ScoreText", $"{result.Score:0.00}分");
        figures.Write("TtlQText", $"总共{result.Total}题");
        figures.Write("WrngText", $"{result.Wrong}题");
        ShowNumbers((UiList)Scrolling(panel, "n40")!);
        ResultPanel.SelectedIndex = On;
    }

    /// <summary>A number for each question, which leads back to it.</summary>
    private void ShowNumbers(UiList sheet)
    {
        // The sheet is filled again for each result, so the heading and number list of the last
        // one must go first or they would pile up.
        sheet.RemoveChildrenToPool();
        sheet.AddItemFromPool(TtlQtextUrl)!.Text = QuestionKind;
        var numbers = (UiList)((UiComponent)sheet.AddItemFromPool(QtTypeListUrl)!).GetChild("n37")!;
        numbers.ItemRenderer = (index, cell) => ShowNumber((UiComponent)cell, index, IsRight);
        numbers.ItemCount = Questions.Count;
        numbers.OnClickItem.Set(context =>
        {
            ResultPanel.SelectedIndex = Off;
            ChangeToView(numbers.GetChildIndex((UiObject)context.Data!));
        });
    }

    /// <summary>
    /// Shared by the sheet and the result; the caller's rule decides between right and wrong.
    /// </summary>
    private void ShowNumber(UiComponent cell, int index, Func<UserSelectInfo, bool> isRight)
    {
        cell.Text = $"{index + 1}";
        // No answer gives 2, a right one 0 and a wrong one 1. The rule is never asked about a
        // missing answer.
        cell.SetControllerIndex("type", Questions[index].userSelectInfo switch { null => 2, var answer => isRight(answer) ? 0 : 1 });
    }
}
