using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kelto.Engine;

/// <summary>Reads picture files into pixels: upright as the camera was held, and no larger than memory and graphics card take.</summary>
internal static class PictureReader
{
    /// <summary>What graphics cards take.</summary>
    private const int MostSide = 16_384;

    /// <summary>A small file may unpack to far more than the memory holds.</summary>
    private const long MostPixels = 40_000_000;

    /// <summary>Each strip of a PNG is read from the top of the file: more of them take too long.</summary>
    private const int MostStrips = 5;

    private static readonly float[] scales = [1, 0.5f, 0.25f, 0.125f];

    /// <summary>Cameras leave the picture as it came from the sensor and only note how they were held.</summary>
    public static bool IsOnItsSide(SKCodec codec) => codec.EncodedOrigin >= SKEncodedOrigin.LeftTop;

    public static bool CanRead(SKCodec codec) => IsPng(codec) ? CanReadInStrips(codec) : SizeToRead(codec, default) is not null;

    /// <summary>None when the bytes are no picture, or one that is far too large.</summary>
    public static (int Width, int Height, byte[] Pixels)? Read(ReadOnlySpan<byte> file, Vector2 seen)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec is null)
        {
            return null;
        }

        if (IsOnItsSide(codec))
        {
            seen = new Vector2(seen.Y, seen.X);
        }

        (int, int, byte[])? read = IsPng(codec) && Shrinking(codec.Info, seen) is > 1 and var times ? ReadInStrips(codec, times)
            : SizeToRead(codec, seen) is { } size ? ReadWhole(codec, size) : null;
        return read is var (width, height, pixels) ? Upright(width, height, pixels, codec.EncodedOrigin) : null;
    }

    private static bool IsPng(SKCodec codec) => codec.EncodedFormat == SKEncodedImageFormat.Png;

    private static bool Fits(int width, int height) => width <= MostSide && height <= MostSide && (long)width * height <= MostPixels;

    /// <summary>How many times smaller a picture is wanted that can only be read as it is.</summary>
    private static int Shrinking(SKImageInfo all, Vector2 seen)
    {
        int times = 1;
        while (!Fits(all.Width / times, all.Height / times)
            || (seen.X >= 1 && all.Width / (2 * times) >= seen.X && all.Height / (2 * times) >= seen.Y))
        {
            times *= 2;
        }

        return times;
    }

    /// <summary>None when the picture doesn't fit even at the smallest size in which its kind can be read.</summary>
    private static SKSizeI? SizeToRead(SKCodec codec, Vector2 seen)
    {
        SKSizeI[] sizes = [.. scales.Select(codec.GetScaledDimensions).Where(size => Fits(size.Width, size.Height))];
        int enough = seen.X < 1 ? 0 : Array.FindLastIndex(sizes, size => size.Width >= seen.X && size.Height >= seen.Y);
        return sizes.Length == 0 ? null : sizes[Math.Max(0, enough)];
    }

    private static (int Width, int Height, byte[] Pixels)? ReadWhole(SKCodec codec, SKSizeI size)
    {
        SKImageInfo info = Info(size.Width, size.Height);
        byte[]? kept = Texture.TakeSpare(info.BytesSize);
        byte[] pixels = kept ?? new byte[info.BytesSize];
        SKCodecResult result = Decode(codec, info, pixels);
        if (result == SKCodecResult.IncompleteInput && kept is not null)
        {
            Array.Clear(pixels); // what the file lacks would still show the picture before
            result = Decode(codec, info, pixels);
        }

        return result is SKCodecResult.Success or SKCodecResult.IncompleteInput ? (size.Width, size.Height, pixels) : null;
    }

    private static unsafe SKCodecResult Decode(SKCodec codec, SKImageInfo info, byte[] pixels)
    {
        fixed (byte* to = pixels)
        {
            return codec.GetPixels(info, (nint)to);
        }
    }

    private static bool CanReadInStrips(SKCodec codec) => (long)codec.Info.Width * codec.Info.Height <= MostStrips * MostPixels;

    /// <summary>
    /// Each strip is made smaller before the next one comes. Its memory is given back at once, where the collector would let
    /// gigabytes wait when a page has dozens of large pictures.
    /// </summary>
    private static unsafe (int Width, int Height, byte[] Pixels)? ReadInStrips(SKCodec codec, int times)
    {
        if (!CanReadInStrips(codec))
        {
            return null;
        }

        SKImageInfo all = Info(codec.Info.Width, codec.Info.Height);
        SKImageInfo small = Info(Math.Max(1, all.Width / times), Math.Max(1, all.Height / times));
        byte[] pixels = Texture.TakeSpare(small.BytesSize) ?? new byte[small.BytesSize];
        int rows = Math.Min(small.Height, Math.Max(1, (int)(MostPixels / all.Width / times))); // of the small picture, in one strip
        void* strip = NativeMemory.AllocZeroed((nuint)(rows * times), (nuint)all.RowBytes);
        try
        {
            fixed (byte* to = pixels)
            {
                for (int top = 0; top < small.Height; top += rows)
                {
                    int high = Math.Min(rows, small.Height - top);
                    var part = SKRectI.Create(0, top * times, all.Width, Math.Min(high * times, all.Height - (top * times)));
                    if (codec.StartIncrementalDecode(all, (nint)strip, all.RowBytes, new SKCodecOptions(part)) != SKCodecResult.Success
                        || codec.IncrementalDecode(out _) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                    {
                        return null;
                    }

                    using var large = new SKPixmap(Info(all.Width, part.Height), (nint)strip);
                    using var little = new SKPixmap(Info(small.Width, high), (nint)(to + ((long)top * small.RowBytes)));
                    large.ScalePixels(little, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
                }
            }
        }
        finally
        {
            NativeMemory.Free(strip);
        }

        return (small.Width, small.Height, pixels);
    }

    private static (int Width, int Height, byte[] Pixels) Upright(int width, int height, byte[] pixels, SKEncodedOrigin origin)
    {
        // Where the upright picture's first pixel lies among those of the file, and how far it is from there to the next one across and down.
        (int first, int across, int down) = origin switch
        {
            SKEncodedOrigin.TopRight => (width - 1, -1, width),
            SKEncodedOrigin.BottomRight => ((width * height) - 1, -1, -width),
            SKEncodedOrigin.BottomLeft => (width * (height - 1), 1, -width),
            SKEncodedOrigin.LeftTop => (0, width, 1),
            SKEncodedOrigin.RightTop => (width * (height - 1), -width, 1),
            SKEncodedOrigin.RightBottom => ((width * height) - 1, -width, -1),
            SKEncodedOrigin.LeftBottom => (width - 1, width, -1),
            _ => (0, 1, width),
        };
        if (first == 0 && across == 1)
        {
            return (width, height, pixels);
        }

        (int wide, int high) = Math.Abs(across) == 1 ? (width, height) : (height, width);
        byte[] turned = new byte[pixels.Length];
        Span<int> to = MemoryMarshal.Cast<byte, int>(turned.AsSpan());
        ReadOnlySpan<int> from = MemoryMarshal.Cast<byte, int>(pixels.AsSpan());
        for (int y = 0; y < high; y++)
        {
            for (int x = 0; x < wide; x++)
            {
                to[(y * wide) + x] = from[first + (x * across) + (y * down)];
            }
        }

        return (wide, high, turned);
    }

    private static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
}
