namespace Kelto.Module;

/// <summary>Hands the practice's paper to the question page and notes how far the user comes in it.</summary>
public sealed class AcuExamOptionControllerFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseNoUISceneFunction(scene, fid, defaultEventActive)
{
    /// <summary>The current question, from 1.</summary>
    public int _page { get; private set; } = 1;

    public PaperList CurrentPaperList { get; private set; } = new() { questionLists = [] };

    public QuestionUserList TempQuestionData { get; private set; } = new();

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Init:
                CurrentPaperList = AcuPracticeDefined.Instance.CurrentPaperList ?? CurrentPaperList;
                SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.InitQuestionUIList, CurrentPaperList);
                break;
            case SceneMessageCMD.UpdateCurrentQuestionIndex when para is int page:
                Show(page);
                break;
        }
    }

    private void Show(int page)
    {
        _page = page;
        if (CurrentPaperList.questionLists?.ElementAtOrDefault(page - 1) is { } question)
        {
            TempQuestionData = question;
            question.page = page - 1;
            AcuPracticeDefined.Instance.UpdatePaperProgress(page - 1);
        }
    }
}
