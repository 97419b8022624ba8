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

    /// <summary>Reads PNG, JPEG or WebP; none when the bytes are no picture.</summary>
    public static Texture? FromPicture(ReadOnlySpan<byte> file)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec is null)
        {
            return null;
        }

        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* to = pixels)
            {
                SKCodecResult result = codec.GetPixels(info, (nint)to);
                return result is SKCodecResult.Success or SKCodecResult.IncompleteInput
                    ? new Texture(info.Width, info.Height, pixels)
                    : null;
            }
        }
    }

    /// <summary>Takes new pixels of the same size.</summary>
    public void SetPixels(byte[] pixels)
    {
        Pixels = pixels;
        Changed();
    }

    public void Changed() => Version++;

    public void Dispose()
    {
        IsDisposed = true;
        Pixels = null;
        GC.SuppressFinalize(this);
    }
}
