/*
 * Advances the tweens at each TweensDue of the world's frame; Kill and Pause only set flags, and
 * done tweens leave the list after the pass, so callbacks can use all of these meanwhile.
 */
namespace Kelto.Engine;

/// <summary>The running tweens of a world.</summary>
internal sealed class TweenList
{
    private readonly List<Tween> running = [];

    public TweenList()
    {
        World world = World.Current;
        world.Frame.TweensDue += () => Advance(world.Clock.FrameTime);
    }

    public void Add(Tween tween) => running.Add(tween);

    public void Kill(object target)
    {
        foreach (Tween tween in running.Where(tween => tween.Aims(target)))
        {
            tween.Kill();
        }
    }

    public void Pause(object target, bool paused)
    {
        foreach (Tween tween in running.Where(tween => tween.Aims(target)))
        {
            tween.IsPaused = paused;
        }
    }

    private void Advance(float seconds)
    {
        int count = running.Count; // one that starts now moves from the next frame on
        for (int i = 0; i < count; i++)
        {
            Tween tween = running[i];
            // A tween whose step Guard.Run reports as failed is killed, so it isn't tried again in
            // the next frame and the others go on.
            if (!Guard.Run("tween", () => tween.Advance(seconds)))
            {
                tween.Kill();
            }
        }

        running.RemoveAll(static tween => tween.IsDone);
    }
}
