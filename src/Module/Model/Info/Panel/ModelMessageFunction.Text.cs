using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Names and reading text: what other panels may show in their own way.</summary>
public partial class ModelMessageFunction
{
    private PanelSheet sheet = null!;
    private bool isCloseable;

    protected MessageInfo? Header => sheet.Head;

    protected virtual void SetTextContent(TextContent content) => sheet.ShowText(content.text);

    protected virtual void SetTextContentBottom() => sheet.PlaceNames();

    /// <summary>In landscape the panel leaves room for the orientation figure below it.</summary>
    protected virtual void SetBgHeight()
    {
        if (isHorizontal)
        {
            Tick.StartRoutineInvoke(SetBgHeightAsync());
        }
    }

    /// <summary>Whether what the panel tells about can be let go. Only upright a cross says so.</summary>
    protected void SetNewDetialInfoCloseBtnStyle(bool active)
    {
        isCloseable = active && !PreSetNewDetialInfoCloseBtnEnable;
        if (!isHorizontal)
        {
            sheet.ShowCloseButton(isCloseable);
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

                sheet.FontButton?.ChangeDefaultTitle();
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
            sheet.PlaceText();
        }
        else
        {
            SetTextContentBottom();
        }
    }

    private void InitFontChooseCom()
    {
        if (sheet.FontButton is { } sizes)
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
        sheet.SetFontSize(size);

        // An open text stands on the sheet's edge and moves with its new height.
        bool isTextOpen = ui.GetController("SetActive")?.SelectedIndex == (int)ShowPanelCtrlType.show1;
        if (isTextOpen && choosedMenu?.DataB is MenuItemData { data.content: TextContent text })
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
