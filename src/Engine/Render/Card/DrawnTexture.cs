/*
 * Ties a render texture to the picture that its cameras or layers are drawn into. Update and Lay
 * fill the kept picture, register its card texture and report the change. Pages get theirs through
 * the Drawn callback, where MakeImage builds an image only when the texture's version differs from
 * that of the last one.
 */
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Kelto.Engine;

/// <summary>A render texture's picture, for surfaces and for pages.</summary>
internal sealed class DrawnTexture : IDisposable
{
    private readonly RenderTexture texture;
    private readonly GRContext? card;
    private KeptPicture? kept;
    private SKImage? image;
    private byte[]? pixels;
    private int imageVersion = -1;

    public DrawnTexture(RenderTexture texture, GRContext? card)
    {
        (this.texture, this.card) = (texture, card);
        texture.Drawn = MakeImage;
        // Read gets no array to reuse here, so each caller has its own; null until something was
        // drawn.
        texture.Reader = () => kept?.Read();
    }

    public List<Camera> Cameras { get; } = [];

    /// <summary>Draws its cameras where they see something new; without cameras the picture stays.</summary>
    public void Update(CameraPictures pictures, ShownThings shown)
    {
        // The picture goes by reference and may be replaced, so its texture is registered anew
        // after each drawing.
        if (Cameras.Count > 0 && pictures.Update(ref kept, Cameras, texture.Width, texture.Height, shown))
        {
            pictures.Textures.SetDrawn(texture, kept!.Texture);
            texture.Changed();
        }
    }

    /// <summary>Shows pictures over each other.</summary>
    public void Lay(CameraPictures pictures, IReadOnlyList<uint> layers)
    {
        pictures.Lay(ref kept, texture.Width, texture.Height, layers);
        pictures.Textures.SetDrawn(texture, kept!.Texture);
        texture.Changed();
    }

    /// <summary>
    /// The callbacks go first, so that the texture cannot ask for an image of a picture that is
    /// gone.
    /// </summary>
    public void Dispose()
    {
        texture.Drawn = null;
        texture.Reader = null;
        image?.Dispose();
        kept?.Dispose();
    }

    private SKImage? MakeImage()
    {
        if (kept is null || imageVersion == texture.Version)
        {
            return image;
        }

        imageVersion = texture.Version;
        image?.Dispose();
        if (card is null)
        {
            var info = new SKImageInfo(kept.Width, kept.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            // The array can serve again next time, since the image takes a copy of it.
            pixels = kept.Read(pixels);
            return image = SKImage.FromPixelCopy(info, pixels);
        }

        // The image only borrows the card's texture; the kept picture still owns it and must
        // outlive the image.
        using var from = new GRBackendTexture(
            kept.Width, kept.Height, false, new GRGlTextureInfo((uint)TextureTarget.Texture2D, kept.Texture, (uint)InternalFormat.Rgba8));
        return image = SKImage.FromTexture(card, from, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }
}
