/*
 * Shows a text with one button and blocks the caller until it is answered. Show starts SDL's
 * video, opens the window, runs the event loop and then disposes of the window, which also shuts
 * SDL down. The layout is counted in units of a window 460 wide; scale turns them into window
 * coordinates, while Draw takes its own factor from the pixels of the surface. Skia paints into a
 * bitmap that is copied to the window, so no OpenGL is needed.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kelto.Engine;

/// <summary>
/// A message in a window of its own, before there is a program window or when none can be opened. The system's own box
/// has no Chinese letters on many desktops.
/// </summary>
internal sealed unsafe class MessageWindow : IDisposable
{
    private const int Width = 460;
    private const float Edge = 28;
    private const float LineHeight = 28;
    private const float ButtonHeight = 40;
    private const string ButtonText = "确定";

    private static readonly SKColor ink = new(0x22, 0x2B, 0x36);
    private static readonly SKColor ground = SKColors.White;
    private static readonly SKColor accent = new(0x1E, 0x6F, 0xE0);

    private readonly SKFont font = new(
        SKFontManager.Default.MatchCharacter(null, SKFontStyle.Normal, ["zh-Hans"], '确') ?? SKTypeface.Default, 17);
    private readonly List<string> lines;
    /// <summary>
    /// Read while the object is built, so SDL's video has to be running by then, as Show sees to. A
    /// failed query gives 0, which becomes 1.
    /// </summary>
    private readonly float scale = MathF.Max(1, SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay())); // of texts, as the user has set it
    private readonly SDL_Window* window;

    private MessageWindow(string title, string text)
    {
        // Comes before the window, whose height depends on the number of lines.
        lines = Wrap(text);
        window = SDL_CreateWindow(title, (int)(Width * scale), (int)(Height * scale), SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
    }

    /// <summary>
    /// The three edges lie above the text, between text and button, and below the button: one line
    /// makes 84 + 28 + 40 = 152.
    /// </summary>
    private float Height => (Edge * 3) + (lines.Count * LineHeight) + ButtonHeight;

    private SKRect Button => SKRect.Create(Width - Edge - 110, Height - Edge - ButtonHeight, 110, ButtonHeight);

    /// <summary>Waits until it was read; false where no window can be opened.</summary>
    public static bool Show(string title, string text)
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            return false;
        }

        using var message = new MessageWindow(title, text);
        if (message.window == null)
        {
            return false;
        }

        message.WaitForAnswer();
        return true;
    }

    public void Dispose()
    {
        font.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    private void WaitForAnswer()
    {
        Draw();
        SDL_Event happened;
        while (SDL_WaitEvent(&happened) && !IsAnswer(happened))
        {
            if (happened.Type is SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED)
            {
                Draw();
            }
        }
    }

    /// <summary>
    /// Clicks come in window coordinates and the button is laid out in unscaled units: at a scale
    /// of 1.5 an x of 600 becomes 400, which lies between the button's sides at 322 and 432.
    /// </summary>
    private bool IsAnswer(SDL_Event happened) => happened.Type switch
    {
        SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED => true,
        SDL_EventType.SDL_EVENT_KEY_DOWN => happened.key.key
            is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER or SDL_Keycode.SDLK_SPACE or SDL_Keycode.SDLK_ESCAPE,
        SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP => Button.Contains(happened.button.x / scale, happened.button.y / scale),
        _ => false,
    };

    private void Draw()
    {
        // Fetched anew for each drawing, because a change of the window's size makes the earlier
        // surface invalid.
        SDL_Surface* surface = SDL_GetWindowSurface(window);
        if (surface == null)
        {
            return;
        }

        using var bitmap = new SKBitmap(new SKImageInfo(surface->w, surface->h, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale((float)surface->w / Width);
            Paint(canvas);
        }

        // The picture borrows the bitmap's pixels without a copy, so the bitmap has to outlive the
        // blit. On little-endian machines both formats put blue, green and red in the same byte
        // order.
        SDL_Surface* picture = SDL_CreateSurfaceFrom(
            surface->w, surface->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, bitmap.GetPixels(), bitmap.RowBytes);
        SDL_BlitSurface(picture, null, surface, null);
        SDL_DestroySurface(picture);
        SDL_UpdateWindowSurface(window);
    }

    private void Paint(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = ink };
        canvas.Clear(ground);
        for (int i = 0; i < lines.Count; i++)
        {
            canvas.DrawText(lines[i], Edge, Edge + (LineHeight * (i + 0.7f)), SKTextAlign.Left, font, paint);
        }

        paint.Color = accent;
        canvas.DrawRoundRect(Button, 8, 8, paint);
        paint.Color = ground;
        canvas.DrawText(ButtonText, Button.MidX, Button.MidY + 6, SKTextAlign.Center, font, paint);
    }

    /// <summary>Chinese breaks anywhere, other words only where they are longer than a line.</summary>
    private List<string> Wrap(string text)
    {
        List<string> wrapped = [];
        foreach (string paragraph in text.Split('\n'))
        {
            string rest = paragraph;
            do
            {
                // At least one character is taken even where none fits the 404 units, or the loop
                // would never end.
                int fits = Math.Max(1, (int)font.BreakText(rest, Width - (2 * Edge)));
                // A cut before an ASCII character moves back to the last space: where 11
                // characters of "open the window" fit, the space at 8 makes the line "open the "
                // and leaves "window". Without a space past the start, the word is cut where it
                // is.
                if (fits < rest.Length && char.IsAscii(rest[fits]) && rest.LastIndexOf(' ', fits) is > 0 and int space)
                {
                    fits = space + 1;
                }

                wrapped.Add(rest[..fits]);
                rest = rest[fits..];
            }
            while (rest.Length > 0);
        }

        return wrapped;
    }
}
