using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// What fingers, mouse and keys do in this frame. Events arrive at any time and are taken once a frame;
/// a press and its release that arrive together are shown in two frames, so no quick tap is lost.
/// Points are pixels from the lower left.
/// </summary>
public sealed class InputState
{
    private readonly Queue<InputEvent> waiting = new();
    private readonly List<Touch> touches = [];
    private readonly HashSet<int> pressedNow = [];
    private readonly HashSet<int> releasedNow = [];
    private readonly HashSet<int> held = [];
    private readonly HashSet<Key> keysDown = [];
    private readonly List<TypedKey> typed = [];
    private readonly HashSet<Key> keysHeld = [];
    private readonly HashSet<(InputKind, int)> changed = [];
    private bool isFingerPressing;
    private float partOfStep;

    /// <summary>The fingers on the screen, those lifted in this frame included.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>The mouse, or the only finger.</summary>
    public Vector2 Pointer { get; private set; }

    public Vector2 PointerMove { get; private set; }

    /// <summary>Turns of the wheel in this frame, away from the user positive; a touchpad sends small parts.</summary>
    public float Wheel { get; private set; }

    /// <summary>The same in whole steps, to which parts add up, for what can't go half a step.</summary>
    public int WheelSteps { get; private set; }

    /// <summary>
    /// What was typed in this frame, in its order: keys, also those that repeat because they are held, and texts,
    /// finished by the input method.
    /// </summary>
    public IReadOnlyList<TypedKey> Typed => typed;

    /// <summary>Text that the input method is still composing.</summary>
    public string Composition { get; private set; } = "";

    public IReadOnlyCollection<Key> KeysPressed => keysDown;

    /// <summary>Where the text being typed stands: left, bottom, width and height in pixels. The input method opens its list beside it.</summary>
    public Vector4 TypingArea { get; set; }

    /// <summary>A field has the focus: only then the input method, and a keyboard on the screen, are there.</summary>
    public bool IsTyping
    {
        get;
        set
        {
            field = value;
            Composition = value ? Composition : "";
        }
    }

    /// <summary>The field hides what is typed: no input method may read it.</summary>
    public bool IsTypingHidden { get; set; }

    /// <summary>The user goes on elsewhere, so the input method shall forget what it composes.</summary>
    public event Action? CompositionDropped;

    /// <summary>The buttons released in this frame were let go because the window has lost the focus: that is no click.</summary>
    public bool IsReleaseCancelled { get; private set; }

    public bool IsShiftHeld => IsKeyHeld(Key.LeftShift) || IsKeyHeld(Key.RightShift);

    public bool IsControlHeld => IsKeyHeld(Key.LeftControl) || IsKeyHeld(Key.RightControl);

    public bool IsAnythingHeld => held.Count > 0 || touches.Count > 0 || keysHeld.Count > 0;

    /// <summary>True when anything at all has happened in this frame.</summary>
    public bool HasNews { get; private set; }

    /// <summary>Buttons: 0 left, 1 right, 2 middle.</summary>
    public bool IsButtonHeld(int button) => held.Contains(button);

    public bool WasButtonPressed(int button) => pressedNow.Contains(button);

    public bool WasButtonReleased(int button) => releasedNow.Contains(button);

    public bool IsKeyHeld(Key key) => keysHeld.Contains(key);

    public bool WasKeyPressed(Key key) => keysDown.Contains(key);

    /// <summary>Takes a pressed key for itself: nobody else sees it in this frame.</summary>
    public void Take(Key key)
    {
        keysDown.Remove(key);
        typed.RemoveAll(one => one.Key == key);
    }

    public void DropComposition()
    {
        Composition = "";
        CompositionDropped?.Invoke();
    }

    /// <summary>Adds what a device or a test reports.</summary>
    public void Add(InputEvent what) => waiting.Enqueue(what);

    /// <summary>Makes the state of the next frame from the waiting events.</summary>
    internal void Sample()
    {
        ClearFrame();
        changed.Clear();
        while (waiting.TryPeek(out InputEvent next))
        {
            // The second change of one button, finger or key waits for the next frame; a key that repeats doesn't change.
            bool isRepeat = next.Kind == InputKind.KeyPressed && keysHeld.Contains(next.Key);
            if (!isRepeat && next.ChangedThing is { } thing && !changed.Add(thing))
            {
                break;
            }

            // What was typed before a press is for the field that had the focus until then.
            if (typed.Count > 0 && next.Kind is InputKind.ButtonPressed or InputKind.TouchBegan)
            {
                break;
            }

            waiting.Dequeue();
            HasNews = true;
            Take(next);
        }

        FollowOnlyFinger();
    }

