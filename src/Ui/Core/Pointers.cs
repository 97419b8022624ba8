using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui;

/// <summary>
/// Brings touches, mouse and wheel to the surfaces. The first surface from the front that has something at the
/// pressed point takes the touch alone and keeps it until the release.
/// </summary>
public sealed class Pointers
{
    private const double DoubleTapSeconds = 0.35;
    private const float DoubleTapReach = 60;

    private readonly World world = World.Current;
    private readonly Dictionary<int, Pointer> pressed = [];
    private readonly Pointer mouse = new(Pointer.MouseId);
    private ITouchSurface? hovered;
    private bool hasContentMoved;
    private Vector2? lifted; // where a finger was last: nothing hovers there
    private (Vector2 Position, double Time, long Frame, int Count, bool WasTaken) lastTap;

    public Pointers()
    {
        world.Frame.InputReady += Step;
        world.Single<ColliderPointers>().IsCovered = point => TakerAt(Turned(point)) is not null;
    }

    public static Pointers Current => World.Current.Single<Pointers>();

    /// <summary>A press anywhere, before its taker hears of it, also when nothing takes it.</summary>
    public event Action<Pointer>? Began;

    /// <summary>The surfaces from the front to the back; whoever knows the draw order sets it.</summary>
    public Func<IEnumerable<ITouchSurface>> FrontToBack { get; set; } = () => TouchOrder.Current.FrontToBack;

    /// <summary>The held tap is the second of two, and the page that took the first has closed by it.</summary>
    public bool IsMeantForClosedPage =>
        lastTap.WasTaken && pressed.Values.Any(pointer => pointer is { Taker: null, ClickCount: 2 });

    /// <summary>The mouse, or the only finger, in window pixels with y down.</summary>
    public Vector2 MousePosition => Turned(world.Input.Pointer);

    /// <summary>The frontmost surface with something at a point.</summary>
    public ITouchSurface? TakerAt(Vector2 point) =>
        FrontToBack().FirstOrDefault(surface => surface.TargetAt(point) is not null);

    /// <summary>Something else may lie under a resting mouse now.</summary>
    public void ContentMoved() => hasContentMoved = true;

    /// <summary>Ends a held touch without a click, for example when its page goes.</summary>
    public void Cancel(Pointer pointer)
    {
        if (pressed.Remove(pointer.Id))
        {
            pointer.IsClickCancelled = true;
            Guard.Run("touch", () => pointer.Taker?.Cancel(pointer));
        }
    }

    /// <summary>Engine points count from the lower left, pages from the upper left.</summary>
    public Vector2 Turned(Vector2 point) => new(point.X, world.Screen.Height - point.Y);

    private void Step()
    {
        InputState input = world.Input;
        if (input.Touches.Count > 0)
        {
            lifted = MousePosition;
            foreach (Touch touch in input.Touches.ToArray())
            {
                Follow(touch.Id, Turned(touch.Position), touch.Phase);
            }

            return;
        }

        if (input.WasButtonPressed(0))
        {
            Follow(Pointer.MouseId, MousePosition, TouchPhase.Began);
        }
        else if (input.WasButtonReleased(0))
        {
            Follow(Pointer.MouseId, MousePosition, input.IsReleaseCancelled ? TouchPhase.Cancelled : TouchPhase.Ended);
        }
        else
        {
            Follow(Pointer.MouseId, MousePosition, TouchPhase.Moved);
        }

        if (input.HasNews || hasContentMoved)
        {
            hasContentMoved = false;
            StepHover(input);
        }
    }

    private void StepHover(InputState input)
    {
        mouse.Move = MousePosition - mouse.Position;
        mouse.Position = MousePosition;
        if (pressed.ContainsKey(Pointer.MouseId))
        {
            return;
        }

        lifted = lifted == mouse.Position ? lifted : null;
        ITouchSurface? over = lifted is null ? TakerAt(mouse.Position) : null;
        if (hovered is not null && hovered != over)
        {
            hovered.Hover(mouse, false);
        }

        hovered = over;
        over?.Hover(mouse, true);
        if (input.Wheel != 0)
        {
            over?.Wheel(mouse, input.Wheel);
        }
    }

    private void Follow(int id, Vector2 point, TouchPhase phase)
    {
        switch (phase)
        {
            case TouchPhase.Began:
                Begin(id, point);
                break;
            case TouchPhase.Ended when pressed.Remove(id, out Pointer? ended):
                Advance(ended, point);
                lastTap = (point, world.Clock.GameTime, world.Clock.FrameCount, ended.HasMoved ? 0 : ended.ClickCount, ended.Taker is not null);
                ended.Taker?.Release(ended);
                break;
            case TouchPhase.Cancelled when pressed.TryGetValue(id, out Pointer? cancelled):
                Cancel(cancelled);
                break;
            case TouchPhase.Moved or TouchPhase.Held when pressed.TryGetValue(id, out Pointer? moved):
                Advance(moved, point);
                moved.Taker?.Drag(moved);
                break;
        }
    }

    private void Begin(int id, Vector2 point)
    {
        double now = world.Clock.GameTime;
        bool isSoon = now - lastTap.Time < DoubleTapSeconds
            || world.Clock.FrameCount - lastTap.Frame == 1; // a slow frame, as when a page closes, takes longer than the hand
        bool isNext = isSoon && Vector2.Distance(point, lastTap.Position) < DoubleTapReach;
        var pointer = new Pointer(id)
        {
            Position = point,
            Start = point,
            StartTime = now,
            ClickCount = isNext ? (lastTap.Count % 2) + 1 : 1,
            Taker = TakerAt(point),
        };
        pressed[id] = pointer;
        Guard.Call(Began, pointer);
        pointer.Taker?.Press(pointer);
    }

    private static void Advance(Pointer pointer, Vector2 point)
    {
        pointer.Move = point - pointer.Position;
        pointer.Position = point;
        pointer.HasMoved |= Vector2.Distance(point, pointer.Start) > Pointer.Slip;
    }
}
