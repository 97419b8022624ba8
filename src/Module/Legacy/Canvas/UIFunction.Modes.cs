/*
 * Holds two modes that mark their button and tell the program around when they change. Quick
 * hiding lives as a flag in the registry and starts at once, with its explanation shown alongside.
 * The cursor lives in isCursor and on its first use starts only when the explanation is closed.
 * IsFirstTime remembers in the settings which explanations have been given.
 */
using Kelto.Engine;
using Kelto.Ui;

namespace Kelto.Module;

/// <summary>Quick hiding and the cursor; the first use of each explains it.</summary>
public sealed partial class UIFunction
{
    private const int CursorExplanation = 112;

    public Picture? QuickHideHelpSp { get; set; }

    public Picture? CursorHelpSp { get; set; }

    /// <summary>The cursor is on.</summary>
    public bool isCursor { get; private set; }

    /// <summary>Switches the mode in which a tap hides.</summary>
    public void OpenQuickHide()
    {
        if (Registry.isHideChoose)
        {
            // CloseQuickHide sends no message itself, so the one for a tap on the button follows
            // here.
            CloseQuickHide();
            EngineMessageManager.SendMessageToRN("CloseQuickHide", null, "");
            return;
        }

        // Nothing waits for this card: it gets no action for its closing, and the mode goes on
        // below.
        if (IsFirstTime("QHHelp"))
        {
            ShowCard("<color=#00BBE4>单击</color>模型可以快速<color=#00BBE4>隐藏</color>模型", QuickHideHelpSp, null);
        }

        Registry.isHideChoose = true;
        OlderCanvas.Mark(Button_QuickHide, true);
        EngineMessageManager.SendMessageToRN("OpenQuickHide", null, "");
    }

    public void CloseQuickHide()
    {
        Registry.isHideChoose = false;
        OlderCanvas.Mark(Button_QuickHide, false);
    }

    /// <summary>Goes on at once, or when the explanation is closed.</summary>
    public void ShowCursorTip(Action goOn)
    {
        if (IsFirstTime("CsHelp"))
        {
            // The action travels with the card and runs on its closing; on later uses it is called
            // directly.
            ShowCard(MultiLanguageSystem.Instance.GetTxtContent(CursorExplanation), CursorHelpSp, goOn);
        }
        else
        {
            goOn();
        }
    }

    public void ShowCursorMode() => ShowCursorTip(OpenCursorMode);

    public void OpenCursorMode() => SwitchCursor(true);

    public void HideCursorMode() => SwitchCursor(false);

    public void ResetCursorMode()
    {
        // Without this check a message about closing would go out for a cursor that was never on.
        if (isCursor)
        {
            HideCursorMode();
        }
    }

    public void ShowTip(Picture? picture, Action? action) =>
        ShowCard("<color=#00BBE4></color>全新AR体验正在升级中,敬请期待", picture, action);

    private static void ShowCard(string text, Picture? picture, Action? closed)
    {
        // A card without a picture has a panel of its own; both panels get the same closing
        // action.
        if (picture is null)
        {
            UserTipTextPanelController.Instance.ShowPanel(text, closed);
        }
        else
        {
            UserTipPanelController.Instance.ShowPanel(text, picture, closed);
        }
    }

    private void SwitchCursor(bool isOn)
    {
        isCursor = isOn;
        OlderCanvas.Mark(Button_Help, isOn);
        if (isOn)
        {
            CursorModePanelCtrl.Instance.ShowCursor();
        }
        else
        {
            CursorModePanelCtrl.Instance.HideCursor();
        }

        EngineMessageManager.SendMessageToRN(isOn ? "OpenCursorMode" : "CloseCursorMode", null, "");
    }

    private bool IsFirstTime(string setting)
    {
        // Asking uses up the answer: 1 is stored right away, so the first call gives true and
        // later ones false, even if the card was never closed.
        bool isFirst = World.Settings.GetInt(setting) != 1;
        World.Settings.Set(setting, 1);
        return isFirst;
    }
}
