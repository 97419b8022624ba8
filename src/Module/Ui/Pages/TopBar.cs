using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page's bar with back button, title and menu.</summary>
[CustomGComponent("Chapter", "TopBar")]
public sealed class TopBar : CustomGComponent
{
    [BindingPath("btn_back")]
    private readonly UiButton _btnBack = null!;

    [BindingPath("title")]
    private readonly UiObject _title = null!;

    [BindingPath("rightMenu")]
    private readonly UiButton _rightMenu = null!;

    public string Title
    {
        set
        {
            _title.Text = value;
            _title.IsVisible = !string.IsNullOrEmpty(value);
        }
    }

    /// <summary>Hidden unless the page has a use for it.</summary>
    public UiButton RightMenu => _rightMenu;

    public UiEvent OnBackClick => _btnBack.OnClick;

    public UiEvent OnRightMenuClick => _rightMenu.OnClick;

    public override void DoTopAdapter(float height) => Height += height;
}
