using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Switches its object off when it has been seen long enough. A change of the time doesn't start it anew.</summary>
public sealed class WaitHide : Component
{
    private float mTimer;
    private bool isStart;
    private int count;

    public float WaitSeconds { get; set; } = 2;

    /// <summary>How often the object has gone since the last reset; it goes by itself once.</summary>
    public int ShowCount => count;

    public void ResetCount() => count = 0;

    public void Restart() => mTimer = 0;

    protected override void SwitchedOn() => isStart = true;

    protected override void FrameTick()
    {
        if (!isStart || count >= 1)
        {
            return;
        }

        mTimer += World.Clock.FrameTime;
        if (mTimer > WaitSeconds)
        {
            Object.IsOn = isStart = false;
            mTimer = 0;
            count++;
        }
    }
}
