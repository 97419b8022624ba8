namespace Kelto.Engine;

/// <summary>Lets timelines, animators and cue sequences take their step of the frame, in the order in which they came.</summary>
internal sealed class MotionStep
{
    private readonly List<Component> movers = [];

    public MotionStep()
    {
        World world = World.Current;
        world.Frame.MotionDue += () => Run(world.Clock.FrameTime);
    }

    public void Add(Component mover) => movers.Add(mover);

    public void Remove(Component mover) => movers.Remove(mover);

    private void Run(float seconds)
    {
        foreach (Component mover in movers.ToArray())
        {
            if (mover.IsWorking)
            {
                Guard.Run(mover.ToString(), () => Move(mover, seconds));
            }
        }
    }

    private static void Move(Component mover, float seconds)
    {
        switch (mover)
        {
            case TimelinePlayer player:
                player.Advance(seconds);
                break;
            case Animator animator:
                animator.Advance(seconds);
                break;
            case ClipPlayer player:
                player.Advance(seconds);
                break;
        }
    }
}
