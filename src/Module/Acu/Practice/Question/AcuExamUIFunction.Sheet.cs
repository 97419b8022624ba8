/*
 * Opens, fills and closes the sheet over the page, and starts the paper again on request. Buttons,
 * the back key and ShowSummary only set the index of QuestionLibControl; its change event then
 * fills the sheet and hides or shows the scene's panels. Figures and rows are worked out from
 * Questions at each opening, so nothing has to be kept in step while the sheet is closed.
 */
using System.Globalization;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The answer sheet: what was answered and how well, and the way to each question.</summary>
public sealed partial class AcuExamUIFunction
{
    private UiController QuestionLibControl => Page.GetController("QuestionLibControl")!;

    private UiComponent Sheet => (UiComponent)Page.GetChild("sheet")!;

    private void PrepareSheet()
    {
        QuestionLibControl.OnChanged.Add(OnQuestionLibStateChanged);
        CloseByBackKey(QuestionLibControl);
        UiController redo = Page.GetController("redo")!;
        CloseByBackKey(redo);
        var question = (UiComponent)Page.GetChild("redoing")!;
        question.On("cancel", () => redo.SelectedIndex = Off);
        question.On("ok", () =>
        {
            redo.SelectedIndex = Off;
            OnRedoConfirmClick();
        });
        Sheet.On("Back", () => QuestionLibControl.SelectedIndex = Off);
        Sheet.On("continue", () => QuestionLibControl.SelectedIndex = Off);
        Sheet.On("redo", () => redo.SelectedIndex = On);
    }

    /// <summary>
    /// The popup's name together with IndexNo makes the key; the failure dialog is registered
    /// through here as well.
    /// </summary>
    private void CloseByBackKey(UiController popup) =>
        Scene.TakeBackKeyWhile($"{popup.Name}{IndexNo}", () => popup.SelectedIndex == On, () => popup.SelectedIndex = Off);

    private void OnQuestionLibStateChanged()
    {
        bool isOpen = QuestionLibControl.SelectedIndex == On;
        if (isOpen)
        {
            ShowFigures(PracticeFigures.Of(Questions));
            RenderQuestionLib();
        }

        TellPanels(!isOpen);
    }

    private void ShowFigures(PracticeFigures figures)
    {
        void Write(string child, string value) => Sheet.GetChild<UiText>(child)!.SetVar("num", value).FlushVars();
        Write("completionText", $"{figures.Done}");
        Write("notdoneText", $"{figures.Open}");
        Write("sorceText", figures.Score.ToString("0.0", CultureInfo.InvariantCulture) + "分");
        Write("accuracyText", figures.Accuracy.ToString("0.0", CultureInfo.InvariantCulture));
        // The ring takes a fraction: a score of 80 fills it to 0.8.
        UiRing ring = Sheet.GetChild<UiRing>("ring")!;
        (ring.Amount, ring.Line) = (figures.Score / 100, 20);
    }

    private void RenderQuestionLib()
    {
        UiList rows = Sheet.GetChild<UiList>("QList")!;
        string request = IsNeedling ? "请针刺穴位" : _questionType == QuestionType.AcuPuncture ? "请定位穴位" : "请描绘";
        rows.ItemRenderer = (index, cell) =>
        {
            var row = (UiComponent)cell;
            row.Text = $"{request}({Questions[index].title})";
            row.Write("index", $"{index + 1}");
            // 0 stands for a question not checked yet, even if it already holds an answer, 1 for a
            // right answer and 2 for a wrong one.
            row.SetControllerIndex("ResultShow", Questions[index].userSelectInfo is { isShowAs: true } answer ? answer.isError ? 2 : 1 : 0);
        };
        rows.ItemCount = Questions.Count;
        rows.OnClickItem.Set(context =>
        {
            QuestionLibControl.SelectedIndex = Off;
            ChangeToView(rows.GetChildIndex((UiObject)context.Data!));
        });
        // _page counts from 1, the rows from 0.
        rows.ScrollToView(_page - 1);
    }

    /// <summary>Begins the paper anew; its saved answers no longer count either.</summary>
    private void OnRedoConfirmClick()
    {
        Keeper.Restart(CurrentPaperList);
        // While this is set, Submit would only show the summary again, and HasWork would see
        // nothing to lose.
        isSubmit = false;
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.Reset, null);
        QuestionLibControl.SelectedIndex = Off;
        // Comes after Restart, since BeginQuestion and the card read the answers that the paper
        // then holds.
        ChangeToView(0);
        kelto_log.kelto_write_log("清空我的测练答题记录");
    }
}
