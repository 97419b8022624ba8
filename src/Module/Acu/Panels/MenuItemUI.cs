using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One entry of the list of acupoints, or the title above it, which shows a tick while it is chosen.</summary>
public sealed class MenuItemUI(UiComponent face)
{
    public string content { get; private set; } = "";

    public Action<bool>? chooseOrUnChoose { get; private set; }

    public bool IsChosen { get; private set; }

    public UiComponent Face => face;

    public void InitData(string title, Action<bool>? chooseOrUnChoose)
    {
        (content, this.chooseOrUnChoose) = (title, chooseOrUnChoose);
        face.Text = title;
    }

    public void SetButtonActive(bool isChoose)
    {
        IsChosen = isChoose;
        (face as UiButton)?.IsSelected = isChoose;
        face.SetControllerIndex("chosen", isChoose ? 1 : 0);
    }
}
