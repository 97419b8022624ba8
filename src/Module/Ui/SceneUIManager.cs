using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The pages and panels of one scene.</summary>
public sealed class SceneUIManager
{
    public SceneUIManager(BaseKeltoScene scene) => Scene = scene;

    public BaseKeltoScene Scene { get; }

    public bool IsHorizontal { get; } = UIManager.IsHorizontal;

    public UiComponent? UIPageRoot { get; private set; }

    public SceneObject? UIPanelRoot { get; private set; }

    public Dictionary<FunctionID, BaseFunction> RecordMenuDic { get; } = [];

    public UIGcomponentAgent CreateGcomponentAgent(
        BaseFunction? fun, string packageName, string componentName, bool defaultActive, UIDisplayArea area, int order,
        AnchorPoint anchor) =>
        new(new UiComponent(), this, fun, defaultActive, area);

    /// <summary>Whether no panel of the function is still loading.</summary>
    public bool IsFunctionLoadComponentAll(BaseFunction fun) => true;

    public void DisplayAllPanel()
    {
    }

    public void Open()
    {
    }

    public void Close()
    {
    }

    public void Dispose()
    {
        UIPageRoot?.Dispose();
        UIPanelRoot?.Destroy();
    }

    public void SetFguiTouchEnable(bool active)
    {
    }

    public void ChangeBackground(string backgroundName)
    {
    }

    /// <summary>Closes what stands in the middle of the screen; false when nothing does.</summary>
    public bool ClearAndFreeIfHave() => false;

    public void OccupyScreenCenter(BaseFunction fun)
    {
    }

    public void FreeScreenCenter(BaseFunction fun)
    {
    }
}
