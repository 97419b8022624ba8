using System.Collections;

namespace Kelto.Engine;

/// <summary>A piece of behaviour or data on an object. Override only the callbacks that are needed.</summary>
public abstract class Component : SceneThing
{
    private bool isOn = true;

    public SceneObject Object { get; private set; } = null!;

    public Place Place => Object.Place;

    public World World => Object.World;

    /// <summary>The component's own switch; off means no callbacks per frame.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn != value && !IsGone)
            {
                isOn = value;
                if (Object is not null)
                {
                    FollowSwitch();
                }
            }
        }
    }

    /// <summary>True while the component works: it and all objects above it are switched on.</summary>
    public bool IsWorking { get; private set; }

    internal bool WasCreated { get; private set; }

    internal bool WasStarted { get; set; }

    internal CallbackKinds Callbacks { get; private set; }

    /// <summary>Starts a routine that ends with this component; its first step runs inside this call.</summary>
    public Routine Run(IEnumerator steps) => World.Routines.Start(this, steps);

    public void Stop(Routine? routine) => World.Routines.Stop(routine);

    public void Stop(IEnumerator? steps) => World.Routines.Stop(this, steps);

    public void StopRoutines() => World.Routines.StopAllOf(this);

    /// <summary>Calls the action once after some seconds of game time.</summary>
    public Routine After(float seconds, Action action) => Run(Routines.After(seconds, action));

    /// <summary>Calls the action at once and then again each time the seconds have passed.</summary>
    public Routine Repeat(float seconds, Action action) => Run(Routines.Repeat(seconds, action));

    /// <summary>Removes the component at the end of the frame.</summary>
    public void Destroy() => World.Objects.DestroyLater(this);

    public void DestroyNow() => World.Objects.DestroyNow(this);

    public override string ToString() => $"{Object?.Name} ({GetType().Name})";

    /// <summary>Once, when the object first is switched on; for most objects inside the call that adds the component.</summary>
    protected internal virtual void Created()
    {
    }

    /// <summary>Inside the call that switches the component on.</summary>
    protected internal virtual void SwitchedOn()
    {
    }

    protected internal virtual void SwitchedOff()
    {
    }

    /// <summary>Once, before the component's first frame.</summary>
    protected internal virtual void Started()
    {
    }

    /// <summary>Every 0.02 seconds of game time.</summary>
    protected internal virtual void FixedTick()
    {
    }

    protected internal virtual void FrameTick()
    {
    }

    /// <summary>Each frame after routines and animations.</summary>
    protected internal virtual void LateTick()
    {
    }

    protected internal virtual void Destroyed()
    {
    }

    /// <summary>The object has come below another one; its place in the world was kept or its local values were.</summary>
    protected internal virtual void ParentChanged(bool keptWorldPlace)
    {
    }

    /// <summary>A named message to all components of an object.</summary>
    protected internal virtual void Receive(string message, object? value)
    {
    }

    /// <summary>Another collider has begun, goes on or has stopped to touch this object's collider.</summary>
    protected internal virtual void Contact(ContactPhase phase, Component other)
    {
    }

    /// <summary>A pointer enters, leaves, presses, releases or clicks this object's collider.</summary>
    protected internal virtual void Pointer(PointerStep step)
    {
    }

    internal void Attach(SceneObject owner)
    {
        Object = owner;
        Callbacks = CallbackTable.Of(GetType());
    }

    internal void FollowSwitch()
    {
        if (!WasCreated && Object.IsOnInTree)
        {
            WasCreated = true;
            Guard.Run(this, Created);
        }

        if (!Object.IsOnInTree)
        {
            StopRoutines(); // also of a component that is switched off itself
        }

        bool now = isOn && Object.IsOnInTree && WasCreated && !IsGone;
        if (now != IsWorking)
        {
            IsWorking = now;
            World.Objects.Touch();
            Guard.Run(this, now ? SwitchedOn : SwitchedOff);
        }
    }

    internal void End()
    {
        if (IsGone)
        {
            return;
        }

        isOn = false;
        if (IsWorking)
        {
            IsWorking = false;
            Guard.Run(this, SwitchedOff);
        }

        StopRoutines();
        if (WasCreated)
        {
            Guard.Run(this, Destroyed);
        }

        IsGone = true;
    }
}

public enum ContactPhase
{
    Begun,
    Held,
    Ended,
}

public enum PointerStep
{
    Entered,
    Left,
    Pressed,
    Released,
    Clicked,
}
