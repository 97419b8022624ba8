/*
 * Works by messages alone. Init fetches the current paper from ExamDefined and passes it to the UI
 * function; a change of page picks the current question; each choice is written straight into that
 * question and reported to ExamDefined. Checking an answer updates the book of wrong answers and
 * saves. Pages count from 1 in messages and in _page, but from 0 in the questions and the
 * progress.
 */
namespace Kelto.Module;

/// <summary>Holds the paper that a question page shows, takes the answers, and writes them into the exercises.</summary>
public sealed class ExamOptionControllerFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseNoUISceneFunction(scene, fid, defaultEventActive)
{
    /// <summary>The current question, from 1.</summary>
    private int _page = 1;

    public PaperList CurrentPaperList { get; private set; } = new() { questionLists = [] };

    public QuestionUserList TempQuestionData { get; private set; } = new();

    private static ExamDefined Exercises => ExamDefined.GetInstance();

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Init:
                // Without a current paper the empty one stays, so the UI still gets a list.
                CurrentPaperList = Exercises.CurrentPaperList ?? CurrentPaperList;
                SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.InitQuestionUIList, CurrentPaperList);
                break;
            case SceneMessageCMD.BackToChapter:
                _page = 1;
                Exercises.SaveExamData();
                break;
            case SceneMessageCMD.RedoConfirm:
                Exercises.ClearQuestionRecord();
                break;
            case SceneMessageCMD.SaveUserSelect when para is List<object> and [string entry, bool isSelected]:
                SaveUserSelect(entry, isSelected, TempQuestionData);
                break;
            case SceneMessageCMD.CheckCorrentAnswer:
                // A copy, since PaperList.AddError adopts the questionsInfos it is given and sets
                // its page to 0, which would reset the paper being answered.
                Exercises.UpdateErrorExamData(TempQuestionData, CurrentPaperList.Copy());
                Exercises.SaveExamData(); // the program may be killed before the page is left
                break;
            case SceneMessageCMD.UpdateCurrentQuestionIndex when para is int page:
                Show(page);
                break;
            case SceneMessageCMD.UpdateErrorData:
                CurrentPaperList.questionsInfos?.page = 0;
                Exercises.UpdateErrorExamDataByPaperList(CurrentPaperList);
                break;
        }
    }

    /// <summary>True for a wrong choice: order and repeats don't matter.</summary>
    private static bool GetAnswerResults(IEnumerable<string> chosen, string correct) =>
        !chosen.Select(entry => entry[0]).ToHashSet().SetEquals(correct);

    private void Show(int page)
    {
        _page = page;
        // Page 3 shows questionLists[2] and stores 2 as its place. Outside the range, or without a
        // list, the former question stays current.
        if (page >= 1 && page <= CurrentPaperList.questionLists?.Count)
        {
            // The same object as in the list, so an answer saved to it is at once part of the
            // paper.
            TempQuestionData = CurrentPaperList.questionLists[page - 1];
            TempQuestionData.page = page - 1;
            Exercises.UpdatePaperProgress(page - 1);
        }
    }

    /// <summary>Takes a changed choice, which must be checked anew.</summary>
    private void SaveUserSelect(string entry, bool isSelected, QuestionUserList question)
    {
        UserSelectInfo answer = question.userSelectInfo ??= new UserSelectInfo();
        // A choice counts only for the question on show: with _page 3 its page must be 2.
        if (_page != question.page + 1)
        {
            return;
        }

        List<string> chosen = answer.userSelectTextArray ??= [];
        // Removing the entry first prevents doubles. A new pick in a single choice clears all
        // others, while taking a pick back removes just that one.
        chosen.RemoveAll(known => known == entry || (isSelected && question.IsSingleChoice));
        if (isSelected)
        {
            chosen.Add(entry);
        }

        answer.isShowAs = false;
        // Only the first letter of each entry counts: "C" and "A" picked against "AC" is right,
        // "A" alone is wrong.
        answer.isError = GetAnswerResults(chosen, question.correct ?? "");
        // CountAnswered counts every question that has a userSelectInfo, so an emptied choice must
        // go back to null.
        if (chosen.Count == 0)
        {
            question.userSelectInfo = null;
        }

        // Comes after the answer is set or dropped, so that progress and state are taken from the
        // final choice.
        Exercises.UpdatePaperProgress(question.page);
        Exercises.UpdateQuestionState(question);
    }
}
