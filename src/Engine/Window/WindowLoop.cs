using System.Diagnostics;

namespace Kelto.Engine;

/// <summary>Runs a world in a window: frames at the wished rate, sleep in between, until somebody quits.</summary>
public sealed class WindowLoop(World world, AppWindow window)
{
    private const int HiddenRate = 10;
    private readonly WindowEvents events = new(world, window);
    private readonly SoundMixer mixer = world.Single<SoundMixer>();
    private SoundDevice? sound;
    private System.Numerics.Vector4 typingArea;
    private (bool IsOn, bool IsHidden) typing;

    public void Run()
    {
        using var renderer = new Renderer(world, window.Gl, AppWindow.FindFunction);
        world.Frame.DrawDue += Draw;
        world.Input.CompositionDropped += DropComposition;
        var watch = Stopwatch.StartNew();
        double last = 0;
        double due = 0;
        while (!world.IsQuitting)
        {
            FollowTyping(); // before the keys are read: those typed since the last frame are for the field that it has chosen
            events.TakeAll();
            double now = watch.Elapsed.TotalSeconds;
            world.Frame.Run((float)(now - last));
            last = now;
            sound ??= mixer.IsNeeded ? new SoundDevice(mixer) : null;
            due = SleepUntilNext(watch, due);
        }

        world.Frame.DrawDue -= Draw;
        world.Input.CompositionDropped -= DropComposition;
        sound?.Dispose();

        void Draw()
        {
            if (window.IsShown && renderer.Draw(window.IsExposed))
            {
                window.IsExposed = false;
                window.Swap();
            }
        }
    }

    /// <summary>Makes the input method begin anew, and forgets what it has just reported.</summary>
    private void DropComposition()
    {
        window.ListenForText(isOn: false, isHidden: false);
        SDL.SDL3.SDL_FlushEvent(SDL.SDL_EventType.SDL_EVENT_TEXT_EDITING);
        typing = default;
    }

    private void FollowTyping()
    {
        (bool IsOn, bool IsHidden) wanted = (world.Input.IsTyping, world.Input.IsTypingHidden);
        if (typing != wanted)
        {
            typing = wanted;
            window.ListenForText(typing.IsOn, typing.IsHidden);
        }

        if (typingArea != world.Input.TypingArea)
        {
            typingArea = world.Input.TypingArea;
            window.PlaceTyping(typingArea);
        }
    }

    /// <summary>Keeps an even beat; a frame that took too long starts a new one.</summary>
    private double SleepUntilNext(Stopwatch watch, double due)
    {
        int rate = !window.IsShown ? HiddenRate : world.Frame.TargetRate > 0 ? world.Frame.TargetRate : 60;
        double now = watch.Elapsed.TotalSeconds;
        due += 1.0 / rate;
        if (due <= now || world.Frame.IsHurried)
        {
            world.Frame.IsHurried = false;
            return now;
        }

        SDL.SDL3.SDL_DelayNS((ulong)((due - now) * 1e9));
        return due;
    }
}
