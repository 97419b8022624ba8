using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>Pictures by file, each read once; and the drawable forms of engine textures.</summary>
public sealed class PictureShelf : IDisposable
{
    private readonly Dictionary<string, Picture?> files = [];
    private readonly System.Runtime.CompilerServices.ConditionalWeakTable<Texture, TexturePicture> textures = [];

    public static PictureShelf Current => World.Current.Single<PictureShelf>();

    /// <summary>
    /// Gives the drawable form of a texture that exists only on the graphics card. Whoever owns the card sets it.
    /// </summary>
    public Func<Texture, SKImage?>? CardReader { get; set; }

    /// <summary>A picture by its file; none when there is no such file or it is no picture.</summary>
    public Picture? Read(string file)
    {
        if (!files.TryGetValue(file, out Picture? picture))
        {
            files[file] = picture = File.Exists(file) ? Open(file) : null;
        }

        return picture;
    }

    /// <summary>A texture's picture, renewed when its pixels change. It never frees the texture.</summary>
    public Picture? Of(Texture texture) =>
        texture.IsDisposed ? null : textures.GetValue(texture, made => new TexturePicture(made, this));

    public void Dispose()
    {
        foreach (Picture? picture in files.Values)
        {
            picture?.Dispose();
        }
    }

    private static Picture? Open(string file)
    {
        if (file.EndsWith(".svg", StringComparison.OrdinalIgnoreCase))
        {
            return new VectorPicture(File.ReadAllText(file));
        }

        return SKImage.FromEncodedData(file) is { } image ? new BitmapPicture(image) : null;
    }
}

/// <summary>A texture of the engine inside a page.</summary>
internal sealed class TexturePicture(Texture texture, PictureShelf shelf) : Picture
{
    private SKImage? image;
    private int version = -1;

    public override float Width => texture.Width;

    public override float Height => texture.Height;

    public override void Draw(SKCanvas canvas, SKRect frame, PictureTint tint)
    {
        if (texture.IsDisposed)
        {
            return;
        }

        if (texture.Pixels is null)
        {
            using SKImage? live = shelf.CardReader?.Invoke(texture);
            if (live is not null)
            {
                new BitmapPicture(live, isOwner: false).Draw(canvas, frame, tint);
            }

            return;
        }

        if (version != texture.Version)
        {
            version = texture.Version;
            image?.Dispose();
            var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
            image = SKImage.FromPixelCopy(info, texture.Pixels);
        }

        if (image is not null)
        {
            new BitmapPicture(image, isOwner: false).Draw(canvas, frame, tint);
        }
    }
}
