/*
 * Asks in an alert, laid out for a wide or a high window, whether to leave, with texts looked up
 * by number. Yes removes the scene; no lets the player begin again.
 */
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Asks whether to leave the courseware. The page goes on after a no.</summary>
internal sealed class LeaveQuestionPPT(BaseKeltoScene scene, PPTController player)
{
    private const int TitleWord = 12;
    private const int QuestionWord = 13;
    private const int YesWord = 14;
    private const int NoWord = 15;

    public void Ask()
    {
        MultiLanguageSystem texts = MultiLanguageSystem.Instance;
        UIManager.ShowAlertModulePPT(
            World.Current.Screen.Width > World.Current.Screen.Height, texts.GetTxtContent(QuestionWord), texts.GetTxtContent(TitleWord),
            texts.GetTxtContent(YesWord), texts.GetTxtContent(NoWord), Leave, GoOn);
    }

    /// <summary>Nobody answers any more.</summary>
    public void Close() => UIManager.CloseAlert(Leave);

    /// <summary>
    /// Waits a frame, so the scene isn't removed while the alert is still calling back.
    /// </summary>
    private void Leave() =>
        Tick.StartRoutineInvoke(Routines.NextFrame(() => SceneManagement.instance.RemoveThen(scene, null)));

    /// <summary>
    /// Does nothing if the player has gone while the question stood.
    /// </summary>
    private void GoOn() => player.Alive()?.Begin();
}
