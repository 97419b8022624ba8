using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>A picture file of a page. It is read ahead beside the main thread and appears as soon as it is there.</summary>
internal sealed class PagePicture : IDisposable
{
    private Texture? texture;
    private CanvasImage? surface;
    private bool isGone;

    public async Task Load(int page, string name)
    {
        byte[]? file = await PageFiles.Read(page, name);
        Texture? read = file is null ? null : await Task.Run(() => Texture.FromPicture(file));
        if (isGone)
        {
            read?.Dispose();
            return;
        }

        texture = read;
        if (surface.Alive() is { } waiting)
        {
            waiting.Texture = texture;
        }
    }

    public void ShowOn(CanvasImage image)
    {
        surface = image;
        image.Texture = texture;
    }

    /// <summary>Another picture may have taken its place on the surface.</summary>
    public void Leave()
    {
        if (surface.Alive() is { } image && image.Texture == texture)
        {
            image.Texture = null;
        }

        surface = null;
    }

    public void Dispose()
    {
        Leave();
        isGone = true;
        texture?.Dispose();
    }
}
