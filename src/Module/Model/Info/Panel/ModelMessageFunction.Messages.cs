using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How the panel follows the selection.</summary>
public partial class ModelMessageFunction
{
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.Close:
                isReplaced = true;
                UiDisplay(false);
                break;
            case SceneMessageCMD.Reset:
                Reset();
                break;
            case SceneMessageCMD.SelectionModelOperator when para is KeltoSelectType.TransparentOthers:
                operations.FadeOthers();
                break;
            case SceneMessageCMD.SingleSelectModelRMUpdate:
                ShowSingle(para as SelectionInformation);
                break;
            case SceneMessageCMD.MultiSelectModelRMUpdate:
                ShowMulti(para as SelectionInformation);
                TellAR();
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate:
                ShowSimple(para);
                TellAR();
                break;
            case SceneMessageCMD.MediumSelectModelRMUpdate:
                ShowMedium(para as string);
                TellAR();
                break;
            case SceneMessageCMD.AcuSelectModelRMUpdate:
                ShowPoint(para as SelectionInformation);
                TellAR();
                break;
            default:
                if (!TakeFontMessage(cmd, para))
                {
                    TakeOtherMessage(cmd, para);
                }

                break;
        }
    }

    public void RefreshOperaMenuStatus(SelectManagerState state) => operations.Follow(state);

    /// <summary>Whether the view holds any of these parts.</summary>
    public bool IsCanShowMenu(IEnumerable<string> names)
    {
        List<string> known = [.. names.Where(name => _mv?.CurrentModelData.ContainsKey(name) ?? false)];
        kelto_log.kelto_write_log("IsCanShowMenu-----existModelList:" + string.Join(',', known));
        return known.Count > 0;
    }

    public void ChooseOneModelMenu(string name, bool onlyInfo)
    {
        kelto_log.kelto_write_log("ChooseOneModelMenu---" + ModelView._kevrNoun?.nounNo);
        if (ModelView.GetModelByName(name) is not { } part)
        {
            Log.Error("not found model : chooseModelName: " + name);
            return;
        }

        KeepShown([name]);
        if (ModelView.GetModelInfo(part) is not { } record)
        {
            Log.Error("not found current_model_message_data : chooseModelName: " + name);
            return;
        }

        ReadMenus(record);
        RefreshNormalMessageTypeUI();
        ShowShort(onlyInfo);
    }

    private void TakeOtherMessage(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ReactNativeMessage
                when para is RnEngineMessage { MessageType: SceneReactMessage.fayindown }
                    && GetScene().GetSceneState() == KeltoSceneState.Run:
                Header?.StopFayin();
                break;
            case SceneMessageCMD.OpenSplitMode:
                ChangeMode(ModeChooseType.SimpleAllMenu);
                break;
            case SceneMessageCMD.CloseSplitMode:
                ChangeMode(ModeChooseType.NormalPage);
                break;
            case SceneMessageCMD.SetMultiSelectionMode when operations.IsMulti:
                SendMessageInModelView(ModelView.Id, SceneMessageCMD.SetMultiSelectionMode, false);
                break;
            case SceneMessageCMD.SetMultiSelectionMode:
                Reset();
                break;
            case SceneMessageCMD.ParentMenuSelect when para is ResModelParentDefinition group:
                ShowGroup(group);
                break;
        }
    }

    private void ChangeMode(ModeChooseType type)
    {
        if (currentModelList.Count > 0)
        {
            SetMessageMode(type);
        }
        else
        {
            currentChooseType = type;
        }
    }

    private void ShowSingle(SelectionInformation? selection)
    {
        ui.SetControllerIndex("MultiCtrl", 0);
        operations.ShowMulti(false);
        if (selection is null)
        {
            Reset();
            return;
        }

        List<string> names = SelectedParts.NamesOf(selection);
        if (SelectedParts.IsNone(names))
        {
            Reset();
        }
        else if (IsCanShowMenu(names))
        {
            currentChooseType = ModeChooseType.NormalPage;
            ShowStructures(names, onlyInfo: false);
        }

        currentModelNameList = names;
        if (IsCanShowMenu(names))
        {
            RefreshOperaMenuStatus(selection.State);
            setMenuModeChangeCtrlType(MenuModeChangeCtrlType.model);
        }
    }

    private void ShowMulti(SelectionInformation? selection)
    {
        ui.SetControllerIndex("MultiCtrl", 1);
        operations.ShowMulti(true);
        setPanelActiveCtrlType(ShowPanelCtrlType.hide); // the list of parts takes the place of an open text
        if (selection is null)
        {
            return;
        }

        currentModelNameList = [.. selection.SelectionModelNameList];
        operations.Follow(currentModelNameList);
        if (currentModelNameList.Count > 0)
        {
            if (currentChooseType == ModeChooseType.MainPage)
            {
                SetMessageMode(ModeChooseType.NormalPage); // an undo brings the parts back after the panel has closed
            }

            CurrentGcomponent.Show();
        }

        RefreshOperaMenuStatus(selection.State);
    }

    private void ShowSimple(object? para)
    {
        if (para is null)
        {
            Reset();
            CurrentGcomponent.Hide();
            return;
        }

        if (para is SelectionInformation selection)
        {
            RefreshOperaMenuStatus(selection.State);
        }

        List<string> names = SelectedParts.NamesOf(para);
        if (SelectedParts.IsNone(names))
        {
            Reset();
        }
        else
        {
            currentChooseType = ModeChooseType.SimpleInfo;
            ShowStructures(names, onlyInfo: true);
        }

        setMenuModeChangeCtrlType(MenuModeChangeCtrlType.Null);
    }

    private void ShowMedium(string? name)
    {
        if (name is null)
        {
            Reset();
            CurrentGcomponent.Hide();
            return;
        }

        currentChooseType = ModeChooseType.SimpleAllMenu;
        ShowStructures([name], onlyInfo: false);
    }

    private void ShowPoint(SelectionInformation? selection)
    {
        if (selection is not { SelectionModelNameList: [.., var last] })
        {
            Reset();
        }
        else
        {
            currentChooseType = ModeChooseType.SimpleInfo;
            setMenuModeChangeCtrlType(MenuModeChangeCtrlType.Acu);
            ShowStructures([last], onlyInfo: true);
        }

        if (selection is not null)
        {
            RefreshOperaMenuStatus(selection.State);
        }
    }

    /// <summary>One structure brings its names and menus; several keep those of the last one.</summary>
    private void ShowStructures(List<string> names, bool onlyInfo)
    {
        if (names is [var only])
        {
            ChooseOneModelMenu(only, onlyInfo);
            SetNewDetialInfoCloseBtnStyle(true);
            Header?.ForceStopPlayAudio();
            return;
        }

        KeepShown(names);
        RefreshNormalMessageTypeUI();
        SetNewDetialInfoCloseBtnStyle(true);
        CurrentGcomponent.ChangeColor();
    }

    private void KeepShown(List<string> names)
    {
        currentModelNameList = names;
        currentModelList.Clear();
        current_model_message_data_list.Clear();
        foreach (Model part in names.Select(ModelView.GetModelByName).OfType<Model>())
        {
            currentModelList.Add(part);
            if (ModelView.GetModelInfo(part) is { } record)
            {
                current_model_message_data_list.Add(record);
            }
        }
    }

    private void ReadMenus(JsonObject record)
    {
        string related = record.RelatedName();
        modelMenus = ModelMessageDefined.GetInstance().getMenuList(related, record.TextOf("ModelName"));
        if (record.IsMuscle())
        {
            HandleAnimationContent(related, modelMenus);
        }

        (ChineseStr, EnglishStr) = (record.TextOf("Chinese"), record.TextOf("English"));
    }

    /// <summary>A group has a description at most; without one the menus are empty.</summary>
    private void ShowGroup(ResModelParentDefinition group)
    {
        List<string> parts = [.. group.load_model_list.Split(',').Where(name => ModelView.GetModelByName(name) is not null)];
        if (parts.Count > 0)
        {
            KeepShown(parts);
        }

        (ChineseStr, EnglishStr) = (group.ch_name, group.en_name);
        modelMenus = string.IsNullOrEmpty(group.description) ? [] : [InformationMenu.Of(group.description)];
        RefreshNormalMessageTypeUI();
        CurrentGcomponent.ChangeColor();
    }

    private void TellAR() => SendMessageInModelView(FunctionID.ARSlam, SceneMessageCMD.SingleSelectModelRMUpdate, null);
}
