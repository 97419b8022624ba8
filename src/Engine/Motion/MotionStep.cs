namespace Kelto.Engine;

/// <summary>Lets timelines, animators and clip players take their step of the frame, in the order in which they came.</summary>
internal sealed class MotionStep
{
    private readonly World world = World.Current;
    private readonly List<Component> movers = [];

    public MotionStep() => world.Frame.MotionDue += Run;

    public void Add(Component mover) => movers.Add(mover);

    public void Remove(Component mover) => movers.Remove(mover);

    private void Run()
    {
        float seconds = world.Clock.FrameTime;
        world.Frame.IsPlaying = false;
        foreach (Component mover in movers.ToArray())
        {
            if (mover.IsWorking)
            {
                Guard.Run(mover, () => Move(mover, seconds));
            }
        }
    }

    private void Move(Component mover, float seconds)
    {
        bool isPlaying = false;
        switch (mover)
        {
            case TimelinePlayer player:
                isPlaying = player.IsPlaying;
                player.Advance(seconds);
                break;
            case Animator animator:
                isPlaying = animator.IsPlaying;
                animator.Advance(seconds);
                break;
            case ClipPlayer player:
                isPlaying = player.IsPlaying;
                player.Advance(seconds);
                break;
        }

        world.Frame.IsPlaying |= isPlaying;
        world.Frame.MustDraw |= isPlaying; // a program that nobody touches draws seldom, but what plays stays smooth
    }
}
