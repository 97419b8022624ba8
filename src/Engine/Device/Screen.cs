namespace Kelto.Engine;

/// <summary>The window's picture in pixels.</summary>
public sealed class Screen(int width, int height)
{
    public event Action? Resized;

    public int Width { get; private set; } = width;

    public int Height { get; private set; } = height;

    /// <summary>Pictures that the screen can show in a second.</summary>
    public int Rate { get; set; } = 60;

    public void Resize(int newWidth, int newHeight)
    {
        if (newWidth > 0 && newHeight > 0 && (newWidth != Width || newHeight != Height))
        {
            Width = newWidth;
            Height = newHeight;
            Guard.Call(Resized);
        }
    }
}
