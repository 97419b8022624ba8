using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>
/// A picture file of a page. It is read ahead beside the main thread, in the size in which it will be seen, and appears
/// as soon as it is there.
/// </summary>
internal sealed class PagePicture(SceneThing owner) : IDisposable
{
    /// <summary>Unpacked pictures are large, and a page may have hundreds.</summary>
    private static readonly SemaphoreSlim few = new(2);

    private Texture? texture;
    private CanvasImage? surface;
    private Vector2 seen;
    private int reading;
    private bool isGone;

    /// <summary>Reads it when it is new or is seen in another size.</summary>
    public void Load(int page, string name, Vector2 size)
    {
        if (name.Length > 0 && size != seen)
        {
            seen = size;
            Guard.Follow(owner, Read(page, name, ++reading));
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

    private async Task Read(int page, string name, int number)
    {
        Vector2 size = PageWindow.Seen(seen);
        byte[]? file = await PageFiles.Read(page, name);
        Texture? read = file is null || isGone ? null : await Task.Run(() => Unpack(file, size));
        if (isGone || number != reading)
        {
            read?.Dispose();
            return;
        }

        Texture? before = texture;
        texture = read;
        if (surface.Alive() is { } waiting && waiting.Texture == before)
        {
            waiting.Texture = texture;
        }

        before?.Dispose();
    }

    private static async Task<Texture?> Unpack(byte[] file, Vector2 size)
    {
        await few.WaitAsync().ConfigureAwait(false);
        try
        {
            return InSize(Texture.FromPicture(file, size), (int)size.X, (int)size.Y);
        }
        finally
        {
            few.Release();
        }
    }

    private static Texture? InSize(Texture? picture, int width, int height)
    {
        if (picture is null || width < 1 || height < 1 || (picture.Width, picture.Height) == (width, height))
        {
            return picture;
        }

        using (picture)
        {
            return picture.Scaled(width, height);
        }
    }
}
