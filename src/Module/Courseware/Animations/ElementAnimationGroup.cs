namespace Kelto.Module.Courseware;

/// <summary>The animations of a page, click by click.</summary>
public sealed class ElementAnimationGroup : Queue<ElementAnimationQueue>
{
    private ElementAnimationQueue? _currentQueue;

    /// <summary>Those before the first click begin at once.</summary>
    public void EnQueue(IEnumerable<BaseElementAnimation> animations)
    {
        var queue = new ElementAnimationQueue();
        foreach (BaseElementAnimation animation in animations.OrderBy(static animation => animation.ID))
        {
            if (animation.Trigger == EnumAnimationTrigger.ON_PAGE_CLICK && queue.Count > 0)
            {
                Enqueue(queue);
                queue = new ElementAnimationQueue();
            }

            queue.Enqueue(animation);
        }

        if (queue.Count > 0)
        {
            Enqueue(queue);
        }

        if (TryPeek(out ElementAnimationQueue? first) && first.AutoPlay)
        {
            PlayOnClick();
        }
    }

    /// <summary>Ends what runs and begins what comes next; false when the click was for nothing here.</summary>
    public bool PlayOnClick()
    {
        _currentQueue?.Skip();
        if (_currentQueue?.TryHideOnNextClick() == true)
        {
            _currentQueue = null;
            if (Count == 0)
            {
                return true;
            }
        }

        if (!TryDequeue(out ElementAnimationQueue? next))
        {
            return false;
        }

        _currentQueue = next;
        next.Execute();
        return true;
    }

    /// <summary>What runs is at its end at once.</summary>
    public void Release() => _currentQueue?.Skip();
}
