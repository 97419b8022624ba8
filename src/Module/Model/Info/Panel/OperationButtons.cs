using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The toggles that hide or fade the selected parts, or all others. At most one is on.
/// </summary>
/// <param name="page">The page that colours the buttons.</param>
/// <param name="holder">What the buttons lie in.</param>
/// <param name="operate">Does something with the selected parts.</param>
/// <param name="count">Counts the use of a button.</param>
internal sealed class OperationButtons(
    UIGcomponentAgent page, UiComponent holder, Action<KeltoSelectType> operate, Action<BuryKey> count)
{
    private static readonly Toggle[] toggles =
    [
        new("hide", KeltoSelectType.Hide, KeltoSelectType.CancelHide, SelectManagerState.AlwaysHide,
            BuryKey.num_engine_rn_menu_hideSelect, OnlySingleClick: true),
        new("hideOther", KeltoSelectType.HideOthers, KeltoSelectType.CancelHideOthers, SelectManagerState.AlwaysHideOthers,
            BuryKey.num_engine_rn_menu_hideOther, OnlySingleClick: true),
        new("fade", KeltoSelectType.Transparent, KeltoSelectType.CancelTransparent, SelectManagerState.AlwaysTransparent,
            BuryKey.num_engine_rn_menu_alphaSelect, OnlySingleClick: false),
        new("fadeOther", KeltoSelectType.TransparentOthers, KeltoSelectType.CancelTransparentOthers,
            SelectManagerState.AlwaysTransparentOthers, BuryKey.num_engine_rn_menu_alphaOther, OnlySingleClick: false),
    ];

    public void Bind()
    {
        foreach (Toggle toggle in toggles)
        {
            if (ButtonOf(toggle) is { } button)
            {
                button.Data = "GP:Normal-Select";
                button.OnClick.Set(context => Tap(toggle, button, context.ClickCount));
            }
        }
    }

    /// <summary>Shows what is done to the selected parts.</summary>
    public void Follow(SelectManagerState state) => Mark(toggle => toggle.State == state);

    public void Reset() => Mark(_ => false);

    public void MarkFadeOthers() => page.SetBtnState(holder.GetChild("fadeOther") as UiButton, true);

    private UiButton? ButtonOf(Toggle toggle) => holder.GetChild(toggle.Button) as UiButton;

    private void Mark(Predicate<Toggle> isOn)
    {
        foreach (Toggle toggle in toggles)
        {
            page.SetBtnState(ButtonOf(toggle), isOn(toggle));
        }
    }

    private void Tap(Toggle toggle, UiButton button, int clicks)
    {
        if (toggle.OnlySingleClick && clicks != 1)
        {
            button.IsSelected = !button.IsSelected; // the second click flipped it, but means nothing
        }
        else if (button.IsSelected)
        {
            operate(toggle.On);
            Mark(other => other == toggle);
        }
        else
        {
            operate(toggle.Off);
            page.SetBtnState(button, false);
        }

        count(toggle.Key);
    }

    /// <summary>A button with what it does when switched on and off, and the state that it stands for.</summary>
    private sealed record Toggle(
        string Button, KeltoSelectType On, KeltoSelectType Off, SelectManagerState State, BuryKey Key, bool OnlySingleClick);
}
