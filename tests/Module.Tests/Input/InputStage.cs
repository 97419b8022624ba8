/*
 * Sets up a small world with both event controllers running and offers helpers that add mouse, key
 * or finger events and then run a frame. Handlers registered through Listen and ListenUp write
 * into one shared list, which News joins into a line and empties. Tests must dispose of the stage,
 * which disposes of its world.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>A program in which only the input layer runs, and the hands that use it.</summary>
public sealed class InputStage : IDisposable
{
    public const float FrameSeconds = 0.02f;

    /// <summary>
    /// The world exists before the first scene object is made, because property initialisers run
    /// ahead of the constructor's body.
    /// </summary>
    public InputStage()
    {
        var global = new SceneObject("Global");
        Tick.Initialize(global);
        SystemManager.Initialize(global);
        global.Add<SceneManagement>();
        EventController.Instance.Enter();
        LateFrameEventController.Instance.Enter();
    }

    public World World { get; } = new(new WorldOptions { ScreenWidth = 1000, ScreenHeight = 800 });

    /// <summary>What the handlers have noted, in order.</summary>
    public List<string> Heard { get; } = [];

    public void Dispose() => World.Dispose();

    public void Listen(EventExeQueue<Vector3, object?> queue, string name) =>
        queue.addController(name, _ => Heard.Add(name), WINDOWS_MODE.IN_MODEL_WIN);

    public void ListenUp(EventExeQueue<Vector3, Vector3> queue, string name = "up") =>
        queue.addController(name, (Vector3 _) => Heard.Add(name), WINDOWS_MODE.IN_MODEL_WIN);

    /// <summary>What has been noted since the last question.</summary>
    public string News()
    {
        string news = string.Join(' ', Heard);
        Heard.Clear();
        return news;
    }

    /// <summary>
    /// The event is handled in a frame of the given length, so a large value lets time pass and the
    /// event arrive in one step.
    /// </summary>
    public void Mouse(InputKind kind, float x = 500, float y = 400, int button = 0, float seconds = FrameSeconds)
    {
        World.Input.Add(new InputEvent(kind) { Number = button, Point = new Vector2(x, y) });
        World.Frame.Run(seconds);
    }

    public void Tap()
    {
        Mouse(InputKind.ButtonPressed);
        Mouse(InputKind.ButtonReleased);
    }

    public void Key(InputKind kind, Key key)
    {
        World.Input.Add(new InputEvent(kind) { Key = key });
        World.Frame.Run(FrameSeconds);
    }

    /// <summary>Fingers 0, 1, … do the same in one frame, at heights of 400.</summary>
    public void Fingers(InputKind kind, params float[] places)
    {
        for (int i = 0; i < places.Length; i++)
        {
            World.Input.Add(new InputEvent(kind) { Number = i, Point = new Vector2(places[i], 400) });
        }

        World.Frame.Run(FrameSeconds);
    }

    public void Wait(float seconds)
    {
        // Stopping at half a frame absorbs the rounding errors of repeated subtraction: 0.1
        // seconds give five frames, not a sixth for a tiny remainder. Zero or less runs none.
        for (float left = seconds; left > FrameSeconds / 2; left -= FrameSeconds)
        {
            World.Frame.Run(FrameSeconds);
        }
    }
}
