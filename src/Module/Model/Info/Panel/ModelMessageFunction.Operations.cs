using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What can be done to the selected parts.</summary>
public partial class ModelMessageFunction
{
    private OperationButtons operations = null!;
    private SelectedParts selectedParts = null!;

    public void RefreshOperaMenuStatus(SelectManagerState state) => operations.Follow(state);

    public void OnMenuClick(BuryKey key) => EngineMessageManager.SendMessageToRn(key);

    private void BindOperations()
    {
        operations = new OperationButtons(CurrentGcomponent, ui, Operate, OnMenuClick);
        operations.Bind();
        BindButton("solo", _ => SoloAction());
        BindButton("multi", context => ClickMultiBtnAction(context.ClickCount));
        selectedParts = new SelectedParts(
            (UiList)((UiComponent)ui.GetChild("MultiPanel")!).GetChild("multiList")!,
            name => SendMessageInModelView(ModelView.Id, SceneMessageCMD.RemoveMultiSelect, name));
    }

    private void BindButton(string name, Action<UiEventContext> action)
    {
        if (ui.GetChild(name) is { } button)
        {
            button.Data = "GP:Normal-Select";
            button.OnClick.Set(action);
        }
    }

    private void Operate(KeltoSelectType operation) =>
        SendMessageInModelView(ModelView.Id, SceneMessageCMD.SelectionModelOperator, operation);

    private void SoloAction()
    {
        if (scenes.OpenSelection())
        {
            OnMenuClick(BuryKey.num_engine_rn_menu_singleShow);
        }
    }

    private void ClickMultiBtnAction(int clicks)
    {
        UiButton button = MultiButton!;
        if (clicks != 1)
        {
            button.IsSelected = !button.IsSelected;
        }
        else
        {
            SendMessageInModelView(ModelView.Id, SceneMessageCMD.SetMultiSelectionMode, button.IsSelected);
            if (button.IsSelected)
            {
                EnterMultiMode();
            }
            else if (selectedParts.Clear() is { } only)
            {
                ChooseOneModelMenu(only, false); // the information of the part that is left comes back
            }

            CurrentGcomponent.SetBtnState(button, button.IsSelected);
        }

        OnMenuClick(BuryKey.num_engine_rn_menu_multiple);
    }

    private void EnterMultiMode()
    {
        selectedParts.Clear();
        foreach (var record in current_model_message_data_list.ToArray())
        {
            selectedParts.Add(record.TextOf("ModelName"), record.TextOf("Chinese"));
        }
    }

    private UiButton? MultiButton => ui.GetChild("multi") as UiButton;
}
