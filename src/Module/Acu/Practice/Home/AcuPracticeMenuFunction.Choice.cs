using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The user chooses acupoints for a paper of his own. They stay chosen until he takes them back.</summary>
public sealed partial class AcuPracticeMenuFunction
{
    private PointChoice choice = null!;

    private UiComponent SelectAcuMenu => (UiComponent)Page.GetChild("SelectAcuMenu_V")!;

    private void PrepareChoice()
    {
        choice = new PointChoice(SelectAcuMenu);
        SelectAcuMenu.On("Back", CloseChoice);
        SelectAcuMenu.On("startQuestions", () => OpenOnce(failed =>
        {
            Practice.OpenChosen(choice.Chosen, Run);
            failed();
        }));
        Scene.TakeBackKeyWhile($"SelectAcuMenu{IndexNo}", () => Page.GetController("PracticeType")!.SelectedIndex == ChoicePage, CloseChoice);
    }

    private void OpenChoice()
    {
        SetEditing(false);
        ChooseAcuPoint? offer = null;
        FormWait.Send(
            "points to choose",
            (done, failed) => Practice.GetChooseAcuPoint(
                _questionType,
                answer =>
                {
                    offer = answer;
                    done("");
                },
                failed),
            _ => ShowChoice(offer!),
            SessionEnd.Tell);
    }

    /// <summary>The answer may come when the user is elsewhere.</summary>
    private void ShowChoice(ChooseAcuPoint offer)
    {
        if (!Page.IsDisposed && currentTabIndex == OwnTab && !Practice.isErrorLib)
        {
            Page.SetControllerIndex("PracticeType", ChoicePage);
            choice.Offer(offer);
        }
    }

    private void CloseChoice() => Page.SetControllerIndex("PracticeType", OwnTab);
}
