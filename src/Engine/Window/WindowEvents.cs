/*
 * Empties SDL's event queue once per round of WindowLoop, before the world runs its frame. Take
 * deals with window and quit events itself and passes the others to TakeDevice, which turns mouse,
 * keys, text and fingers into InputEvents for world.Input. Positions are converted on the way to
 * pixels counted from the bottom left. The state kept between events is the numbering of the
 * fingers that are down.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Kelto.Engine;

/// <summary>Hands over what the system reports: devices to the input state, the rest to window and world.</summary>
internal sealed class WindowEvents(World world, AppWindow window)
{
    /// <summary>
    /// Maps SDL's finger ids to small numbers. An entry lives from the first event of a finger
    /// until it is lifted or cancelled.
    /// </summary>
    private readonly Dictionary<SDL_FingerID, int> fingers = [];

    public unsafe void TakeAll()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
        {
            Take(next);
        }
    }

    internal void Take(in SDL_Event what)
    {
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                // Handed to world.Posts instead of called here, because closing may bring up a
                // question rather than end the program.
                world.Posts.Add(Close);
                break;
            case SDL_EventType.SDL_EVENT_QUIT: // from the system; the window's cross only asks
                world.RequestQuit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                window.FollowSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                // IsExposed stays set until WindowLoop has drawn and swapped a frame, so a draw
                // that yields nothing doesn't lose the request.
                window.IsExposed = world.Frame.MustDraw = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                Show(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                Show(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                world.Focus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // The input state hears of the lost focus before the world does; gaining focus
                // needs no input event.
                Add(new InputEvent(InputKind.FocusLost));
                world.Focus(false);
                break;
            default:
                TakeDevice(what);
                break;
        }
    }

    /// <summary>What keeps the window asks the user, who must see it: the task bar also closes what is minimised.</summary>
    private void Close()
    {
        world.CloseWindow();
        // CloseWindow either leads to quitting or leaves the program running; in the second case
        // the window must be visible again.
        if (!world.IsQuitting)
        {
            window.ComeUp();
            Show(true); // not every system tells
        }
    }

    private void Show(bool isShown)
    {
        // Only a change counts: minimised followed by hidden pauses the world once, and one
        // restore resumes it. Hiding also withdraws a pending redraw, while showing demands one.
        if (window.IsShown != isShown)
        {
            window.IsShown = isShown;
            window.IsExposed = world.Frame.MustDraw = isShown;
            world.Pause(!isShown);
        }
    }

    private void TakeDevice(in SDL_Event what)
    {
        switch (what.Type)
        {
            // A finger also arrives as a mouse; the input state makes its own pointer from fingers.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when what.motion.which != SDL_TOUCH_MOUSEID:
                Add(new InputEvent(InputKind.PointerMoved) { Point = Point(what.motion.x, what.motion.y) });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                when what.button.which != SDL_TOUCH_MOUSEID:
                TakeButton(what.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // Point holds the scroll amounts here, not a position, so it is neither scaled nor
                // flipped.
                Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(what.wheel.x, what.wheel.y) });
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(what.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Add(new InputEvent(InputKind.Text) { Text = what.text.GetText() ?? "" });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Add(new InputEvent(InputKind.Composition) { Text = what.edit.GetText() ?? "" });
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(what.tfinger);
                break;
        }
    }

    private void TakeButton(in SDL_MouseButtonEvent button)
    {
        // SDL counts the middle button before the right one; here right is 1 and middle 2. Further
        // buttons get -1 and are dropped.
        int number = button.Button switch
        {
            SDLButton.SDL_BUTTON_LEFT => 0,
            SDLButton.SDL_BUTTON_RIGHT => 1,
            SDLButton.SDL_BUTTON_MIDDLE => 2,
            _ => -1,
        };
        if (number >= 0)
        {
            InputKind kind = button.down ? InputKind.ButtonPressed : InputKind.ButtonReleased;
            Add(new InputEvent(kind) { Number = number, Point = Point(button.x, button.y) });
        }
    }

    private void TakeKey(in SDL_KeyboardEvent key)
    {
        Key known = WindowKeys.Find(key.scancode);
        if (known != Key.None)
        {
            Add(new InputEvent(key.down ? InputKind.KeyPressed : InputKind.KeyReleased) { Key = known });
        }

        // One press can add two events, first the key and then its sign. The sign is made here
        // only while the window hears keys alone; otherwise text arrives as SDL_EVENT_TEXT_INPUT.
        // A key that the table lacks can still type.
        if (key.down && window.HearsKeysOnly && WindowKeys.Sign(key) is { Length: > 0 } sign)
        {
            Add(new InputEvent(InputKind.Text) { Text = sign });
        }
    }

    private void TakeFinger(in SDL_TouchFingerEvent finger)
    {
        if (!fingers.TryGetValue(finger.fingerID, out int number))
        {
            // A failed lookup leaves number at 0, and the search climbs to the lowest free one.
            // With 0 and 1 held and 0 lifted, the next finger becomes 0 again while the other
            // keeps 1.
            while (fingers.ContainsValue(number))
            {
                number++;
            }

            fingers[finger.fingerID] = number;
        }

        InputKind kind = finger.type switch
        {
            SDL_EventType.SDL_EVENT_FINGER_DOWN => InputKind.TouchBegan,
            SDL_EventType.SDL_EVENT_FINGER_UP => InputKind.TouchEnded,
            SDL_EventType.SDL_EVENT_FINGER_CANCELED => InputKind.TouchCancelled,
            _ => InputKind.TouchMoved,
        };
        // SDL gives finger positions as fractions of the window from the top left: (0.5, 0.25) on
        // a 1080 by 1920 screen becomes (540, 1440).
        var at = new Vector2(finger.x * world.Screen.Width, (1 - finger.y) * world.Screen.Height);
        Add(new InputEvent(kind) { Number = number, Point = at });
        if (kind is InputKind.TouchEnded or InputKind.TouchCancelled)
        {
            // Removed only after the closing event has been added, which still needs the number.
            fingers.Remove(finger.fingerID);
        }
    }

    private Vector2 Point(float x, float y)
    {
        float density = window.PixelDensity;
        // Mouse positions come in window units from the top. With density 2 and a screen 1000
        // high, y = 100 becomes 1000 - 200 = 800.
        return new Vector2(x * density, world.Screen.Height - (y * density));
    }

    private void Add(InputEvent what) => world.Input.Add(what);
}
