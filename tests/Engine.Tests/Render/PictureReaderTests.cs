/*
 * Checks how picture files become textures: turned as the camera was held, made smaller when too
 * large, and set on white when a transparent picture becomes a JPEG. The test pictures are drawn
 * with SkiaSharp in red and blue, and IsRed looks at single points given as fractions of the size.
 * Texture rows count from the bottom, whereas SkiaSharp draws from the top.
 */
using SkiaSharp;

namespace Kelto.Engine.Tests;

public sealed class PictureReaderTests
{
    /// <summary>A red corner at the upper left of the file's pixels shows where each way to hold the camera puts it.</summary>
    [Theory]
    [InlineData(1, 32, 16, "upper left")]
    [InlineData(2, 32, 16, "upper right")]
    [InlineData(3, 32, 16, "lower right")]
    [InlineData(4, 32, 16, "lower left")]
    [InlineData(5, 16, 32, "upper left")]
    [InlineData(6, 16, 32, "upper right")]
    [InlineData(7, 16, 32, "lower right")]
    [InlineData(8, 16, 32, "lower left")]
    public void APhotoStandsAsTheCameraWasHeld(byte orientation, int width, int height, string corner)
    {
        string file = Path.GetTempFileName();
        File.WriteAllBytes(file, Photo(orientation));
        // The size read from the file alone must already allow for the turn: orientations 5 to 8
        // swap 32 x 16 to 16 x 32.
        Assert.Equal((width, height), PictureFile.SizeOf(file));
        using Texture photo = Texture.FromPicture(File.ReadAllBytes(file))!;
        Assert.Equal((width, height), (photo.Width, photo.Height));
        float x = corner.EndsWith("left", StringComparison.Ordinal) ? 0.25f : 0.75f;
        float y = corner.StartsWith("upper", StringComparison.Ordinal) ? 0.75f : 0.25f;
        // Red fills one quarter, so its two neighbours must not be red. For orientation 6 the red
        // point is pixel (12, 24) of 16 x 32.
        Assert.True(IsRed(photo, x, y) && !IsRed(photo, 1 - x, y) && !IsRed(photo, x, 1 - y), corner);
        File.Delete(file);
    }

    [Fact]
    public void APictureThatCannotBeReadAtOnceComesSmaller()
    {
        using var large = new SKBitmap(new SKImageInfo(20_000, 2_500, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using (var canvas = new SKCanvas(large))
        {
            canvas.Clear(SKColors.Blue);
            canvas.DrawRect(0, 1_250, 20_000, 1_250, new SKPaint { Color = SKColors.Red });
        }

        using SKData file = large.Encode(SKEncodedImageFormat.Png, 1);
        using Texture picture = Texture.FromPicture(file.AsSpan())!;
        // 20,000 x 2,500 pixels would take 200 MB at four bytes each; the picture comes at half
        // the width and height. The points at 0.48 and 0.52 lie close to either side of the colour
        // border, so a shift of the rows would show.
        Assert.Equal((10_000, 1_250), (picture.Width, picture.Height));
        Assert.True(IsRed(picture, 0.9f, 0.02f) && IsRed(picture, 0.1f, 0.48f) && !IsRed(picture, 0.1f, 0.52f) && !IsRed(picture, 0.9f, 0.98f));
    }

    [Fact]
    public void WhatIsTransparentTurnsWhiteInAPhoto()
    {
        using Texture photo = Texture.FromPicture(PictureFile.ToJpeg(new Texture(16, 16, new byte[16 * 16 * 4]), 90))!;
        // The pixels are transparent black and JPEG has no alpha, so merely dropping the alpha
        // would give black.
        Assert.True(photo.GetPixel(8, 8).R > 0.98f);
    }

    /// <summary>
    /// The limits leave room for JPEG losses. x and y must stay below 1, since 1 would be one pixel
    /// past the edge.
    /// </summary>
    private static bool IsRed(Texture picture, float x, float y) =>
        picture.GetPixel((int)(picture.Width * x), (int)(picture.Height * y)) is { R: > 0.7f, B: < 0.4f };

    /// <summary>A JPEG with the note that cameras leave in it.</summary>
    private static byte[] Photo(byte orientation)
    {
        using var picture = new SKBitmap(32, 16);
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Clear(SKColors.Blue);
            canvas.DrawRect(0, 0, 16, 8, new SKPaint { Color = SKColors.Red });
        }

        using SKData file = picture.Encode(SKEncodedImageFormat.Jpeg, 100);
        ReadOnlySpan<byte> note =
        [
            0xFF, 0xE1, 0, 34, .. "Exif\0\0II*\0"u8, 8, 0, 0, 0, 1, 0, 0x12, 1, 3, 0, 1, 0, 0, 0, orientation, 0, 0, 0, 0, 0, 0, 0,
        ];
        // The note goes in straight after the two bytes that open a JPEG, and the rest of the file
        // follows unchanged.
        return [.. file.AsSpan()[..2], .. note, .. file.AsSpan()[2..]];
    }
}
