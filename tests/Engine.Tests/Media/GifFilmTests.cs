/*
 * Saves three generated pictures as a GIF and reads them back with Skia, to check size, timing,
 * looping and colours. Picture makes the pixels from a seed, so each run compares the same data,
 * and Read decodes one frame into the same RGBA layout for Difference.
 */
using SkiaSharp;

namespace Kelto.Engine.Tests;

public sealed class GifFilmTests : IDisposable
{
    private const int Width = 301;
    private const int Height = 200;
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Enough colours and noise that the table of codes fills up more than once.</summary>
    [Fact]
    public async Task KeepsPicturesAndTimes()
    {
        using var film = new GifFilm(Width, Height, framesPerSecond: 5, quality: 7);
        byte[][] pictures = [Picture(1), Picture(2), Picture(3)];
        foreach (byte[] picture in pictures)
        {
            film.Add(new Texture(Width, Height, picture));
        }

        string path = Path.Combine(world.Folders.Temporary, "film.gif");
        await film.Save(path);
        using SKCodec codec = SKCodec.Create(path);
        // Skia reports -1 for a film that repeats without end.
        Assert.Equal((Width, Height, 3, -1), (codec.Info.Width, codec.Info.Height, codec.FrameCount, codec.RepetitionCount));
        // 5 frames a second make 1000 / 5 = 200 ms each.
        Assert.All(codec.FrameInfo, frame => Assert.Equal(200, frame.Duration));
        for (int i = 0; i < pictures.Length; i++)
        {
            // A GIF has at most 256 colours a picture, so the pixels can't come back exactly; a
            // mean error of 8 out of 255 is allowed.
            Assert.InRange(Difference(pictures[i], Read(codec, i)), 0, 8);
        }
    }

    private static byte[] Picture(int seed)
    {
        var random = new Random(seed);
        byte[] pixels = new byte[Width * Height * 4];
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int x = i / 4 % Width;
            pixels[i] = (byte)(x * 255 / Width);
            pixels[i + 1] = (byte)(i / 4 / Width * 255 / Height);
            // Columns 0 to 149 have a flat blue of 40, 80 or 120 that tells the pictures apart,
            // the rest has noise that packs badly.
            pixels[i + 2] = (byte)(x < Width / 2 ? 40 * seed : random.Next(30));
            pixels[i + 3] = 255;
        }

        return pixels;
    }

    private static byte[] Read(SKCodec codec, int frame)
    {
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] pixels = new byte[info.BytesSize];
        unsafe
        {
            // Skia writes through a raw pointer, so the array must not be moved meanwhile.
            fixed (byte* to = pixels)
            {
                Assert.Equal(SKCodecResult.Success, codec.GetPixels(info, (nint)to, new SKCodecOptions(frame)));
            }
        }

        return pixels;
    }

    private static double Difference(byte[] one, byte[] other) => one.Zip(other, (a, b) => Math.Abs(a - b)).Average();
}
