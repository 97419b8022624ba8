/*
 * Plays steps that change the alpha, place, size, scale or rotation of a component or its children
 * over time. Play and PlayReverse both go through Run, which ends a running tween, shows the first
 * picture and starts a tween that calls Show with a time in seconds. Show works out each step's
 * share at that time and Apply writes the value between From and To. Nothing is remembered between
 * frames, so any time can be shown directly, which is how reverse play and stopping at the end
 * work.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>One change of a transition: a property of a child from one value to another.</summary>
public sealed record UiTransitionStep(string Target, UiMotion Motion, float[] From, float[] To)
{
    public float Start { get; init; }

    public float Seconds { get; init; } = 0.2f;
}

public enum UiMotion
{
    Alpha,
    Move,
    Size,
    Scale,
    Turn,
}

/// <summary>A named animation of a component's children.</summary>
public sealed class UiTransition(UiComponent owner, string name)
{
    private readonly List<UiTransitionStep> steps = [];
    private Tween? running;

    public string Name { get; } = name;

    /// <summary>
    /// The end of the step that finishes last: steps of 0 to 0.3 and 0.2 to 0.6 seconds give 0.6.
    /// </summary>
    public float Seconds => steps.Count == 0 ? 0 : steps.Max(step => step.Start + step.Seconds);

    /// <summary>
    /// Order matters: steps are applied in list order, so of two begun steps for the same property
    /// the one added later wins.
    /// </summary>
    public void Add(UiTransitionStep step) => steps.Add(step);

    public void Play(Action? completed = null) => Run(false, completed);

    public void PlayReverse(Action? completed = null) => Run(true, completed);

    /// <summary>Ends the animation where it is, or at its end.</summary>
    public void Stop(bool setToEnd = false)
    {
        running?.Kill();
        running = null;
        if (setToEnd)
        {
            Show(Seconds);
        }
    }

    private void Run(bool backwards, Action? completed)
    {
        // Ends the tween before, so that two never write to the same children.
        Stop();
        float all = Seconds;
        Show(backwards ? all : 0);
        // The tween stays linear because Show eases each step by itself. Backwards, a share of
        // 0.25 in 2 seconds shows the time 1.5.
        running = Tween.Start(owner, all, share => Show(all * (backwards ? 1 - share : share))).Ease(Easing.Linear);
        if (completed is not null)
        {
            running.Then(completed);
        }
    }

    private void Show(float time)
    {
        foreach (UiTransitionStep step in steps)
        {
            UiObject? target = step.Target.Length == 0 ? owner : owner.GetChildByPath(step.Target);
            // A move that starts at 0.5 must not put its From over a move of the same child that
            // started at 0, so it waits for its time.
            if (target is null || (time < step.Start && HasEarlier(step)))
            {
                continue;
            }

            // A step without length counts as done, which also avoids dividing by zero. Otherwise
            // start 0.2, length 0.4 and time 0.3 give a share of 0.25.
            float share = step.Seconds <= 0 ? 1 : Math.Clamp((time - step.Start) / step.Seconds, 0, 1);
            // The ends skip the easing, so From and To are met exactly.
            Apply(target, step, share is 0 or 1 ? share : Easing.Enter(share));
        }
    }

    /// <summary>Before its time a step shows where it begins, unless another one still moves the same thing.</summary>
    private bool HasEarlier(UiTransitionStep step) => steps.Exists(other =>
        other.Start < step.Start && other.Target == step.Target && other.Motion == step.Motion);

    private static void Apply(UiObject target, UiTransitionStep step, float share)
    {
        // Move, Size and Scale read two numbers from both arrays, Alpha and Turn one; shorter
        // arrays throw here.
        float Value(int at) => float.Lerp(step.From[at], step.To[at], share);
        switch (step.Motion)
        {
            case UiMotion.Alpha:
                target.Alpha = Value(0);
                break;
            case UiMotion.Move:
                target.Position = new Vector2(Value(0), Value(1));
                break;
            case UiMotion.Size:
                target.Size = new Vector2(Value(0), Value(1));
                break;
            case UiMotion.Scale:
                target.Scale = new Vector2(Value(0), Value(1));
                break;
            case UiMotion.Turn:
                target.Rotation = Value(0);
                break;
        }
    }
}
