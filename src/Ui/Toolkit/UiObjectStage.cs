using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>Where an object hangs: parent, group and stage, and whether it can be seen.</summary>
public partial class UiObject
{
    private UiGroup? group;

    public UiComponent? Parent { get; internal set; }

    /// <summary>The page root above; none while the object is not shown anywhere.</summary>
    public UiRoot? Root { get; private protected set; }

    public bool IsOnStage => Root is not null;

    /// <summary>The group that the object belongs to: hiding the group hides it, the group's rows place it.</summary>
    public UiGroup? Group
    {
        get => group;
        set
        {
            if (group != value)
            {
                UiGroup? before = group;
                group = value;
                before?.Forget(this);
                value?.Join(this);
                Invalidate();
            }
        }
    }

    /// <summary>Visible by itself, by the pages of its controllers and by its group.</summary>
    public bool IsSeen => TakesRoom && (group?.IsSeen ?? true);

    /// <summary>Cleared off the screen for a while, whatever is shown or hidden meanwhile.</summary>
    public bool IsAway
    {
        get => isAway;
        set
        {
            if (isAway != value)
            {
                isAway = value;
                Invalidate();
            }
        }
    }

    /// <summary>Has a place among its neighbours, which it keeps while their whole group is hidden.</summary>
    internal bool TakesRoom => isVisible && !isAway && !IsHiddenByPage && !(IsOptional && IsEmpty);

    /// <summary>Takes no room while it has nothing to show.</summary>
    public bool IsOptional { get; set; }

    internal virtual bool IsEmpty => false;

    /// <summary>True when the object and all above it are seen and on the stage.</summary>
    public bool IsShown
    {
        get
        {
            UiObject at = this;
            while (at.IsSeen && at.Parent is { } parent)
            {
                at = parent;
            }

            return (at is UiRoot || at.GuestChanged is not null) && at.IsSeen;
        }
    }

    /// <summary>Calls the action at the start of the next frame's pages.</summary>
    public void CallNextFrame(Action action) => World.Current.Single<UiRoot>().CallNext(this, action);

    /// <summary>Runs each frame while the object is shown, after routines and before drawing.</summary>
    protected internal virtual void OnUpdate()
    {
    }

    protected virtual void StageEntered()
    {
    }

    protected virtual void StageLeft()
    {
    }

    internal virtual void EnterStage(UiRoot root)
    {
        if (Root == root)
        {
            return;
        }

        Root = root;
        if (UpdateTable.HasHook(GetType()))
        {
            root.AddUpdated(this);
        }

        Invalidate();
        RefreshTones();
        Guard.Run(this, StageEntered);
    }

    internal virtual void LeaveStage()
    {
        if (Root is not { } root)
        {
            return;
        }

        root.Forget(this);
        Root = null;
        isChanged = false;
        Guard.Run(this, StageLeft);
    }
}

/// <summary>Remembers which classes have a per-frame hook, so that all others cost nothing.</summary>
internal static class UpdateTable
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, bool> known = new();

    public static bool HasHook(Type type) => known.GetOrAdd(type, static asked =>
        asked.GetMethod(nameof(UiObject.OnUpdate), System.Reflection.BindingFlags.Instance
            | System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Public)?.DeclaringType != typeof(UiObject));
}
