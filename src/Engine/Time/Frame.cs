namespace Kelto.Engine;

/// <summary>
/// One turn of the program, in ten steps: input, fixed steps, tweens and starts, ticks, routines, motion,
/// late ticks, destruction, drawing, and the waits for the end of the frame.
/// </summary>
public sealed class Frame
{
    public const float FixedSeconds = 0.02f;
    private const int MostFixedSteps = 10;

    private readonly World world;
    private double fixedDebt;

    internal Frame(World world) => this.world = world;

    /// <summary>Before anything else in a frame, right after input was sampled: the user interface takes its touches here.</summary>
    public event Action? InputReady;

    /// <summary>After each fixed step; trigger contacts are found here.</summary>
    public event Action? FixedStepped;

    /// <summary>Tweens advance here.</summary>
    public event Action? TweensDue;

    /// <summary>Animators and timelines pose the scene here.</summary>
    public event Action? MotionDue;

    /// <summary>The user interface runs its own per-frame hooks and lays itself out.</summary>
    public event Action? LayoutDue;

    /// <summary>Cameras and pages are drawn here.</summary>
    public event Action? DrawDue;

    /// <summary>The frames that the program wishes a second; 0 leaves it to the screen.</summary>
    public int TargetRate { get; set; } = 60;

    /// <summary>Draw only every n-th frame; updates go on.</summary>
    public int DrawEvery { get; set; } = 1;

    /// <summary>Set by whoever needs this frame's picture, such as a reader of the screen.</summary>
    public bool MustDraw { get; set; }

    /// <summary>True while a recorded movement plays, even where it rests for a moment.</summary>
    public bool IsPlaying { get; internal set; }

    /// <summary>Lets the next frame follow without a pause; for what is built up in steps, one a frame, while the user waits.</summary>
    public bool IsHurried { get; set; }

    public void Run(float seconds)
    {
        world.Enter();
        world.Posts.Call(() => RunSteps(seconds));
    }

    /// <summary>Runs frames of equal length, as tests do.</summary>
    public void RunMany(int frames, float seconds = 1f / 60)
    {
        for (int i = 0; i < frames; i++)
        {
            Run(seconds);
        }
    }

    private void RunSteps(float seconds)
    {
        world.Clock.Advance(seconds);
        world.Input.Sample();
        Guard.Call(InputReady);
        RunFixedSteps(seconds);
        Guard.Call(TweensDue);
        world.Objects.RunStarts();
        world.Objects.RunTicks();
        world.Posts.Run();
        world.Routines.Step();
        Guard.Call(MotionDue);
        world.Objects.RunLateTicks();
        world.Objects.RemoveDoomed();
        Guard.Call(LayoutDue);
        Draw();
        world.Routines.StepEndOfFrame();
    }

    private void RunFixedSteps(float seconds)
    {
        // After a long stall the steps that can't be caught up are dropped.
        fixedDebt = Math.Min(fixedDebt + seconds, FixedSeconds * MostFixedSteps);
        while (fixedDebt >= FixedSeconds)
        {
            fixedDebt -= FixedSeconds;
            world.Objects.RunFixedTicks();
            Guard.Call(FixedStepped);
        }
    }

    private void Draw()
    {
        if (MustDraw || DrawEvery <= 1 || world.Clock.FrameCount % DrawEvery == 0)
        {
            MustDraw = false;
            Guard.Call(DrawDue);
        }
    }
}
