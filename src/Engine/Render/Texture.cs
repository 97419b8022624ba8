using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kelto.Engine;

public enum TextureWrap
{
    Clamp,
    Repeat,
    MirrorOnce,
}

/// <summary>A picture for surfaces and pages. Its pixels are R, G, B, A bytes from the top row down.</summary>
public class Texture : IDisposable
{
    /// <summary>Pictures of this size are masks, which come and go with each tap.</summary>
    private const int LargeBytes = 4 << 20;

    /// <summary>The pixels of a large picture that has gone, for the next one: fresh memory costs ten times the reading.</summary>
    private static byte[]? spare;
    private SKImage? image;
    private int imageVersion;
    private bool isRead;

    public Texture(int width, int height, byte[]? pixels = null)
    {
        Width = width;
        Height = height;
        Pixels = pixels;
    }

    public string Name { get; set; } = "";

    public int Width { get; protected set; }

    public int Height { get; protected set; }

    /// <summary>None for pictures that exist only on the graphics card.</summary>
    public byte[]? Pixels { get; private set; }

    public bool IsSmooth { get; set; } = true;

    public TextureWrap Wrap { get; set; }

    public int Version { get; private set; }

    public bool IsDisposed { get; private set; }

    /// <summary>The picture for 2D pages. None when there is nothing to show; belongs to the texture, so never dispose it.</summary>
    public virtual SKImage? Image
    {
        get
        {
            if (imageVersion != Version || image is null)
            {
                image?.Dispose();
                image = Pixels is null ? null : WrapPixels(Pixels);
                imageVersion = Version;
            }

            return image;
        }
    }

    /// <summary>
    /// Reads PNG, JPEG or WebP upright, a very large photo at half its size or less; none when the bytes are no picture, or one
    /// that is far too large.
    /// </summary>
    /// <param name="file">A picture file.</param>
    /// <param name="seen">The size in which it will be seen: it needn't be read much larger. None reads the whole.</param>
    public static Texture? FromPicture(ReadOnlySpan<byte> file, System.Numerics.Vector2 seen = default) =>
        PictureReader.Read(file, seen) is var (width, height, pixels) ? new Texture(width, height, pixels) { isRead = true } : null;

    /// <summary>The memory of a large picture that has gone, with its pixels; none when there is none of this size.</summary>
    internal static byte[]? TakeSpare(int length)
    {
        byte[]? kept = length >= LargeBytes ? Interlocked.Exchange(ref spare, null) : null;
        return kept?.Length == length ? kept : null;
    }

    /// <summary>The colour as stored; x to the right and y upward from the lower left.</summary>
    public Colour GetPixel(int x, int y)
    {
        ReadOnlySpan<byte> at = Pixels.AsSpan(PixelPlace(x, y), 4);
        return Colour.FromBytes(at[0], at[1], at[2], at[3]);
    }

    /// <summary>The same picture in another size.</summary>
    public Texture Scaled(int width, int height)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* to = pixels, from = Pixels)
            {
                using var target = new SKPixmap(info, (nint)to);
                var soft = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
                if (from is null)
                {
                    Image?.ScalePixels(target, soft);
                }
                else
                {
                    using var source = new SKPixmap(info.WithSize(Width, Height), (nint)from); // no image, so that the next picture can have the memory
                    source.ScalePixels(target, soft);
                }
            }
        }

        return new Texture(width, height, pixels) { Name = Name, IsSmooth = IsSmooth, Wrap = Wrap };
    }

    /// <summary>Takes new pixels of the same size.</summary>
    public void SetPixels(byte[] pixels)
    {
        Pixels = pixels;
        isRead = false;
        Changed();
    }

    public void Changed() => Version++;

    public virtual void Dispose()
    {
        IsDisposed = true;
        if (isRead && image is null && Pixels?.Length >= LargeBytes)
        {
            spare = Pixels; // pages may still hold pixels that were shown as an image
        }

        Pixels = null;
        image?.Dispose();
        image = null;
        GC.SuppressFinalize(this);
    }

    private int PixelPlace(int x, int y) => (((Height - 1 - y) * Width) + x) * 4;

    /// <summary>The image reads the texture's own bytes, which stay pinned as long as it lives.</summary>
    private SKImage WrapPixels(byte[] pixels)
    {
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        var data = SKData.Create(pin.AddrOfPinnedObject(), pixels.Length, (_, _) => pin.Free());
        return SKImage.FromPixels(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), data, Width * 4);
    }
}
