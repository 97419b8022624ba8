using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Kelto.Engine;

/// <summary>The native window with its OpenGL context.</summary>
public sealed unsafe class AppWindow : IDisposable
{
    private const float WidthToHeight = 9f / 16;
    private readonly World world;
    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;

    /// <summary>Opens taller than wide and as high as the screen allows, unless a size is given.</summary>
    public AppWindow(World world, string title, (int Width, int Height)? size = null)
    {
        this.world = world;
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0"u8);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // fields show what is being composed
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // the click that brings the window back counts
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO), "No screen was found");
        ClickEcho.Drop();
        SetAttributes();
        using var patience = new PatientX();
        (int width, int height) = size is { } pixels ? OnScreen(pixels) : LargestUpright(0);
        window = SDL_CreateWindow(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL
            | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        Check(window != null, "The window can't be opened");
        context = SDL_GL_CreateContext(window);
        Check(context != null, "OpenGL 3.3 is missing; install the graphics driver (libgl1 and libgl1-mesa-dri)");
        SDL_GL_SetSwapInterval(0);
        if (size is null)
        {
            LeaveRoomForBorders();
        }

        SDL_SetWindowMinimumSize(window, 320, 320);
        Gl = GL.GetApi(FindFunction);
        WindowServices.Offer(world, window);
        FollowSize();
    }

    public GL Gl { get; }

    /// <summary>Pixels for each unit in which the system reports pointers.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(window);

    public bool IsShown { get; internal set; } = true;

    /// <summary>No input method listens, so the signs come from the keys: what is typed while a field opens is for it too.</summary>
    internal bool HearsKeysOnly { get; private set; } = true;

    /// <summary>The system has lost what the window showed.</summary>
    internal bool IsExposed { get; set; } = true;

    /// <summary>Shows a message by itself, also where no window could be opened.</summary>
    public static void Tell(string title, string text)
    {
        if (!MessageWindow.Show(title, text))
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
        }
    }

    public static nint FindFunction(string name) => SDL_GL_GetProcAddress(name);

    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(window, (int)(width / PixelDensity), (int)(height / PixelDensity));
        SDL_SyncWindow(window);
        FollowSize();
    }

    /// <summary>Brings the window before all others, also when it was minimised.</summary>
    public void ComeUp()
    {
        if (!IsShown)
        {
            SDL_RestoreWindow(window);
        }

        SDL_RaiseWindow(window);
    }

    /// <summary>Shows one colour, until there is something to draw.</summary>
    public void Fill(Colour colour)
    {
        Gl.ClearColor(colour.R, colour.G, colour.B, 1);
        Gl.Clear(ClearBufferMask.ColorBufferBit);
        Swap();
    }

    /// <summary>Shows what was drawn.</summary>
    public void Swap() => SDL_GL_SwapWindow(window);

    /// <summary>
    /// Switches the input method, and a keyboard on the screen, on or off. What is hidden is none of its business; X11
    /// can't tell it so, and there it is off.
    /// </summary>
    public void ListenForText(bool isOn, bool isHidden)
    {
        SDL_StopTextInput(window);
        HearsKeysOnly = !isOn || (isHidden && SDL_GetCurrentVideoDriver() == "x11");
        if (HearsKeysOnly)
        {
            return;
        }

        SDL_PropertiesID kind = SDL_CreateProperties();
        SDL_TextInputType type = isHidden ? SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT_PASSWORD_HIDDEN : SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT;
        SDL_SetNumberProperty(kind, SDL_PROP_TEXTINPUT_TYPE_NUMBER, (long)type);
        SDL_StartTextInputWithProperties(window, kind);
        SDL_DestroyProperties(kind);
    }

    /// <summary>Tells the input method where the text being typed stands, so that its list opens beside it.</summary>
    public void PlaceTyping(System.Numerics.Vector4 area)
    {
        float density = PixelDensity;
        var where = new SDL_Rect
        {
            x = (int)(area.X / density),
            y = (int)((world.Screen.Height - area.Y - area.W) / density),
            w = (int)(area.Z / density),
            h = (int)(area.W / density),
        };
        SDL_SetTextInputArea(window, &where, 0);
    }

    public void Dispose()
    {
        Gl.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    internal void FollowSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        world.Screen.Rate = mode != null && mode->refresh_rate > 0 ? (int)MathF.Round(mode->refresh_rate) : 60;
        world.Screen.Resize(width, height);
    }

    private static void SetAttributes()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    private static (int Width, int Height) LargestUpright(int bordersHeight)
    {
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free))
        {
            return (540, 960);
        }

        int height = free.h - bordersHeight;
        int width = Math.Min(free.w, (int)(height * WidthToHeight));
        return (width, height);
    }

    /// <summary>The size in the system's units, which may be several pixels wide, and no larger than the screen.</summary>
    private static (int Width, int Height) OnScreen((int Width, int Height) pixels)
    {
        SDL_DisplayID display = SDL_GetPrimaryDisplay();
        SDL_DisplayMode* mode = SDL_GetDesktopDisplayMode(display);
        float density = mode != null && mode->pixel_density > 0 ? mode->pixel_density : 1;
        SDL_Rect screen;
        bool isKnown = SDL_GetDisplayBounds(display, &screen);
        int Fit(int size, int most) => Math.Min((int)(size / density), isKnown ? most : int.MaxValue);
        return (Fit(pixels.Width, screen.w), Fit(pixels.Height, screen.h));
    }

    private static void Check(bool isFine, string problem)
    {
        if (!isFine)
        {
            throw new InvalidOperationException($"{problem} ({SDL_GetError()}).");
        }
    }

    /// <summary>The title bar is known only once the window stands.</summary>
    private void LeaveRoomForBorders()
    {
        SDL_SyncWindow(window);
        int top, left, bottom, right;
        if (SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right) && top + bottom > 0)
        {
            (int width, int height) = LargestUpright(top + bottom);
            SDL_SetWindowSize(window, width, height);
            SDL_SyncWindow(window);
        }
    }
}
