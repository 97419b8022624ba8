using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kelto.Engine;

/// <summary>
/// X11 reports each press twice: from the mouse itself, then from the system's pointer. A window manager that looks at
/// clicks first holds the second report back; after a quick click it comes when the button is up again, and would be
/// another click. It is dropped here: it tells the time of the first one, while a real second press is always later.
/// </summary>
internal sealed unsafe class ClickEcho
{
    private static readonly ClickEcho installed = new();

    private uint? lastClick;

    public static void Drop()
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            SDL_SetX11EventHook(&Passes, 0);
        }
    }

    /// <param name="time">In milliseconds, which start anew every 49 days.</param>
    /// <param name="isHeld">The program has heard of the button's press, and of no release since.</param>
    internal bool IsEcho(bool isPress, bool isFromMouse, uint time, bool isHeld)
    {
        if (isFromMouse && !isPress && isHeld)
        {
            lastClick = time;
        }

        return isPress && !isFromMouse && lastClick is { } last && (int)(time - last) <= 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Passes(nint unused, nint what)
    {
        const int extended = 35, press = 4, release = 5;
        var report = (XReport*)what;
        if (report->Head.Type != extended || report->Head.Kind is not (press or release) || report->Device == null)
        {
            return true;
        }

        XDeviceReport device = *report->Device;
        bool isHeld = ((uint)SDL_GetMouseState(null, null) >> (device.Button - 1) & 1) == 1;
        return !installed.IsEcho(report->Head.Kind == press, device.Id == device.Source, (uint)device.Time, isHeld);
    }

    /// <summary>With this every report begins, as the X library lays it out.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct XHead
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct XReport
    {
        public XHead Head;
        public uint Cookie;
        public XDeviceReport* Device;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct XDeviceReport
    {
        public XHead Head;
        public nuint Time;
        public int Id;
        public int Source;
        public int Button;
    }
}
