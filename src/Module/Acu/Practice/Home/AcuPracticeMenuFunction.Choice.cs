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
        Practice.GetChooseAcuPoint(_questionType, answer =>
        {
            if (!Page.IsDisposed && currentTabIndex == OwnTab)
            {
                Page.SetControllerIndex("PracticeType", ChoicePage);
                choice.Offer(answer);
            }
        });
    }

    private void CloseChoice() => Page.SetControllerIndex("PracticeType", OwnTab);
}
