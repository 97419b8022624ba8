using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Names, reading text and its size, and where the panel's parts stand.</summary>
public partial class ModelMessageFunction
{
    protected MessageInfo? Header => ui.GetChild("MessageInfo1") as MessageInfo;

    private UiComponent ScrowText => (UiComponent)ui.GetChild("ScrowText")!;

    private UiText DetailInfo => (UiText)ScrowText.GetChild("n0")!;

    private FontChooseBtnCom? FontButton => (isHorizontal ? ui : Header)?.GetChild("fontChoose") as FontChooseBtnCom;

    protected virtual void SetTextContent(TextContent content)
    {
        DetailInfo.Text = content.text.Trim();
        if (!isHorizontal)
        {
            ScrowText.ScrollPane?.ScrollTop();
            PanelSheet.PlaceText(ui, DetailInfo.Height);
        }
    }

    protected virtual void SetTextContentBottom() => PanelSheet.PlaceNames(ui);

    /// <summary>In landscape the panel leaves room for the orientation figure below it.</summary>
    protected virtual void SetBgHeight()
    {
        if (isHorizontal)
        {
            Tick.StartRoutineInvoke(SetBgHeightAsync());
        }
    }

    protected void SetNewDetialInfoCloseBtnStyle(bool active)
    {
        if (!isHorizontal)
        {
            bool isShown = active && !PreSetNewDetialInfoCloseBtnEnable;
            Header?.SetActiveCloseBtn(isShown);
            PanelSheet.ShowStrip(ui, !isShown);
        }
    }

    /// <summary>Follows the font button. Panels that tell about no part hear of nothing else.</summary>
    /// <returns>Whether the message was about that.</returns>
    protected bool TakeFontMessage(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ChangeInfoFontSize:
                if (para is int size)
                {
                    SetInfoFontSize(size);
                }

                FontButton?.ChangeDefaultTitle();
                return true;
            case SceneMessageCMD.ClickFontBtn:
                if (choosedMenu is null)
                {
                    ChooseFirstMenu();
                }

                return true;
            default:
                return false;
        }
    }

    private IEnumerator SetBgHeightAsync()
    {
        yield return Wait.EndOfFrame;
        if (!ui.IsDisposed)
        {
            SidePanel.Fit(ui, GetScene().modelViewList.Exists(view => view is XiaoRenModelView));
        }
    }

    /// <summary>Without operations the menus stand lower, and all above them follows.</summary>
    private void PlaceSheet()
    {
        if (isHorizontal)
        {
            SetBgHeight();
        }
        else if (ui.GetController("SetActive")?.SelectedIndex == (int)ShowPanelCtrlType.show1)
        {
            PanelSheet.PlaceText(ui, DetailInfo.Height);
        }
        else
        {
            SetTextContentBottom();
        }
    }

    private void ShowNames()
    {
        if (Header is { } header)
        {
            if (header.GetChild("chinese") is { } chinese)
            {
                chinese.Text = ChineseStr;
            }

            header.ShowEnglishText(EnglishStr, isHorizontal);
        }
    }

    private void InitFontChooseCom()
    {
        if (FontButton is { } sizes)
        {
            SetInfoFontSize(sizes.defaultSize);
        }
        else
        {
            Log.Error("font choose com not found");
        }
    }

    private void SetInfoFontSize(int size)
    {
        DetailInfo.FontSize = size;
        if (ui.GetChild("PlainTextContent") is UiText plain)
        {
            plain.FontSize = size;
        }

        // An open text stands on the sheet's edge and moves with its new height.
        if (choosedMenu?.DataB is MenuItemData { data.content: TextContent text })
        {
            SetTextContent(text);
        }
    }

    private void PlayAudio()
    {
        if (Header is not { IsSpeaking: true } header)
        {
            Header?.StopPlayAudio();
            return;
        }

        string text = $"{ChineseStr}#{EnglishStr}#{info}";
        Log.Info("发音---" + text);
        header.StartPlayAudio(text);
    }
}
