using SkiaSharp;

namespace Kelto.Engine;

/// <summary>Pictures as files: their size, and PNG and JPEG out of a texture's pixels. May run on any thread.</summary>
public static class PictureFile
{
    public static byte[] ToPng(Texture texture) => Encode(texture, SKEncodedImageFormat.Png, 100);

    /// <summary>What is transparent turns white, as on paper. Quality runs from 1 to 100.</summary>
    public static byte[] ToJpeg(Texture texture, int quality) => Encode(texture, SKEncodedImageFormat.Jpeg, quality);

    /// <summary>As the picture is seen upright; none when there is no such file or it is no picture.</summary>
    public static (int Width, int Height)? SizeOf(string file)
    {
        using SKCodec? codec = SKCodec.Create(file);
        return codec is null ? null
            : PictureReader.IsOnItsSide(codec) ? (codec.Info.Height, codec.Info.Width) : (codec.Info.Width, codec.Info.Height);
    }

    /// <summary>A picture, but one that can't be read for its size.</summary>
    public static bool IsTooLarge(string file)
    {
        using SKCodec? codec = SKCodec.Create(file);
        return codec is not null && !PictureReader.CanRead(codec);
    }

    private static unsafe byte[] Encode(Texture texture, SKEncodedImageFormat format, int quality)
    {
        var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] pixels = texture.Pixels ?? new byte[info.BytesSize];
        if (format == SKEncodedImageFormat.Jpeg)
        {
            pixels = OnWhite(pixels);
        }

        fixed (byte* from = pixels)
        {
            using var picture = new SKPixmap(info, (nint)from);
            using SKData file = picture.Encode(format, quality)
                ?? throw new InvalidOperationException($"The picture {texture.Name} can't be written.");
            return file.ToArray();
        }
    }

    /// <summary>The same pixels when all of them are opaque.</summary>
    private static byte[] OnWhite(byte[] pixels)
    {
        byte[]? mixed = null;
        for (int i = 3; i < pixels.Length; i += 4)
        {
            int clear = 255 - pixels[i];
            if (clear == 0)
            {
                continue;
            }

            mixed ??= [.. pixels];
            for (int part = i - 3; part < i; part++)
            {
                mixed[part] = (byte)(((pixels[part] * pixels[i]) + (255 * clear)) / 255);
            }

            mixed[i] = 255;
        }

        return mixed ?? pixels;
    }
}
