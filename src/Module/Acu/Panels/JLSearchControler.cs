using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows and hides the search as a panel of the whole program, for the older views.</summary>
public class JLSearchControler
{
    public static JLSearchControler Instance => World.Current.Single<JLSearchControler>();

    public event Action? OnRefreshUI;

    /// <summary>The point whose panel is open.</summary>
    public acu_parent? AcuParent { get; private set; }

    public void RefreshUI() => OnRefreshUI?.Invoke();

    public void ShowJlSearchPanel() => UIManager.ShowModule<JLSearchPanel>(false);

    /// <summary>In the window's other form, with what was typed and chosen.</summary>
    internal void ShowAgain(JLSearchPanel.Entry entered) => UIManager.ShowModule(UIManager.ModuleNameOf<JLSearchPanel>(), entered);

    public void HideJlSearchPanel() => UIManager.HideModule<JLSearchPanel>();

    /// <summary>Kept for those who ask; the point itself has no panel of its own.</summary>
    public void ShowAcuParentPanel(acu_parent acuParent) => AcuParent = acuParent;

    public void HideAcuParentPanel() => AcuParent = null;
}
