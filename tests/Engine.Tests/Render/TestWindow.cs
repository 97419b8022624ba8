using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Kelto.Engine.Tests;

/// <summary>One small window for all tests that draw; starts a virtual screen where there is none.</summary>
public class TestWindow : IDisposable
{
    private readonly Process? screen;

    public TestWindow()
        : this(hasCard: false)
    {
    }

    protected TestWindow(bool hasCard, int size = Size)
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") is null)
        {
            screen = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "600x600x24", "-nolisten", "tcp", "-noreset"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            _ = setenv("DISPLAY", ":" + screen.StandardOutput.ReadLine(), 1);
        }

        World = new World();
        Window = new AppWindow(World, "test", (size, size));
        Renderer = new Renderer(World, Window.Gl, AppWindow.FindFunction, hasCard);
    }

    public const int Size = 200;

    public World World { get; }

    public AppWindow Window { get; }

    public Renderer Renderer { get; }

    /// <summary>The colour of a pixel, from the upper left.</summary>
    public Colour At(int x, int y)
    {
        using Texture picture = Renderer.ReadWindow();
        int at = ((y * picture.Width) + x) * 4;
        byte[] p = picture.Pixels!;
        return Colour.FromBytes(p[at], p[at + 1], p[at + 2], p[at + 3]);
    }

    public void Dispose()
    {
        Renderer.Dispose();
        World.Dispose();
        Window.Dispose();
        screen?.Kill();
        screen?.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Libraries read the environment of the process, which .NET only copies.</summary>
    [DllImport("libc", CharSet = CharSet.Ansi)]
    private static extern int setenv(string name, string value, int replace);
}

/// <summary>Draws as a machine with a graphics card does.</summary>
public sealed class CardWindow() : TestWindow(hasCard: true);
