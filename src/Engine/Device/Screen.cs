namespace Kelto.Engine;

/// <summary>The window's picture in pixels.</summary>
public sealed class Screen(int width, int height)
{
    public event Action? Resized;

    /// <summary>Reads what the window shows; set by whoever draws it, none without a window.</summary>
    public Func<Texture?>? Reader { get; set; }

    public int Width { get; private set; } = width;

    public int Height { get; private set; } = height;

    /// <summary>Pictures that the screen can show in a second.</summary>
    public int Rate { get; set; } = 60;

    /// <summary>The window's picture, to be asked at the end of a frame.</summary>
    public Texture? Read() => Reader?.Invoke();

    public void Resize(int newWidth, int newHeight)
    {
        if (newWidth > 0 && newHeight > 0 && (newWidth != Width || newHeight != Height))
        {
            Width = newWidth;
            Height = newHeight;
            Resized?.Invoke();
        }
    }
}
