/*
 * Opens the help card that has only a text, leaving its state and closing to the base class.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The help card with a text alone.</summary>
public sealed class UserTipTextPanelController() : UserTipController(nameof(UserTipTextPanel))
{
    private const int Layer = 40;

    public static UserTipTextPanelController Instance => World.Current.Single<UserTipTextPanelController>();

    protected override string NameOfForm => nameof(UserTipTextPanel);

    public void ShowPanel(string tipstr, Action? enterAction)
    {
        // Defined before Show, which asks UIManager for the panel by this same name.
        ModuleDefined.GetInstance().AddDefinition(nameof(UserTipTextPanel), true, Layer);
        Show(tipstr, enterAction);
    }
}
