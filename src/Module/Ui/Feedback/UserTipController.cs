namespace Kelto.Module;

/// <summary>A help card that shows once. Its button, the back key and going home close it.</summary>
public abstract class UserTipController(string panel)
{
    private BaseKeltoScene? scene; // whose back key the card has taken

    public string Tipstr { get; private set; } = "";

    public Action? EnterAction { get; private set; }

    public static string GetSceneType() => "MODELS";

    /// <summary>Closed first, as the action may show the next card. Nothing of the scene is held on to.</summary>
    public void HidePanel()
    {
        SystemManager.OnHomeBack -= HidePanel;
        scene?.FreeBackKey(panel);
        UIManager.HideModule(NameOfForm, true);
        Action? then = EnterAction;
        (EnterAction, scene) = (null, null);
        then?.Invoke();
    }

    /// <summary>The panel's name in the orientation of now.</summary>
    protected abstract string NameOfForm { get; }

    protected void Show(string tipstr, Action? enterAction)
    {
        (Tipstr, EnterAction) = (tipstr, enterAction);
        SystemManager.OnHomeBack -= HidePanel; // a card may take the place of another
        SystemManager.OnHomeBack += HidePanel;
        scene = SceneManagement.instance.getCurrentScene();
        scene?.TakeBackKey(panel, HidePanel);
        scene?.TakeAlong(Leave);
        UIManager.ShowModule(NameOfForm, false);
    }

    /// <summary>What was to follow belongs to the scene that goes.</summary>
    private void Leave()
    {
        EnterAction = null;
        HidePanel();
    }
}
