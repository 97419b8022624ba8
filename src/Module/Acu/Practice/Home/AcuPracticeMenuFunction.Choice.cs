using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The user chooses acupoints for a paper of his own. They stay chosen until he takes them back.</summary>
public sealed partial class AcuPracticeMenuFunction
{
    private readonly List<AcuQuestionsList> chosen = [];
    private List<AcuPoints> groups = [];
    private int groupIndex;

    private UiComponent SelectAcuMenu => (UiComponent)Page.GetChild("SelectAcuMenu_V")!;

    private UiList selectList => SelectAcuMenu.GetChild<UiList>("selectList")!;

    private UiList selectList2 => SelectAcuMenu.GetChild<UiList>("selectList2")!;

    private UiList addList => SelectAcuMenu.GetChild<UiList>("addList")!;

    private List<AcuQuestionsList> Offered => groups.ElementAtOrDefault(groupIndex)?.questions ?? [];

    private void PrepareChoice()
    {
        selectList.ItemRenderer = (index, row) =>
        {
            int count = groups[index].questions!.Count(IsChosen);
            row.Text = groups[index].label;
            ((UiComponent)row).Write("count", $"{count}");
            ((UiComponent)row).SetControllerIndex("counts", count > 0 ? 1 : 0);
        };
        selectList.OnClickItem.Set(context => ShowGroup(selectList.GetChildIndex((UiObject)context.Data!)));
        selectList2.ItemRenderer = (index, row) =>
        {
            row.Text = Offered[index].title;
            ((UiComponent)row).SetControllerIndex("chosen", IsChosen(Offered[index]) ? 1 : 0);
        };
        selectList2.OnClickItem.Set(context => Choose(Offered[selectList2.GetChildIndex((UiObject)context.Data!)]));
        addList.ItemRenderer = (index, row) => row.Text = chosen[index].title;
        addList.OnClickItem.Set(context => Choose(chosen[addList.GetChildIndex((UiObject)context.Data!)]));
        SelectAcuMenu.On("Back", CloseChoice);
        SelectAcuMenu.On("startQuestions", () => OpenOnce(failed =>
        {
            Practice.OpenChosen(chosen, Run);
            failed();
        }));
        Scene.TakeBackKeyWhile($"SelectAcuMenu{IndexNo}", () => Page.GetController("PracticeType")!.SelectedIndex == ChoicePage, CloseChoice);
    }

    private void OpenChoice()
    {
        SetEditing(false);
        Practice.GetChooseAcuPoint(_questionType, answer =>
        {
            if (Page.IsDisposed || currentTabIndex != OwnTab)
            {
                return;
            }

            groups = answer.acuPoint.FindAll(group => group.questions is not null);
            Page.SetControllerIndex("PracticeType", ChoicePage);
            ShowGroup(Math.Clamp(groupIndex, 0, Math.Max(0, groups.Count - 1)));
        });
    }

    private void CloseChoice() => Page.SetControllerIndex("PracticeType", OwnTab);

    private void ShowGroup(int index)
    {
        groupIndex = index;
        ShowChoice();
        selectList.SelectedIndex = index;
        selectList2.ScrollPane?.ScrollTop();
    }

    private bool IsChosen(AcuQuestionsList question) => chosen.Exists(known => known.id == question.id);

    /// <summary>Takes a point, or takes it back.</summary>
    private void Choose(AcuQuestionsList question)
    {
        if (chosen.RemoveAll(known => known.id == question.id) == 0)
        {
            chosen.Add(question);
        }

        ShowChoice();
    }

    private void ShowChoice()
    {
        selectList.ItemCount = groups.Count;
        selectList2.ItemCount = Offered.Count;
        addList.ItemCount = chosen.Count;
        SelectAcuMenu.GetChild<UiText>("selectNum")!.SetVar("num", $"{chosen.Count}").FlushVars();
    }
}
