using System.Collections;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>The animation of one element. The element is hidden until its turn comes.</summary>
public abstract class BaseElementAnimation(XmlAnimation record)
{
    private readonly List<Action> _onComplete = [];
    private Routine? _routine;
    private bool _dirtyComplete;

    public int ID { get; } = record.id;

    /// <summary>Seconds.</summary>
    public float Duration { get; } = record.duration;

    public EnumAnimationTrigger Trigger { get; } = record.trigger;

    public EnumAnimationDirection Direction { get; } = record.direction;

    public bool IsPlaying { get; private set; }

    public bool IsComplete { get; private set; }

    private EnumAfterAnimationType AfterAndHide { get; } = record.afterAnimationType;

    /// <summary>An effect that doesn't exist for this kind of element is a fly-in.</summary>
    public static BaseElementAnimation Create(EnumElementType kind, XmlAnimation record, SceneObject target)
    {
        Type type = AnimationDefineAttribute.Find<BaseElementAnimation>(kind, record.effect, ConstElementAnimationType.FLY, static effect =>
            kelto_log.LogWarning($"缺少{effect}的动画功能实现！！！,替换为Fly类型"));
        return (BaseElementAnimation)(type.GetConstructor([typeof(XmlAnimation), typeof(SceneObject)])?.Invoke([record, target])
            ?? throw new InvalidOperationException("Constructor not found."));
    }

    public void Play()
    {
        if (!IsPlaying)
        {
            (IsPlaying, IsComplete, _dirtyComplete) = (true, false, false);
            _routine = Tick.StartRoutineInvoke(Run());
        }
    }

    /// <summary>Ends it at once; one that has never begun shows its element too.</summary>
    public void Skip()
    {
        if (!IsComplete)
        {
            Tick.StopRoutineInvoke(_routine);
            OnSkip();
            End();
        }
    }

    public bool TryHideOnNextClick()
    {
        bool mustHide = AfterAndHide == EnumAfterAnimationType.HideOnNextMouseClick;
        if (mustHide)
        {
            OnHide();
        }

        return mustHide;
    }

    public void SetOnComplete(Action action) => _onComplete.Add(action);

    /// <summary>The effect is over; the animation ends with the next frame.</summary>
    public void Complete() => _dirtyComplete = true;

    /// <summary>Begins an effect that goes on by itself and calls <see cref="Complete"/>; false for one that has steps.</summary>
    protected virtual bool InstantExecute() => false;

    protected virtual IEnumerator ExecuteRoutine()
    {
        Complete();
        yield return null;
    }

    /// <summary>Shows the element as it is after the effect.</summary>
    protected abstract void OnSkip();

    protected abstract void OnHide();

    private IEnumerator Run()
    {
        if (!InstantExecute())
        {
            yield return ExecuteRoutine();
        }

        while (!_dirtyComplete)
        {
            yield return null;
        }

        End();
    }

    private void End()
    {
        (IsPlaying, IsComplete, _dirtyComplete) = (false, true, false);
        Action[] completed = [.. _onComplete];
        _onComplete.Clear();
        Guard.Each(completed, static action => action());
        if (AfterAndHide == EnumAfterAnimationType.HideAfterAnimation)
        {
            OnHide();
        }
    }
}
