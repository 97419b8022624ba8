/*
 * Switches a bar entry between closed and open, with Switch keeping the flag, the icons and the
 * content area in step. The owner assigns the parts first and then calls AddOpenAndCloseListener,
 * which wires the buttons; a part that is null is skipped.
 */
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>An entry of a bottom bar that opens and closes its own content. The bar keeps several entries apart.</summary>
public sealed class BottomItem : Component
{
    private Action? _openAction;
    private Action? _closeAction;

    /// <summary>The icons for closed and open.</summary>
    public Picture?[] routeSprites { get; set; } = new Picture?[2];

    public CanvasImage? route { get; set; }

    public SceneObject? content { get; set; }

    public CanvasButton? shut { get; set; }

    public CanvasButton? routeBtn { get; set; }

    public ThemeInitSprite? iconText { get; set; }

    public CanvasText? contentTxt { get; set; }

    public bool IsSelected { get; private set; }

    /// <summary>
    /// Changes only the icon; IsSelected, the content and the actions stay untouched.
    /// </summary>
    public void SetSelectedIcon() => ShowIcon(true);

    public void SetUnSelectedIcon() => ShowIcon(false);

    /// <summary>Sets what opening and closing do; earlier actions are forgotten.</summary>
    public void AddOpenAndCloseListener(Action? openAction, Action? closeAction)
    {
        _openAction = openAction;
        _closeAction = closeAction;
        shut?.OnClick.Clear();
        shut?.OnClick.Add(CloseContent);
        // Without this a second call would leave two handlers, and one click would open and close
        // again at once.
        routeBtn?.OnClick.Clear();
        routeBtn?.OnClick.Add(ClickRouteBtn);
    }

    public void SetTxtTypeContent(string contentStr)
    {
        if (contentTxt is not null)
        {
            contentTxt.Text = contentStr;
        }
    }

    public void OpenContent() => Switch(true, _openAction);

    public void CloseContent() => Switch(false, _closeAction);

    private void ClickRouteBtn()
    {
        if (IsSelected)
        {
            CloseContent();
        }
        else
        {
            OpenContent();
        }
    }

    private void Switch(bool isOpen, Action? action)
    {
        // Set before the action runs, so the action already reads the new state. Opening an entry
        // that is open runs its action again.
        IsSelected = isOpen;
        ShowIcon(isOpen);
        if (content.Alive() is { } area)
        {
            area.IsOn = isOpen;
        }

        action?.Invoke();
    }

    private void ShowIcon(bool isSelected)
    {
        if (route is not null)
        {
            // Index 0 is closed and 1 open, so the array needs both places, though either may hold
            // null.
            route.Picture = routeSprites[isSelected ? 1 : 0];
        }

        iconText?.SetSelectStateOnBtn(isSelected);
    }
}
