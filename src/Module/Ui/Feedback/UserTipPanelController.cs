/*
 * Opens the help card with a picture, keeping the picture here while the base class handles text,
 * action and closing.
 */
using Kelto.Engine;
using Kelto.Ui;

namespace Kelto.Module;

/// <summary>The help card with a picture.</summary>
public sealed class UserTipPanelController() : UserTipController(nameof(UserTipPanel))
{
    public static UserTipPanelController Instance => World.Current.Single<UserTipPanelController>();

    public Picture? TipPic { get; private set; }

    protected override string NameOfForm => UIManager.ModuleNameOf<UserTipPanel>();

    public void ShowPanel(string tipstr, Picture? tipPic, Action? enterAction)
    {
        // Set before Show, since the panel reads it while opening.
        TipPic = tipPic;
        Show(tipstr, enterAction);
    }
}
