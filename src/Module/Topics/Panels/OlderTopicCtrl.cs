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

    public void OpenPanel() => OpenPanel(before: null);

    /// <summary>Once the window has got another form, the panel in that form goes on from the one that was open.</summary>
    public void FollowWindow()
    {
        if (panel != GetPanelName() && UIManager.GetModule(panel)?.GetPanel() is { } before)
        {
            OpenPanel(before);
        }
    }

    /// <summary>In the form that fits the window now.</summary>
    public abstract string GetPanelName();

    private void OpenPanel(BasePanel? before)
    {
        panel = GetPanelName();
        UIManager.ShowModule(panel, before);
    }
}
