namespace Kelto.Module;

/// <summary>A topic in the older view that has a panel in place of the main canvas.</summary>
public abstract class OlderTopicCtrl
{
    private string panel = "";

    public virtual void Enter()
    {
        OpenPanel();
        SceneManagement.SendEndTitleMsg();
    }

    /// <summary>The window may have got another form since the panel was opened.</summary>
    public virtual void Exit() => UIManager.HideModule(panel, true);

    public void OpenPanel()
    {
        panel = GetPanelName();
        UIManager.ShowModule(panel);
    }

    /// <summary>In the form that fits the window now.</summary>
    public abstract string GetPanelName();
}
