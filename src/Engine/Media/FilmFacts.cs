using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>What a film file tells about itself; the size is that in which it is meant to be seen.</summary>
public sealed record FilmFacts(int Width, int Height, double Duration, double FrameRate, bool HasSound)
{
    public int FrameCount => (int)Math.Round(Duration * FrameRate);

    /// <summary>
    /// Asks the ffprobe program; a missing program, a broken film or a server that falls silent is an error of the task.
    /// </summary>
    public static async Task<FilmFacts> Read(string address, int mostSilentSeconds = OutsideProgram.MostSilentSeconds)
    {
        using Process probe = OutsideProgram.Start(
            "ffprobe", "ffmpeg", "-v", "error", "-rw_timeout", $"{mostSilentSeconds}000000", "-show_entries", "stream=codec_type,width,height,avg_frame_rate,sample_aspect_ratio:stream_side_data=rotation:format=duration", "-of", "json", address);
        Task<string> problem = probe.StandardError.ReadToEndAsync();
        string answer = await probe.StandardOutput.ReadToEndAsync().ConfigureAwait(false);
        await probe.WaitForExitAsync().ConfigureAwait(false);
        using JsonDocument told = JsonDocument.Parse(probe.ExitCode == 0 ? answer : "{}");
        return Read(told.RootElement) ?? throw new InvalidDataException($"The film can't be read: {(await problem.ConfigureAwait(false)).Trim()}");
    }

    private static FilmFacts? Read(JsonElement told)
    {
        if (!told.TryGetProperty("streams", out JsonElement streams))
        {
            return null;
        }

        JsonElement[] all = [.. streams.EnumerateArray()];
        JsonElement picture = all.FirstOrDefault(stream => Kind(stream) == "video");
        if (picture.ValueKind != JsonValueKind.Object)
        {
            return null;
        }

        (int width, int height) = Size(picture);
        if (width <= 0 || height <= 0)
        {
            return null; // its pictures are described at its end, and the server gives it out from the beginning only
        }

        return new FilmFacts(
            width,
            height,
            told.TryGetProperty("format", out JsonElement format) && format.TryGetProperty("duration", out JsonElement length) ? Number(length.GetString()) : 0,
            Rate(picture.GetProperty("avg_frame_rate").GetString() ?? ""),
            all.Any(stream => Kind(stream) == "audio"));
    }

    /// <summary>Points may be wider than high, and phones film as they are held and only note how; the decoder turns such pictures by itself.</summary>
    private static (int Width, int Height) Size(JsonElement picture)
    {
        (int width, int height) = (picture.GetProperty("width").GetInt32(), picture.GetProperty("height").GetInt32());
        if (picture.TryGetProperty("sample_aspect_ratio", out JsonElement wide) && Fraction(wide.GetString() ?? "", ':') is > 0 and var share)
        {
            width = Math.Max(1, (int)Math.Round(width * share));
        }

        bool isOnItsSide = picture.TryGetProperty("side_data_list", out JsonElement notes)
            && notes.EnumerateArray().Any(note => note.TryGetProperty("rotation", out JsonElement turn) && Math.Abs(turn.GetDouble()) % 180 == 90);
        return isOnItsSide ? (height, width) : (width, height);
    }

    private static string? Kind(JsonElement stream) => stream.GetProperty("codec_type").GetString();

    private static double Number(string? text) => double.TryParse(text, CultureInfo.InvariantCulture, out double value) ? value : 0;

    /// <summary>Written as a fraction, such as 30000/1001.</summary>
    private static double Rate(string text) => Fraction(text, '/') is > 0 and var rate ? rate : 25;

    /// <summary>0 for what isn't told.</summary>
    private static double Fraction(string text, char bar)
    {
        string[] parts = text.Split(bar);
        double below = parts.Length > 1 ? Number(parts[1]) : 1;
        return below > 0 ? Number(parts[0]) / below : 0;
    }
}
