/*
 * Turns messages about the selection into records and call-backs for the panel. ReceiveMessage
 * handles the selection itself and hands other commands to TakeViewMessage. ShowSingle, ShowMulti
 * and ShowFew get names from the payload through parseSelectList; an empty choice makes the first
 * and last of them reset the panel. CurrentModelDetailData tells whether the record shown last was
 * for one part or several, so it is read before Show replaces it.
 */
namespace Kelto.Module;

/// <summary>How the panel of details follows the selection.</summary>
public partial class BaseModelMessageUIFunction
{
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.Close:
                UiDisplay(false);
                break;
            case SceneMessageCMD.Reset:
                ResetAction?.Invoke();
                break;
            // Other operators fall through to TakeViewMessage, which ignores them.
            case SceneMessageCMD.SelectionModelOperator when para is KeltoSelectType.TransparentOthers:
                Tell(SceneMessageCMD.SelectionModelOperator, KeltoSelectType.TransparentOthers);
                FadeOtherBtnChoose?.Invoke();
                break;
            case SceneMessageCMD.SingleSelectModelRMUpdate:
                ShowSingle(para);
                break;
            case SceneMessageCMD.MultiSelectModelRMUpdate:
                ShowMulti(para);
                TellAR();
                break;
            // The three messages for ShowFew differ in two points: only the acupoint one passes
            // HideFade instead of Null, and only the medium one keeps more than the first text
            // menu.
            case SceneMessageCMD.SimpleSelectModelRMUpdate:
                ShowFew(para, OperaMenuModeChange.Null, isOnlyShowInfo: true);
                TellAR();
                break;
            case SceneMessageCMD.AcuSelectModelRMUpdate:
                ShowFew(para, OperaMenuModeChange.HideFade, isOnlyShowInfo: true);
                TellAR();
                break;
            case SceneMessageCMD.MediumSelectModelRMUpdate:
                ShowFew(para, OperaMenuModeChange.Null, isOnlyShowInfo: false);
                TellAR();
                break;
            // The order of these two cases matters, since the second would also match a record of
            // several. Several parts make the view leave the mode, one part resets the panel, and
            // without a record nothing happens.
            case SceneMessageCMD.SetMultiSelectionMode when CurrentModelDetailData is { isMulti: true }:
                Tell(SceneMessageCMD.SetMultiSelectionMode, false);
                break;
            case SceneMessageCMD.SetMultiSelectionMode when CurrentModelDetailData is not null:
                ResetAction?.Invoke();
                break;
            case SceneMessageCMD.ParentMenuSelect when para is ResModelParentDefinition group:
                Show(CreateParentMenuInfo(group.ch_name, group.en_name, group.description));
                ChangeColor();
                break;
            default:
                TakeViewMessage(cmd, para);
                break;
        }
    }

    public List<string> parseSelectList(object para)
    {
        // Only this payload carries a state; with others the operation buttons stay as they are.
        if (para is SelectionInformation selection)
        {
            RefreshOperaMenuStatus?.Invoke(selection.State);
        }

        return SelectedParts.NamesOf(para);
    }

    public bool IsCanShowMenu(IEnumerable<string> names)
    {
        // Without an AnatomyModelView no name counts as known, so the answer is false.
        List<string> known = [.. names.Where(name => _mv?.CurrentModelData.ContainsKey(name) ?? false)];
        kelto_log.kelto_write_log("IsCanShowMenu-----existModelList:" + string.Join(',', known));
        return known.Count > 0;
    }

    /// <summary>What changes the panel's look alone.</summary>
    private void TakeViewMessage(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            // Ignored unless the scene is running.
            case SceneMessageCMD.ReactNativeMessage
                when para is RnEngineMessage { MessageType: SceneReactMessage.fayindown } && GetScene().isRuning():
                FayinPlayDown?.Invoke();
                break;
            case SceneMessageCMD.OpenSplitMode or SceneMessageCMD.CloseSplitMode:
                SplitModeChange?.Invoke(cmd == SceneMessageCMD.OpenSplitMode);
                break;
            case SceneMessageCMD.ChangeInfoFontSize when para is int size:
                OnInfoFontSizeChange?.Invoke(size);
                break;
            case SceneMessageCMD.ClickFontBtn:
                ChooseInfoBtn?.Invoke();
                break;
        }
    }

    private void ShowSingle(object? para)
    {
        // The record shown last was for several parts, so that mode ends first.
        if (CurrentModelDetailData is { isMulti: true })
        {
            MultiModeChange?.Invoke(false);
        }

        List<string> names = para is null ? [] : parseSelectList(para);
        // There are three outcomes: no selection resets, known parts are shown, and names missing
        // from the model's data change nothing.
        if (SelectedParts.IsNone(names))
        {
            ResetAction?.Invoke();
        }
        else if (IsCanShowMenu(names))
        {
            Show(DetailOf(names, OperaMenuModeChange.Normal, isOnlyShowInfo: false));
        }
    }

    private void ShowMulti(object? para)
    {
        // With no record shown the pattern fails and the call-back is not raised.
        if (CurrentModelDetailData is { isMulti: false })
        {
            MultiModeChange?.Invoke(true);
        }

        // A null payload can still change the mode above, but leaves the list alone.
        if (para is null)
        {
            return;
        }

        List<string> names = parseSelectList(para);
        // The list goes straight to the sheet, so CurrentModelDetailData keeps the earlier record.
        RefreshMultiSelectList?.Invoke(
            [.. GetMessageInfoDatas(names).Select(part => new MultiItemData(part.ModelName, part.Chinese))]);
        // An empty list still replaces the rows, but does not bring up a hidden panel.
        if (names.Count > 0)
        {
            UiDisplay(true);
        }
    }

    private void ShowFew(object? para, OperaMenuModeChange operations, bool isOnlyShowInfo)
    {
        List<string> names = para is null ? [] : parseSelectList(para);
        if (SelectedParts.IsNone(names))
        {
            ResetAction?.Invoke();
            // ResetAction may keep the panel for its title row; a null payload with Null
            // operations hides it even then.
            if (para is null && operations == OperaMenuModeChange.Null)
            {
                UiDisplay(false);
            }

            return;
        }

        ModelDetailData detail = DetailOf(names, operations, isOnlyShowInfo);
        // DetailOf gives true for two or more names; false makes ShowModelDetail switch to
        // MenuContent.
        detail.isMulti = false;
        UiDisplay(true);
        Show(detail);
    }

    /// <summary>
    /// Names no parts, and uses the command for a single selection even after several were chosen.
    /// </summary>
    private void TellAR() => SendMessageInModelView(FunctionID.ARSlam, SceneMessageCMD.SingleSelectModelRMUpdate, null);
}
