using System.Collections;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>The animations that one click sets off. Each waits for those before it only if it says so.</summary>
public sealed class ElementAnimationQueue : Queue<BaseElementAnimation>
{
    private readonly List<BaseElementAnimation> _cacheAnimation = [];
    private Routine? _routine;

    /// <summary>It needs no click.</summary>
    public bool AutoPlay => TryPeek(out BaseElementAnimation? first) && first.Trigger != EnumAnimationTrigger.ON_PAGE_CLICK;

    public void Execute() => _routine = Tick.StartRoutineInvoke(Play());

    /// <summary>Everything is at its end at once.</summary>
    public void Skip()
    {
        Tick.StopRoutineInvoke(_routine);
        _cacheAnimation.AddRange(this);
        Clear();
        Guard.Each(_cacheAnimation, static animation => animation.Skip());
    }

    /// <summary>Hides what is to go with the next click; true if there was any.</summary>
    public bool TryHideOnNextClick() => _cacheAnimation.Count(static animation => animation.TryHideOnNextClick()) > 0;

    private IEnumerator Play()
    {
        while (Count > 0)
        {
            do
            {
                BaseElementAnimation next = Dequeue();
                _cacheAnimation.Add(next);
                next.Play();
            }
            while (TryPeek(out BaseElementAnimation? following) && following.Trigger != EnumAnimationTrigger.AFTER_PREVIOUS);

            while (_cacheAnimation.Exists(static animation => !animation.IsComplete))
            {
                yield return null;
            }

            yield return null;
        }
    }
}
