using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A function's page. The function keeps it for the page's whole life and shows, wires, colours and fits the page
/// through it.
/// </summary>
public sealed partial class UIGcomponentAgent
{
    private const float Faded = 0.35f;

    public UIGcomponentAgent(UiComponent view, SceneUIManager uiManager, BaseFunction? fun, bool active, UIDisplayArea area)
    {
        TargetPanel = view;
        UImanager = uiManager;
        Function = fun;
        Active = active;
        Area = area;
        view.IsEnabled = false;
        view.IsVisible = false;
        UniversalPanel = new UniversalUIComponent(this);
    }

    public UiComponent TargetPanel { get; }

    /// <summary>The room for the status bar that the page got by itself.</summary>
    public TopAdapter? TopAdapter { get; internal set; }

    public UIDisplayArea Area { get; }

    public SceneUIManager UImanager { get; }

    public BaseFunction? Function { get; }

    /// <summary>The page is meant to be seen.</summary>
    public bool Active { get; set; }

    public UniversalUIComponent UniversalPanel { get; }

    public ChangeColorManager ccManager { get; } = new();

    public void Enable() => TargetPanel.IsEnabled = true;

    public void Show()
    {
        Active = true;
        UImanager.Show(this, null);
        ChangeColor();
    }

    public void Hide()
    {
        Active = false;
        UImanager.Hide(this);
    }

    public void SetShown(bool isShown)
    {
        if (isShown)
        {
            Show();
        }
        else
        {
            Hide();
        }
    }

    /// <summary>Puts the page over all scenes' pages, or takes it off there.</summary>
    public void Display(bool visible)
    {
        if (visible)
        {
            UiRoot.Current.AddChild(TargetPanel);
        }
        else
        {
            UiRoot.Current.RemoveChild(TargetPanel);
        }
    }

    public void Display(UiObject obj, bool b)
    {
        obj.IsTouchable = b;
        obj.IsVisible = b;
    }

    public void Dispose()
    {
        (TargetPanel.Parent as KeptFormFrame)?.Dispose();
        UiRoot.Current.RemoveChild(TargetPanel);
        TargetPanel.Dispose();
    }

    public void DisableAndFade(UiObject obj, bool b)
    {
        obj.IsEnabled = b;
        FadeAndNoDisable(obj, b);
    }

    public void FadeAndNoDisable(UiObject obj, bool b) => obj.Alpha = b ? 1 : Faded;

    public void DisableNoFade(UiObject obj, bool b) => obj.IsEnabled = b;

    /// <summary>Gives the whole page the colours of the theme.</summary>
    public void ChangeColor() => ccManager.ChangeColor(TargetPanel);

    public void ChangeColor(UiObject obj) => ccManager.ChangeColor(obj);

    /// <summary>Colours a button for a state, which it keeps through changes of the theme.</summary>
    public void SetButtonColor(UiComponent gComponent, ButtonSate state) => ccManager.SetButtonColor(gComponent, state);

    /// <summary>The page's direct child; what is missing is one error line.</summary>
    private UiObject? FindChild(string name, string complaint)
    {
        UiObject? found = TargetPanel.GetChild(name);
        if (found is null)
        {
            kelto_log.error_log(complaint);
        }

        return found;
    }
}
