using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Hide, fade, show alone, and the list of selected parts.</summary>
public partial class ModelMessageFunction
{
    /// <summary>Each toggle with what it does when switched on and off; at most one is on.</summary>
    private static readonly (string Button, KeltoSelectType On, KeltoSelectType Off, SelectManagerState State, BuryKey Key, bool OnlySingleClick)[]
        operations =
        [
            ("hide", KeltoSelectType.Hide, KeltoSelectType.CancelHide, SelectManagerState.AlwaysHide,
                BuryKey.num_engine_rn_menu_hideSelect, true),
            ("hideOther", KeltoSelectType.HideOthers, KeltoSelectType.CancelHideOthers, SelectManagerState.AlwaysHideOthers,
                BuryKey.num_engine_rn_menu_hideOther, true),
            ("fade", KeltoSelectType.Transparent, KeltoSelectType.CancelTransparent, SelectManagerState.AlwaysTransparent,
                BuryKey.num_engine_rn_menu_alphaSelect, false),
            ("fadeOther", KeltoSelectType.TransparentOthers, KeltoSelectType.CancelTransparentOthers,
                SelectManagerState.AlwaysTransparentOthers, BuryKey.num_engine_rn_menu_alphaOther, false),
        ];

    private readonly List<string> multiNameList = [];
    private UiList multiView = null!;

    public void RefreshOperaMenuStatus(SelectManagerState state)
    {
        foreach (var operation in operations)
        {
            SetBtnState(Operation(operation.Button), operation.State == state);
        }
    }

    public void OnMenuClick(BuryKey key) => EngineMessageManager.SendMessageToRn(key);

    private UiButton? Operation(string name) => ui.GetChild(name) as UiButton;

    private void BindOperations()
    {
        foreach (var operation in operations)
        {
            BindButton(operation.Button, context => Operate(operation.Button, context.ClickCount));
        }

        BindButton("solo", _ => SoloAction());
        BindButton("multi", context => ClickMultiBtnAction(context.ClickCount));
    }

    private void BindButton(string name, Action<UiEventContext> action)
    {
        if (Operation(name) is { } button)
        {
            button.Data = "GP:Normal-Select";
            button.OnClick.Set(action);
        }
    }

    private void Operate(string name, int clicks)
    {
        var operation = Array.Find(operations, known => known.Button == name);
        UiButton button = Operation(name)!;
        if (operation.OnlySingleClick && clicks != 1)
        {
            button.IsSelected = !button.IsSelected; // the second click flipped it, but means nothing
        }
        else
        {
            bool isOn = button.IsSelected;
            SendMessageInModelView(
                ModelView.Id, SceneMessageCMD.SelectionModelOperator, isOn ? operation.On : operation.Off);
            foreach (var other in operations.Where(other => isOn && other.Button != name))
            {
                SetBtnState(Operation(other.Button), false);
            }

            SetBtnState(button, isOn);
        }

        OnMenuClick(operation.Key);
    }

    private void SetBtnState(UiButton? button, bool isSelected)
    {
        if (button is not null)
        {
            button.IsSelected = isSelected;
            CurrentGcomponent.SetButtonColor(button, isSelected ? ButtonSate.Select : ButtonSate.Normal);
        }
    }

    private void ResetOperaMenuState()
    {
        foreach (var operation in operations)
        {
            SetBtnState(Operation(operation.Button), false);
        }
    }

    private void SoloAction()
    {
        if (_mv is not { } view || view.SelectManager.GetCurrentSelectionInformation() is not { SelectionModelNameList.Count: > 0 } selection)
        {
            return;
        }

        ShowWaiting();
        Log.Info("单独显示");
        Open(new IsolateKeltoScene(
            view, view.isOneSingleModel(selection.SelectionModelNameList), selection.MultiSelectFlag, PPTRkeyMode.CopyPTT));
        OnMenuClick(BuryKey.num_engine_rn_menu_singleShow);
    }

    private void ClickMultiBtnAction(int clicks)
    {
        UiButton button = Operation("multi")!;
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
            else
            {
                LeaveMultiMode();
            }

            SetBtnState(button, button.IsSelected);
        }

        OnMenuClick(BuryKey.num_engine_rn_menu_multiple);
    }

    private void EnterMultiMode()
    {
        ExitMultiMode();
        foreach (var record in current_model_message_data_list.ToArray())
        {
            AddMultiMenuItem(TextOf(record, "ModelName"), TextOf(record, "Chinese"));
        }
    }

    /// <summary>When one part is left, its information comes back.</summary>
    private void LeaveMultiMode()
    {
        string[] left = [.. multiNameList];
        ExitMultiMode();
        if (left is [var only])
        {
            ChooseOneModelMenu(only, false);
        }
    }

    private void ExitMultiMode()
    {
        multiView.RemoveChildrenToPool();
        multiNameList.Clear();
    }

    private void AddMultiMenuItem(string name, string chineseName)
    {
        UiObject row = multiView.AddItemFromPool()!;
        row.Name = name;
        row.Text = chineseName;
        row.DataB = new MultiItemData(name, chineseName);
        row.Data = "GP:Normal-Select";
        row.OnClick.Set(() =>
        {
            SendMessageInModelView(ModelView.Id, SceneMessageCMD.RemoveMultiSelect, name);
            RemoveItemFromList(name);
        });
        multiNameList.Add(name);
        multiView.ScrollPane?.ScrollBottom();
    }

    private void RemoveItemFromList(string name)
    {
        if (multiView.GetChild(name) is { } row)
        {
            multiView.RemoveChildToPool(row);
        }

        multiNameList.Remove(name);
    }

    private void ShowWaiting() => ProductLoadingManager.SetProgressPanelState(isHorizontal, true, 0, LOAD_STATE.WAIT, true, "");

    private static void Open(BaseKeltoScene scene)
    {
        scene.SceneBuild();
        SceneManagement.instance.AddScene(scene, AddScentType.Overlay, 0);
    }
}
