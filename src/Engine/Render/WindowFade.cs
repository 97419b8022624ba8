namespace Kelto.Engine;

/// <summary>
/// What the window has shown last stays until the next things are there, and fades over them: no change of pages goes
/// through an empty window.
/// </summary>
public sealed class WindowFade
{
    private const float FadeSeconds = 0.25f;
    private const float LongestHold = 0.5f;
    private readonly World world = World.Current;
    private Tween? running;
    private bool isHeld;
    private long begun = -1;

    public static WindowFade Current => World.Current.Single<WindowFade>();

    /// <summary>The window still shows something of the picture before.</summary>
    public bool IsSeen => Strength > 0;

    /// <summary>How much of the last picture is still seen, from 1 to 0.</summary>
    internal float Strength { get; private set; }

    /// <summary>What is shown goes before the next has come. Nobody waits long for that.</summary>
    public void Hold()
    {
        if (!isHeld && Keep())
        {
            isHeld = true;
            running = Tween.Start(null, LongestHold, static _ => { }).Then(Release);
        }
    }

    /// <summary>The next has come: what was shown until now fades. Several that come together share one fade.</summary>
    public void Begin()
    {
        if (begun != world.Clock.FrameCount && (isHeld || Keep()))
        {
            isHeld = true;
            Release();
        }
    }

    /// <summary>Lets go of what is held, if anything is.</summary>
    public void Release()
    {
        if (!isHeld)
        {
            return;
        }

        isHeld = false;
        begun = world.Clock.FrameCount;
        running?.Kill();
        running = Tween.Start(null, FadeSeconds, share =>
        {
            Strength = 1 - share;
            world.Frame.MustDraw = true;
        }).Ease(Easing.Enter).Steadily();
    }

    /// <summary>Without a window there is nothing to keep.</summary>
    private bool Keep()
    {
        bool isKept = Renderer.Of(world)?.KeepPicture() == true;
        if (isKept)
        {
            running?.Kill();
            Strength = 1;
        }

        return isKept;
    }
}
