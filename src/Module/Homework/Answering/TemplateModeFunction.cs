/*
 * Lets a template be answered and then confirmed. Fetch loads the questions and GoOn shows them
 * with a draft if one is left, as there are no stored answers from the server. The result page
 * offers to redo, to go back or to confirm, and ConfirmRelease sends the marked paper, after which
 * Finish closes the page and tells the host app.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A teacher looks through a template, answers it and confirms it.</summary>
public sealed class TemplateModeFunction(HomeWorkScene scene, FunctionID fid, bool defaultEventActive)
    : ResultPaperFunction(scene, fid, defaultEventActive)
{
    protected override string ViewName => "TemplateMode";

    protected override bool MayNamePicks => true;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        // Turning the device builds the page again in the same scene, so the scene is told only
        // the first time. The lambda reads the paper at each call and gives an empty text until it
        // is loaded.
        if (!IsTurning)
        {
            Scene.Holds(() => _paperUiItem?.Answers ?? "");
        }

        // On the result page the back key returns to the questions instead of leaving.
        Scene.TakeBackKeyWhile($"HomeWorkResult{IndexNo}", () => ShowsResult, () => ShowsResult = false);
    }

    protected override void Fetch() => Work.GetTemplateWorkData(questions => Guard.Follow(this, GoOn(questions, null)), ShowFailure);

    protected override string ScoreOf(GetUserInfoData result) => $"{result.Points}";

    protected override void SetButtonActions(GetUserInfoData result)
    {
        ResultMenu.On("RedoQues", Restart);
        ResultMenu.On("back", () => ShowsResult = false);
        ResultMenu.On("ConfSubmit", () => ConfirmRelease(result));
    }

    /// <summary>Leaves only when the server has taken it.</summary>
    private void ConfirmRelease(GetUserInfoData result)
    {
        // Marks the paper again for sending, but takes the score that the result page shows.
        SaveUserData sheet = HomeworkMarking.ProcessQuestions(_paperUiItem!) with { score = result.score };
        FormWait.Send("template", () => Work.VerifyHomework(sheet), Finish, SessionEnd.TellAny);
    }

    private void Finish()
    {
        // The reply can arrive after the page has gone, and then nothing is left to close.
        // Otherwise the answers are taken as saved before the page is left.
        if (!Page.IsDisposed)
        {
            Scene.TakeAsSaved();
            Leave();
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.CompleteVerification, "");
        }
    }
}
