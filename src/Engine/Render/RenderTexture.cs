using SkiaSharp;

namespace Kelto.Engine;

/// <summary>A picture that a camera draws into. Its version grows whenever a camera has drawn.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    /// <summary>What the cameras drew last; none before the first time and where there is no window.</summary>
    public override SKImage? Image => Drawn?.Invoke();

    /// <summary>Set by the renderer that owns the picture on the graphics card.</summary>
    internal Func<SKImage?>? Drawn { get; set; }

    internal Func<byte[]?>? Reader { get; set; }

    /// <summary>What the cameras drew last, as a picture whose pixels can be read; none without a window.</summary>
    public Texture? ReadPicture() => Reader?.Invoke() is { } pixels ? new Texture(Width, Height, pixels) : null;

    /// <summary>The screen as these cameras showed it last, with the panels before them. Nothing is drawn anew.</summary>
    public static RenderTexture OfScreen(IReadOnlyCollection<Camera> cameras)
    {
        World world = World.Current;
        var picture = new RenderTexture(world.Screen.Width, world.Screen.Height);
        Renderer.Of(world)?.Gather(cameras, picture);
        return picture;
    }
}
