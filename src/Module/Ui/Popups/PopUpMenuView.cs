using System.Globalization;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// An overlay inside a page with three faces: save or not, quit or not, and a short text. The page makes it once,
/// hidden, and shows it when it asks.
/// </summary>
public sealed class PopUpMenuView : UiComponent
{
    private const int TooLong = 11;

    private StyleType _styleType;
    private UiController? Style;
    private UiController? change;
    private UiButton closeSaveUI = null!;
    private UiButton closeUpLoad = null!;
    private UiInput inputtext = null!;
    private UiText ratiotext = null!;
    private UiButton leftBtn = null!;
    private UiButton rightBtn = null!;
    private UiButton confirm = null!;

    public enum StyleType
    {
        SavePop,
        QuitPop,
        InputPop,
    }

    public StyleType styleType
    {
        get => _styleType;
        set
        {
            _styleType = value;
            UpdateStyle();
        }
    }

    /// <summary>Sets what the answers do. The face and whether it is seen are the caller's; answers don't close it.</summary>
    public void ShowDialog(Action? onLeftButtonClick, Action? onRightButtonClick, Action? closeSave)
    {
        leftBtn.OnClick.Set(() => onLeftButtonClick?.Invoke());
        rightBtn.OnClick.Set(() => onRightButtonClick?.Invoke());
        closeSaveUI.OnClick.Set(() =>
        {
            closeSave?.Invoke();
            Close();
        });
    }

    /// <summary>Asks for a text of at most ten characters.</summary>
    /// <param name="onConfirm">Takes the text; who stops the event refuses it, and the user can mend it.</param>
    /// <param name="closeUp">Nothing was confirmed.</param>
    public void ShowInputDialog(Action<UiEventContext>? onConfirm, Action? closeUp)
    {
        styleType = StyleType.InputPop;
        IsVisible = true;
        UpdateRatioText();
        inputtext.OnChanged.Set(() =>
        {
            UpdateRatioText();
            confirm.IsEnabled = (inputtext.Text ?? "").Length < TooLong;
        });
        confirm.OnClick.Set(() =>
        {
            var answer = new UiEventContext("confirm", this) { Data = inputtext.Text };
            onConfirm?.Invoke(answer);
            if (answer.IsStopped)
            {
                inputtext.RequestFocus();
                return;
            }

            Close();
        });
        closeUpLoad.OnClick.Set(() =>
        {
            closeUp?.Invoke();
            Close();
        });
        inputtext.RequestFocus();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        Style = GetController("Style");
        change = GetController("change");
        closeSaveUI = (UiButton)GetChild("closeSaveUI")!;
        closeUpLoad = (UiButton)GetChild("closeUpLoad")!;
        inputtext = (UiInput)GetChild("inputtext")!;
        ratiotext = (UiText)GetChild("ratiotext")!;
        leftBtn = (UiButton)GetChild("notSave")!;
        rightBtn = (UiButton)GetChild("save")!;
        confirm = (UiButton)GetChild("confirm")!;
        inputtext.OnFocusOut.Add(() =>
        {
            kelto_log.error_log("键盘失去焦点");
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.EngineSearchInputFocusOut, "");
        });
    }

    private static void Select(UiController? controller, int page)
    {
        if (controller is not null)
        {
            controller.SelectedIndex = page;
        }
    }

    private void UpdateStyle()
    {
        if (_styleType != StyleType.InputPop)
        {
            Select(Style, (int)_styleType);
        }

        Select(change, _styleType == StyleType.InputPop ? 1 : 0);
    }

    private void UpdateRatioText()
    {
        int length = (inputtext.Text ?? "").Length;
        string number = length.ToString(CultureInfo.InvariantCulture);
        ratiotext.SetVar("num", length < TooLong ? number : $"[color=#FF0000]{number}[/color]").FlushVars();
    }

    private void Close() => IsVisible = false;
}
