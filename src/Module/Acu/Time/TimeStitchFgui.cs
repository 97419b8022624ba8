/*
 * Frames the rolling content with a return button and passes Moment through to it, so that
 * TimeStitchFguiFunction can read the moment before a change between upright and landscape form
 * and set it again afterwards.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The frame around the points of a moment.</summary>
[CustomGComponent("TimeStitch", "main")]
[CustomGComponent("TimeStitch", "main(Horiz)")]
public sealed class TimeStitchFgui : CustomGComponent, IMomentPage
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiObject _btnReturn = null!;

    [BindingPath]
    private readonly TimeStitchRollingFgui rolling = null!;

    public DateTime Moment
    {
        get => rolling.Moment;
        // Setting does not merely store the moment; it recalculates and redraws the results.
        set => rolling.Show(value);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _btnReturn.OnClick.Add(TimeStitchFguiScene.Back);
    }
}
