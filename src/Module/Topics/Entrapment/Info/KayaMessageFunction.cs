/*
 * Drives the message panel for one chosen row and leaves the title, the menus and the triggering
 * message to the derived class. A row arrives with ChosenMessage, passes through Choose and
 * ShowRow and is kept in Chosen. A selected part of the model replaces it on the panel for a
 * while; an empty selection or closing the message runs RecoveryOldUI, which builds the panel
 * again from Chosen. Reset clears Chosen, so there is then no row to come back to.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Tells about the chosen row of a level. A tapped part of the body shows its own information; when it is let go the row's
/// menus come back.
/// </summary>
public abstract class KayaMessageFunction<TRow>(BaseModelView view, FunctionID fid, bool active) : TopicMessageFunction(view, fid, active)
    where TRow : class
{
    /// <summary>
    /// Null until a row arrives and again after Reset, so code that works on the row has to test it
    /// first.
    /// </summary>
    protected TRow? Chosen { get; private set; }

    /// <summary>The message that brings a row of this level.</summary>
    protected abstract SceneMessageCMD ChosenMessage { get; }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // Tested ahead of the switch because ChosenMessage is a property, not a constant that a
        // case label could hold.
        if (cmd == ChosenMessage)
        {
            Choose(para as TRow);
            return;
        }

        switch (cmd)
        {
            case SceneMessageCMD.SingleSelectModelRMUpdate or SceneMessageCMD.SimpleSelectModelRMUpdate
                or SceneMessageCMD.AcuSelectModelRMUpdate or SceneMessageCMD.MediumSelectModelRMUpdate:
                SelectModel(para as SelectionInformation);
                break;
            case SceneMessageCMD.CancelSelect:
                if (Chosen is null)
                {
                    Reset();
                }

                break;
            case SceneMessageCMD.Reset:
                Chosen = null;
                setPanelActiveCtrlType(ShowPanelCtrlType.hide);
                Reset();
                break;
            default:
                base.ReceiveMessage(source, cmd, para);
                break;
        }
    }

    protected abstract string TitleOf(TRow row);

    protected abstract List<ModelMenu> MenusOf(TRow row);

    protected override void CloseMessage()
    {
        kelto_log.kelto_write_log("关闭模型简介");
        RecoveryOldUI();
        base.CloseMessage();
    }

    protected override void SetBgHeight()
    {
    }

    /// <summary>A menu that switches something in the view; it stays marked while that is on.</summary>
    protected Action<string, UiObject> Switch(SceneMessageCMD cmd, string name) => (_, touched) =>
    {
        if (touched is not UiButton { DataB: MenuItemData } button)
        {
            return;
        }

        // Tapping the marked button again switches off: with A marked, a tap on B gives true, and
        // a second tap on B gives false. The comparison has to come before the mark is changed
        // below.
        bool isOn = button != choosedMenu;
        if (isOn)
        {
            ChooseMenuList(button);
        }
        else
        {
            NullMenuChoose();
        }

        kelto_log.kelto_write_log($"{name}：{isOn}");
        SendMessageInModelView(FunctionID.All_Exclude_Myself, cmd, isOn);
    };

    private void Choose(TRow? row)
    {
        if (row is null)
        {
            return;
        }

        // Cancelling comes before ShowRow, so that a reset set off by CancelSelect cannot wipe the
        // row that is about to be shown.
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.CancelSelect, null);
        ShowRow(row);
        Chosen = row;
    }

    private void ShowRow(TRow row)
    {
        RefreshDetailInfo(MenusOf(row), TitleOf(row), "");
        setMenuModeChangeCtrlType(MenuModeChangeCtrlType.Null);
        SetMessageMode(ModeChooseType.SimpleAllMenu);
        if (!isHorizontal)
        {
            setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        }
    }

    private void SelectModel(SelectionInformation? selection)
    {
        // The last name counts when several parts are selected: [a, b] tells about b. A null
        // selection or an empty list brings the row back instead.
        if (selection is { SelectionModelNameList: [.., var last] })
        {
            SetMessageMode(ModeChooseType.SimpleInfo);
            setMenuModeChangeCtrlType(MenuModeChangeCtrlType.Acu);
            ChooseOneModelMenu(last, true);
            SetNewDetialInfoCloseBtnStyle(true);
            Header?.ForceStopPlayAudio();
        }
        else
        {
            RecoveryOldUI();
        }

        if (selection is not null)
        {
            RefreshOperaMenuStatus(selection.State);
        }

        SendMessageInModelView(FunctionID.ARSlam, SceneMessageCMD.SingleSelectModelRMUpdate, null);
    }

    private void RecoveryOldUI()
    {
        if (Chosen is not { } row)
        {
            return;
        }

        Reset();
        ShowRow(row);
        setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        if (isHorizontal)
        {
            ChooseFirstMenu();
        }
    }
}
