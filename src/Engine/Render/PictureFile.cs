using SkiaSharp;

namespace Kelto.Engine;

/// <summary>Pictures as files: their size, and PNG and JPEG out of a texture's pixels. May run on any thread.</summary>
public static class PictureFile
{
    public static byte[] ToPng(Texture texture) => Encode(texture, SKEncodedImageFormat.Png, 100);

    /// <summary>Quality runs from 1 to 100.</summary>
    public static byte[] ToJpeg(Texture texture, int quality) => Encode(texture, SKEncodedImageFormat.Jpeg, quality);

    /// <summary>None when there is no such file or it is no picture.</summary>
    public static (int Width, int Height)? SizeOf(string file)
    {
        using SKCodec? codec = SKCodec.Create(file);
        return codec is null ? null : (codec.Info.Width, codec.Info.Height);
    }

    private static unsafe byte[] Encode(Texture texture, SKEncodedImageFormat format, int quality)
    {
        var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] pixels = texture.Pixels ?? new byte[info.BytesSize];
        fixed (byte* from = pixels)
        {
            using var picture = new SKPixmap(info, (nint)from);
            using SKData file = picture.Encode(format, quality)
                ?? throw new InvalidOperationException($"The picture {texture.Name} can't be written.");
            return file.ToArray();
        }
    }
}
