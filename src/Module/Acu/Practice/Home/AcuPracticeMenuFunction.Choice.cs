using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The user chooses acupoints for a paper of his own. They stay chosen until he takes them back.</summary>
public sealed partial class AcuPracticeMenuFunction
{
    private readonly PointChoice choice = new();

    /// <summary>The points of the last paper that was begun with them: they are kept there.</summary>
    private string begun = "";

    private UiComponent SelectAcuMenu => (UiComponent)Page.GetChild("SelectAcuMenu_V")!;

    private void PrepareChoice()
    {
        choice.StandIn(SelectAcuMenu);
        if (!IsTurning)
        {
            Scene.HoldsWhile(() => choice.Chosen.Count > 0 && choice.Ids != begun);
        }

        SelectAcuMenu.On("Back", CloseChoice);
        SelectAcuMenu.On("startQuestions", () => OpenOnce(failed =>
        {
            begun = choice.Ids;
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
            Guard.Follow(this, GoOn());
        }
    }

    /// <summary>Brings back the points of a paper in whose midst the program was killed; its answers follow when it opens.</summary>
    private async Task GoOn()
    {
        Dictionary<int, UserSelectInfo?> left = await PracticeDraft.OfOwn(_questionType).Read();
        if (!Page.IsDisposed && choice.Chosen.Count == 0)
        {
            choice.Take(left.Keys);
        }
    }

    private void CloseChoice() => Page.SetControllerIndex("PracticeType", OwnTab);
}
