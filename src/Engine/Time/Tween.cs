/*
 * Moves a value over time: the TweenList of the world calls Advance, which adds the frame's
 * seconds to elapsed, puts the share through Curve and hands the result to apply. The factories
 * wrap a reader and a writer into that callback and go through Start, which needs a current world
 * to add the tween to. Ease, Again, Steadily and Then return the tween itself, so they can be
 * chained before it first moves.
 */
using System.Numerics;

namespace Kelto.Engine;

/// <summary>A value on its way from one state to another. Starts at once, ends silently when its target goes.</summary>
public sealed class Tween : IPending
{
    private const float LongestSteadyStep = 0.04f;
    private readonly object? target;
    private readonly Action<float> apply;
    private float elapsed;
    private int repeatsLeft;
    private bool isSteady;

    internal Tween(object? target, float seconds, Action<float> apply)
    {
        this.target = target;
        this.apply = apply;
        Seconds = seconds;
    }

    public float Seconds { get; }

    public bool IsDone { get; private set; }

    public bool IsPaused { get; set; }

    private Func<float, float> Curve { get; set; } = Easing.Out;

    private Action? Completed { get; set; }

    /// <summary>
    /// A null target, or one of another type, never counts as gone; such a tween runs until it ends
    /// or is killed.
    /// </summary>
    private bool IsTargetGone => target is SceneThing { IsGone: true } or Place { Object.IsGone: true };

    public static Tween Move(Place place, Vector3 to, float seconds) =>
        Vector(place, () => place.Position, to, seconds, value => place.Position = value);

    public static Tween MoveLocal(Place place, Vector3 to, float seconds) =>
        Vector(place, () => place.LocalPosition, to, seconds, value => place.LocalPosition = value);

    public static Tween Scale(Place place, Vector3 to, float seconds) =>
        Vector(place, () => place.LocalScale, to, seconds, value => place.LocalScale = value);

    public static Tween Rotate(Place place, Quaternion to, float seconds)
    {
        Quaternion? from = null;
        return Start(place, seconds, share => place.Rotation = Quaternion.Slerp(from ??= place.Rotation, to, share));
    }

    /// <summary>Any number; the start value is read when the tween first moves.</summary>
    public static Tween Number(object? target, Func<float> read, float to, float seconds, Action<float> write)
    {
        // Filled at the first move and then kept, so with Again each round starts from the same
        // value, not from where the last one ended.
        float? from = null;
        return Start(target, seconds, share => write(float.Lerp(from ??= read(), to, share)));
    }

    public static Tween Vector(object? target, Func<Vector3> read, Vector3 to, float seconds, Action<Vector3> write)
    {
        Vector3? from = null;
        return Start(target, seconds, share => write(Vector3.Lerp(from ??= read(), to, share)));
    }

    /// <summary>Calls back with the eased share from 0 to 1.</summary>
    public static Tween Start(object? target, float seconds, Action<float> apply)
    {
        var tween = new Tween(target, seconds, apply);
        World.Current.Single<TweenList>().Add(tween);
        return tween;
    }

    public static void Kill(object target) => World.Current.Single<TweenList>().Kill(target);

    public static void PauseAll(object target, bool paused = true) =>
        World.Current.Single<TweenList>().Pause(target, paused);

    public Tween Ease(Func<float, float> curve)
    {
        Curve = curve;
        return this;
    }

    /// <summary>Runs this often again after the first time; -1 for ever.</summary>
    public Tween Again(int times)
    {
        repeatsLeft = times;
        return this;
    }

    /// <summary>Doesn't jump where a frame took long, as the one does that builds what comes in.</summary>
    public Tween Steadily()
    {
        isSteady = true;
        return this;
    }

    public Tween Then(Action completed)
    {
        Completed += completed;
        return this;
    }

    /// <summary>Ends where it is, without its completion.</summary>
    public void Kill() => IsDone = true;

    internal bool Aims(object what) =>
        ReferenceEquals(target, what) || (target is Place place && ReferenceEquals(place.Object, what));

    internal void Advance(float seconds)
    {
        if (IsDone || IsPaused)
        {
            return;
        }

        if (IsTargetGone)
        {
            IsDone = true;
            return;
        }

        // A frame of 0.5 seconds moves a steady tween on by only 0.04, so it may take longer than
        // Seconds.
        elapsed += isSteady ? Math.Min(seconds, LongestSteadyStep) : seconds;
        bool isAtEnd = elapsed >= Seconds;
        // The end gives exactly Curve(1), however far elapsed has overshot. A length of 0 is at
        // its end at once, so nothing is divided by zero.
        apply(isAtEnd ? Curve(1) : Curve(elapsed / Seconds));
        if (!isAtEnd)
        {
            return;
        }

        if (repeatsLeft != 0)
        {
            // From 2 the count goes to 1 and 0, and the tween plays three times in all; -1 stays
            // as it is and never runs out.
            repeatsLeft -= repeatsLeft > 0 ? 1 : 0;
            elapsed = 0;
            return;
        }

        // Set before the callback, which so finds the tween done already.
        IsDone = true;
        Completed?.Invoke();
    }
}