    private void ClearFrame()
    {
        HasNews = false;
        PointerMove = default;
        Wheel = WheelSteps = 0;
        IsReleaseCancelled = false;
        pressedNow.Clear();
        releasedNow.Clear();
        keysDown.Clear();
        typed.Clear();
        touches.RemoveAll(touch => touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled);
        for (int i = 0; i < touches.Count; i++)
        {
            touches[i] = touches[i] with { Phase = TouchPhase.Held, Move = default };
        }
    }

    private void Take(InputEvent what)
    {
        switch (what.Kind)
        {
            case InputKind.PointerMoved:
                MovePointer(what.Point);
                break;
            case InputKind.ButtonPressed:
                MovePointer(what.Point);
                Press(what.Number);
                break;
            case InputKind.ButtonReleased:
                MovePointer(what.Point);
                Release(what.Number);
                break;
            case InputKind.Wheel:
                TurnWheel(what.Point.Y);
                break;
            case InputKind.KeyPressed:
                typed.Add(new TypedKey(what.Key, "", IsShiftHeld, IsControlHeld));
                if (keysHeld.Add(what.Key))
                {
                    keysDown.Add(what.Key);
                }

                break;
            case InputKind.KeyReleased:
                keysHeld.Remove(what.Key);
                break;
            case InputKind.Text:
                typed.Add(new TypedKey(Key.None, what.Text));
                break;
            case InputKind.Composition:
                Composition = what.Text;
                break;
            case InputKind.TouchBegan or InputKind.TouchMoved or InputKind.TouchEnded or InputKind.TouchCancelled:
                TakeTouch(what);
                break;
            case InputKind.FocusLost when held.Count > 0 && touches.Count == 0:
                IsReleaseCancelled = true;
                held.ToList().ForEach(Release);
                break;
        }
    }

    private void TurnWheel(float turns)
    {
        Wheel += turns;
        partOfStep = partOfStep * turns < 0 ? turns : partOfStep + turns; // turned back, it begins anew
        int steps = (int)(partOfStep + (MathF.Sign(turns) * 0.001f)); // ten tenths are a little less than one
        WheelSteps += steps;
        partOfStep -= steps;
    }

    private void TakeTouch(InputEvent what)
    {
        int at = touches.FindIndex(touch => touch.Id == what.Number);
        if (what.Kind == InputKind.TouchBegan && at < 0)
        {
            touches.Add(new Touch(what.Number, what.Point, default, TouchPhase.Began));
        }
        else if (at >= 0)
        {
            Touch old = touches[at];
            TouchPhase phase = what.Kind switch
            {
                InputKind.TouchEnded => TouchPhase.Ended,
                InputKind.TouchCancelled => TouchPhase.Cancelled,
                _ => old.Phase == TouchPhase.Began ? TouchPhase.Began : TouchPhase.Moved,
            };
            touches[at] = old with
            {
                Position = what.Point,
                Move = old.Move + what.Point - old.Position,
                Phase = phase,
            };
        }
    }

    /// <summary>A single finger also is the left button and the pointer. The button goes up with the last finger.</summary>
    private void FollowOnlyFinger()
    {
        if (touches is [Touch only])
        {
            MovePointer(only.Position);
            if (only.Phase == TouchPhase.Began)
            {
                isFingerPressing = true;
                Press(0);
            }
        }

        if (isFingerPressing && touches is [] or [{ Phase: TouchPhase.Ended or TouchPhase.Cancelled }])
        {
            isFingerPressing = false;
            Release(0);
        }
    }

    private void MovePointer(Vector2 point)
    {
        PointerMove += point - Pointer;
        Pointer = point;
    }

    private void Press(int button)
    {
        if (held.Add(button))
        {
            pressedNow.Add(button);
        }
    }

    private void Release(int button)
    {
        if (held.Remove(button))
        {
            releasedNow.Add(button);
        }
    }
}
