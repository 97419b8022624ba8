using ZXing;
using ZXing.Common;
using ZXing.QrCode;
using ZXing.QrCode.Internal;

namespace Kelto.Engine;

/// <summary>Texts as QR codes, and the way back from a picture or a camera.</summary>
public static class QrCode
{
    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    /// <summary>Black cells on white in a square picture, with a rim of some cells. A text that is too long is an error.</summary>
    public static Texture Draw(string text, int size = 256, int rim = 1)
    {
        var wishes = new QrCodeEncodingOptions { Margin = rim, CharacterSet = "UTF-8", ErrorCorrection = ErrorCorrectionLevel.L };
        try
        {
            return Draw(new QRCodeWriter().encode(text, BarcodeFormat.QR_CODE, size, size, wishes.Hints));
        }
        catch (WriterException problem)
        {
            throw new ArgumentException($"No QR code holds this text: {problem.Message}", nameof(text), problem);
        }
    }

    /// <summary>The text of the code in a picture; none when no code is seen. May run on any thread.</summary>
    public static string? Read(Texture picture) =>
        picture.Pixels is { } pixels ? Read(pixels, picture.Width, picture.Height) : null;

    /// <summary>
    /// Looks through a playing camera until a code is seen; none when the user refuses the camera or it stops. Who looks on
    /// names the code that was seen before, which may still be there.
    /// </summary>
    public static async Task<string?> Watch(DeviceCamera camera, string? but = null)
    {
        int seen = -1;
        while (camera is { IsPlaying: true, IsAllowed: not false })
        {
            if (camera.Picture is { Pixels: { } pixels } picture && picture.Version != seen)
            {
                seen = picture.Version;
                (int width, int height) = (picture.Width, picture.Height);
                if (await Task.Run(() => Read(pixels, width, height)) is { } text && text != but)
                {
                    return text;
                }
            }

            await Task.Delay(pause);
        }

        return null;
    }

    private static string? Read(byte[] pixels, int width, int height)
    {
        var reader = new BarcodeReaderGeneric
        {
            AutoRotate = true,
            Options = new DecodingOptions { TryHarder = true, PossibleFormats = [BarcodeFormat.QR_CODE] },
        };
        return reader.Decode(pixels, width, height, RGBLuminanceSource.BitmapFormat.RGBA32)?.Text;
    }

    private static Texture Draw(BitMatrix cells)
    {
        byte[] pixels = new byte[cells.Width * cells.Height * 4];
        for (int i = 0; i < pixels.Length / 4; i++)
        {
            byte light = cells[i % cells.Width, i / cells.Width] ? byte.MinValue : byte.MaxValue;
            pixels.AsSpan(i * 4, 3).Fill(light);
            pixels[(i * 4) + 3] = byte.MaxValue;
        }

        return new Texture(cells.Width, cells.Height, pixels) { Name = "QR code", IsSmooth = false };
    }
}
