using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The base of the module's own components: pages, panels, bars and rows. Fields marked with
/// <see cref="BindingPathAttribute"/> are filled before anybody gets the component.
/// </summary>
public abstract class CustomGComponent : UiComponent
{
    /// <summary>Whether the page's scene runs in landscape.</summary>
    public bool isHorizontal { get; internal set; }

    /// <summary>Set when the component is a page of a function.</summary>
    public UIGcomponentAgent? FrameParams { get; internal set; }

    protected UiObject? _titleObject { get; private set; }

    protected UiObject? _iconObject { get; private set; }

    /// <summary>The page's scene has come back to the front.</summary>
    public virtual void RestoreToFront()
    {
    }

    /// <summary>Grows the page's header by the height of the status bar.</summary>
    public virtual void DoTopAdapter(float height)
    {
    }

    /// <summary>Runs once when the component has become a page; steps of the back key are registered here.</summary>
    public virtual void InitPhysicalEvent()
    {
    }

    /// <summary>Takes out what was passed to this page's scene.</summary>
    public Dictionary<string, object?>? PopSceneParams() =>
        FrameParams?.Function is { } function ? SceneManagement.instance.PopParams(function.GetScene().SceneNoun) : null;

    /// <summary>One value passed to this page's scene; it stays there.</summary>
    public T GetSceneParams<T>(string key, T defaultValue) => FrameParams?.Function is { } function
        ? SceneManagement.instance.GetParam(function.GetScene().SceneNoun, key, defaultValue)
        : defaultValue;

    /// <summary>Registers or changes a step of the back key in this page's scene.</summary>
    public void PhysicalReturnUpdate(string name, Action? action, bool isNeedExecute, bool isNeedRetain) =>
        FrameParams?.Function?.GetScene().PhysicalReturnUpdate(name, action, isNeedExecute, isNeedRetain);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _titleObject = GetChild("title");
        _iconObject = GetChild("icon");
        BindingPathAttribute.AutoBindPath(this, this);
    }
}
