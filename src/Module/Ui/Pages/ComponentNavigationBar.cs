/*
 * Forwards a page's title and back click to two bound children, and hides the title when its text
 * is null or empty.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page's bar with back button and title.</summary>
[CustomGComponent("CommonLogin", "ComponentNavigationBar")]
public sealed class ComponentNavigationBar : CustomGComponent
{
    [BindingPath("btn_back")]
    private readonly UiObject _btnBack = null!;

    [BindingPath("title")]
    private readonly UiText _title = null!;

    public string Title
    {
        set
        {
            _title.Text = value;
            _title.IsVisible = !string.IsNullOrEmpty(value);
        }
    }

    public UiEvent OnBackClick => _btnBack.OnClick;

    /// <summary>
    /// Adds to the current height, so a second call adds again.
    /// </summary>
    public override void DoTopAdapter(float height) => Height += height;
}
