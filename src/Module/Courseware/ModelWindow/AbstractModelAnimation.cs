namespace Kelto.Module.Courseware;

public enum EnumModelRotationMode
{
    /// <summary>Stands still.</summary>
    Default,

    /// <summary>Turns until the user touches it.</summary>
    Loop,
}

/// <summary>How the model of a page moves by itself.</summary>
public abstract class AbstractModelAnimation(BaseModelView modelView)
{
    protected BaseModelView _modelView { get; } = modelView;

    /// <summary>The callback runs once at the end, or at once when there is nothing to move.</summary>
    public abstract void Execute(Action? onComplete);

    public virtual void OnReceiveMessage(SceneMessageCMD cmd, object? param)
    {
    }

    /// <summary>Ends it without the callback.</summary>
    public virtual void Exit()
    {
    }
}
