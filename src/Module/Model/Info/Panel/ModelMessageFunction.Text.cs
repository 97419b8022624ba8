using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Names, reading text and its size, and where the panel's parts stand.</summary>
public partial class ModelMessageFunction
{
    private const float HighestText = 640;
    private const float TallPanel = 0.85f;
    private const float PanelOverFigure = 0.7f;
    private const float LowerMargin = 10;

    protected MessageInfo? Header => ui.GetChild("MessageInfo1") as MessageInfo;

    private UiComponent ScrowText => (UiComponent)ui.GetChild("ScrowText")!;

    private UiText DetailInfo => (UiText)ScrowText.GetChild("n0")!;

    /// <summary>In portrait the sheet grows with its text up to a limit, its lower edge stays.</summary>
    protected virtual void SetTextContent(TextContent content)
    {
        DetailInfo.Text = content.text.Trim();
        if (isHorizontal)
        {
            return;
        }

        ScrowText.ScrollPane?.ScrollTop();
        PlaceText();
    }

    /// <summary>The text stands on the bar of menus, the names on the text.</summary>
    private void PlaceText()
    {
        UiObject panel = ui.GetChild("n27")!;
        UiObject shape = ui.GetChild("n50")!;
        float margins = panel.Height - ScrowText.Height;
        float height = Math.Min(DetailInfo.Height + margins, HighestText);
        panel.SetSize(ScrowText.Width, height);
        panel.Y = shape.Y - height;
        Header?.Y = panel.Y - Header.Height;
    }

    /// <summary>The names rest on the bar of menus while no text is open.</summary>
    protected virtual void SetTextContentBottom()
    {
        if (Header is { } header && ui.GetChild("n50") is { } shape)
        {
            header.Y = shape.Y - header.Height;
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
            PlaceText();
        }
        else
        {
            SetTextContentBottom();
        }
    }

    protected void SetNewDetialInfoCloseBtnStyle(bool active)
    {
        if (isHorizontal)
        {
            return;
        }

        bool isShown = active && !PreSetNewDetialInfoCloseBtnEnable;
        Header?.SetActiveCloseBtn(isShown);
        if (ui.GetChild("DetailInfoClose") is { } strip && strip.IsVisible == isShown)
        {
            strip.IsVisible = !isShown;
            float move = isShown ? -strip.Height : strip.Height;
            ScrowText.SetPosition(ScrowText.X, ScrowText.Y + move);
            ScrowText.SetSize(ScrowText.Width, ScrowText.Height - move);
        }
    }

    /// <summary>In landscape the panel leaves room for the orientation figure below it.</summary>
    protected virtual void SetBgHeight()
    {
        if (isHorizontal)
        {
            Tick.StartRoutineInvoke(SetBgHeightAsync());
        }
    }

    private IEnumerator SetBgHeightAsync()
    {
        yield return Wait.EndOfFrame;
        if (ui.IsDisposed || ui.GetChild("bg") is not { } ground)
        {
            yield break;
        }

        bool hasFigure = GetScene().modelViewList.Exists(view => view is XiaoRenModelView);
        ground.SetSize(ground.Width, ui.Height * (hasFigure ? PanelOverFigure : TallPanel));
        foreach (string area in (string[])["ScrowText", "ListContent", "ListContent2", "ListContent3", "MultiPanel"])
        {
            if (ui.GetChild(area) is { } part)
            {
                part.SetSize(part.Width, ground.Height - part.Y - LowerMargin);
            }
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
        UiComponent? home = isHorizontal ? ui : Header;
        if (home?.GetChild("fontChoose") is not FontChooseBtnCom sizes)
        {
            Log.Error("font choose com not found");
            return;
        }

        SetFontSize(sizes.defaultSize);
    }

    private void ChangeFontSize(int? size)
    {
        if (size is { } given)
        {
            SetFontSize(given);
        }

        ((isHorizontal ? ui : Header)?.GetChild("fontChoose") as FontChooseBtnCom)?.ChangeDefaultTitle();
    }

    private void SetFontSize(int size)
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
