using System.Diagnostics;
using System.Globalization;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>Writes drawn pictures as a film.</summary>
public sealed class FilmWriter : IDisposable
{
    public const int Rate = 25;

    private readonly string path;
    private readonly Process encoder;
    private readonly SKBitmap picture;

    /// <param name="path">An mp4 file.</param>
    /// <param name="sound">A sound file that is heard with the film, or none.</param>
    public FilmWriter(string path, int width, int height, string? sound = null)
    {
        this.path = path;
        picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888));
        Canvas = new SKCanvas(picture);
        var start = new ProcessStartInfo("ffmpeg") { RedirectStandardInput = true };
        string[] heard = sound is null ? [] : ["-i", sound];
        string[] arguments =
        [
            "-y", "-loglevel", "error", "-f", "rawvideo", "-pix_fmt", "rgba", "-s", $"{width}x{height}",
            "-r", Rate.ToString(CultureInfo.InvariantCulture), "-i", "-", .. heard,
            "-c:v", "libx264", "-threads", "1", "-preset", "superfast", "-crf", "24", "-pix_fmt", "yuv420p", "-c:a", "aac", "-b:a", "64k",
            "-movflags", "+faststart", path,
        ];
        Array.ForEach(arguments, start.ArgumentList.Add);
        encoder = Process.Start(start)!;
    }

    public SKCanvas Canvas { get; }

    public SKSize Size => new(picture.Width, picture.Height);

    /// <summary>Adds the picture as it now stands on the canvas.</summary>
    public void Add(int times = 1)
    {
        for (int i = 0; i < times; i++)
        {
            encoder.StandardInput.BaseStream.Write(picture.GetPixelSpan());
        }
    }

    public void Dispose()
    {
        encoder.StandardInput.Close();
        encoder.WaitForExit();
        Canvas.Dispose();
        picture.Dispose();
        if (encoder.ExitCode != 0)
        {
            throw new InvalidDataException($"ffmpeg could not make {path}.");
        }
    }
}
