namespace Kelto.Module.Courseware;

/// <summary>The steps of one visit to a page, in the order of their ids.</summary>
internal sealed class SlideSteps(IEnumerable<PPTAnimation> steps)
{
    private readonly PPTAnimation[] steps = [.. steps.OrderBy(step => step.id)];
    private int next;
    private float lastTime;

    public bool IsAtEnd => next >= steps.Length;

    /// <summary>The next step, if it comes by itself and its time has come.</summary>
    public PPTAnimation? Due(float slideTime) =>
        !IsAtEnd && steps[next].type != PPTActionType.Clicked && slideTime - lastTime >= steps[next].waittime
            ? Take(slideTime) : null;

    /// <summary>The next step, if a click may set it off.</summary>
    public PPTAnimation? Clicked(float slideTime) =>
        !IsAtEnd && steps[next].type != PPTActionType.noClick ? Take(slideTime) : null;

    /// <summary>The next step, whatever it waits for.</summary>
    public PPTAnimation? Next(float slideTime) => IsAtEnd ? null : Take(slideTime);

    private PPTAnimation Take(float slideTime)
    {
        lastTime = slideTime;
        PPTAnimation step = steps[next++];
        step.slideTime = slideTime;
        return step;
    }
}
