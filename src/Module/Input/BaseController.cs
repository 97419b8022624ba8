/*
 * Ties a controller's OnUpdate and OnLateUpdate to the events of SystemManager from Enter until
 * Exit. Each Enter needs one Exit: entered twice, a controller would run twice a frame, and one
 * Exit would take off only one of the two.
 */
namespace Kelto.Module;

/// <summary>A controller without a scene object; while entered it gets its turn every frame.</summary>
public abstract class BaseController
{
    public virtual void OnStart()
    {
    }

    public virtual void OnUpdate()
    {
    }

    public virtual void OnLateUpdate()
    {
    }

    public virtual void Enter()
    {
        SystemManager.Instance.OnUpdate += OnUpdate;
        SystemManager.Instance.OnLateUpdate += OnLateUpdate;
    }

    public virtual void Exit()
    {
        SystemManager.Instance.OnUpdate -= OnUpdate;
        SystemManager.Instance.OnLateUpdate -= OnLateUpdate;
    }

    public virtual void Init(string appId, string type)
    {
    }

    /// <summary>
    /// Throws unless a subclass overrides it, so one without a panel must not be asked for its
    /// name.
    /// </summary>
    public virtual string GetPanelName() => throw new NotImplementedException();

    public abstract string GetSceneType();

    public virtual void ShowPanel() => SetCustomThemConfig(true);

    public virtual void HidePanel() => SetCustomThemConfig(false);

    public virtual void SetCustomThemConfig(bool active)
    {
    }
}
