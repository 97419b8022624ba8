using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A member's name on a page: a button that turns into a field while the name is changed.</summary>
internal sealed class Nickname
{
    private readonly UiObject button;
    private readonly UiInput input;
    private readonly UiController showInput;

    public Nickname(UiObject button, UiComponent field, UiController showInput)
    {
        (this.button, this.showInput) = (button, showInput);
        input = (UiInput)field.GetChild("n49")!;
        button.OnClick.Add(Edit);
        input.OnFocusOut.Add(Take);
        input.OnSubmit.Add(() => UiRoot.Current.Focused = null);
    }

    public string Text
    {
        get => button.Text ?? "";
        set => button.Text = value;
    }

    /// <summary>The field begins with the name, so that leaving it changes nothing.</summary>
    private void Edit()
    {
        input.Text = Text;
        showInput.SelectedIndex = 1;
        input.RequestFocus();
    }

    /// <summary>Nobody is without a name.</summary>
    private void Take()
    {
        kelto_log.kelto_write_log("键盘失去焦点");
        showInput.SelectedIndex = 0;
        if (!string.IsNullOrWhiteSpace(input.Text))
        {
            Text = input.Text.Trim();
        }
    }
}
