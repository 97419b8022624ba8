/*
 * Translates SDL key events for WindowEvents in two independent ways. Find looks a physical key up
 * in a table that is built once, when the class is first used. Sign works out which character a
 * press types, from the keyboard layout and the modifiers, for windows that get no text from an
 * input method. A key may have one without the other: keypad digits type signs but aren't in the
 * table.
 */
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Kelto.Engine;

/// <summary>Which key stands behind the system's key code.</summary>
internal static class WindowKeys
{
    private static readonly Dictionary<SDL_Scancode, Key> known = Make();

    /// <summary>
    /// An unlisted code gives the enum's zero value; TakeKey relies on that being Key.None to skip
    /// the key.
    /// </summary>
    public static Key Find(SDL_Scancode code) => known.GetValueOrDefault(code);

    /// <summary>The sign that a pressed key types by itself, without an input method; empty for other keys.</summary>
    public static string Sign(in SDL_KeyboardEvent key)
    {
        // With Ctrl, Alt or the system key held, a press is taken as a command and types nothing.
        const SDL_Keymod commands = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_GUI;
        if ((key.mod & commands) != 0)
        {
            return "";
        }

        if (key.scancode is >= SDL_Scancode.SDL_SCANCODE_KP_DIVIDE and <= SDL_Scancode.SDL_SCANCODE_KP_PERIOD)
        {
            // The string follows SDL's order of keypad codes, with a line break holding the place
            // of Enter. Keypad 1 has offset 5 and gives "1"; without Num Lock the string has only
            // five characters, so the same key gives nothing.
            string keypad = (key.mod & SDL_Keymod.SDL_KMOD_NUM) != 0 ? "/*-+\n1234567890." : "/*-+\n";
            int at = key.scancode - SDL_Scancode.SDL_SCANCODE_KP_DIVIDE;
            return at < keypad.Length && keypad[at] != '\n' ? keypad[at].ToString() : "";
        }

        uint sign = (uint)SDL_GetKeyFromScancode(key.scancode, key.mod, false);
        // SDL's codes for keys without a character, such as arrows, lie above the Unicode range
        // and fail IsValid. Escape, Tab, Return and Backspace are valid but control characters, so
        // they are dropped too.
        return Rune.IsValid(sign) && !Rune.IsControl(new Rune(sign)) ? new Rune(sign).ToString() : "";
    }

    private static Dictionary<SDL_Scancode, Key> Make()
    {
        // Several codes may share a key, as Escape and the back button do; the input state then
        // can't tell them apart. Zero is listed by itself because SDL places it after 9.
        var table = new Dictionary<SDL_Scancode, Key>
        {
            [SDL_Scancode.SDL_SCANCODE_0] = Key.Alpha0,
            [SDL_Scancode.SDL_SCANCODE_ESCAPE] = Key.Escape,
            [SDL_Scancode.SDL_SCANCODE_AC_BACK] = Key.Escape,
            [SDL_Scancode.SDL_SCANCODE_RETURN] = Key.Return,
            [SDL_Scancode.SDL_SCANCODE_KP_ENTER] = Key.KeypadEnter,
            [SDL_Scancode.SDL_SCANCODE_SPACE] = Key.Space,
            [SDL_Scancode.SDL_SCANCODE_TAB] = Key.Tab,
            [SDL_Scancode.SDL_SCANCODE_BACKSPACE] = Key.Backspace,
            [SDL_Scancode.SDL_SCANCODE_DELETE] = Key.Delete,
            [SDL_Scancode.SDL_SCANCODE_INSERT] = Key.Insert,
            [SDL_Scancode.SDL_SCANCODE_HOME] = Key.Home,
            [SDL_Scancode.SDL_SCANCODE_END] = Key.End,
            [SDL_Scancode.SDL_SCANCODE_PAGEUP] = Key.PageUp,
            [SDL_Scancode.SDL_SCANCODE_PAGEDOWN] = Key.PageDown,
            [SDL_Scancode.SDL_SCANCODE_UP] = Key.UpArrow,
            [SDL_Scancode.SDL_SCANCODE_DOWN] = Key.DownArrow,
            [SDL_Scancode.SDL_SCANCODE_LEFT] = Key.LeftArrow,
            [SDL_Scancode.SDL_SCANCODE_RIGHT] = Key.RightArrow,
            [SDL_Scancode.SDL_SCANCODE_LSHIFT] = Key.LeftShift,
            [SDL_Scancode.SDL_SCANCODE_RSHIFT] = Key.RightShift,
            [SDL_Scancode.SDL_SCANCODE_LCTRL] = Key.LeftControl,
            [SDL_Scancode.SDL_SCANCODE_RCTRL] = Key.RightControl,
            [SDL_Scancode.SDL_SCANCODE_LALT] = Key.LeftAlt,
            [SDL_Scancode.SDL_SCANCODE_RALT] = Key.RightAlt,
            [SDL_Scancode.SDL_SCANCODE_LGUI] = Key.LeftCommand,
            [SDL_Scancode.SDL_SCANCODE_RGUI] = Key.RightCommand,
            [SDL_Scancode.SDL_SCANCODE_MINUS] = Key.Minus,
            [SDL_Scancode.SDL_SCANCODE_EQUALS] = Key.Equals,
            [SDL_Scancode.SDL_SCANCODE_KP_PLUS] = Key.Plus,
            [SDL_Scancode.SDL_SCANCODE_KP_MINUS] = Key.Minus,
            [SDL_Scancode.SDL_SCANCODE_COMMA] = Key.Comma,
            [SDL_Scancode.SDL_SCANCODE_PERIOD] = Key.Period,
            [SDL_Scancode.SDL_SCANCODE_SLASH] = Key.Slash,
            [SDL_Scancode.SDL_SCANCODE_BACKSLASH] = Key.Backslash,
            [SDL_Scancode.SDL_SCANCODE_SEMICOLON] = Key.Semicolon,
            [SDL_Scancode.SDL_SCANCODE_APOSTROPHE] = Key.Quote,
            [SDL_Scancode.SDL_SCANCODE_GRAVE] = Key.BackQuote,
            [SDL_Scancode.SDL_SCANCODE_LEFTBRACKET] = Key.LeftBracket,
            [SDL_Scancode.SDL_SCANCODE_RIGHTBRACKET] = Key.RightBracket,
        };
        AddRun(table, SDL_Scancode.SDL_SCANCODE_A, Key.A, 26);
        AddRun(table, SDL_Scancode.SDL_SCANCODE_1, Key.Alpha1, 9);
        AddRun(table, SDL_Scancode.SDL_SCANCODE_F1, Key.F1, 12);
        return table;
    }

    /// <summary>
    /// Needs both enums to number the run without gaps and in the same order: from A with count 26,
    /// i = 25 maps Z to Z. An entry already present is overwritten.
    /// </summary>
    private static void AddRun(Dictionary<SDL_Scancode, Key> table, SDL_Scancode firstCode, Key first, int count)
    {
        for (int i = 0; i < count; i++)
        {
            table[firstCode + i] = first + i;
        }
    }
}
