using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Kelto.Engine;

/// <summary>Sounds of kinds that the program can't read by itself, such as M4A, FLAC and Opus: the ffmpeg program reads them.</summary>
internal static class OtherSound
{
    /// <summary>Seconds. A small file may unpack to far more than the memory holds.</summary>
    private const int Longest = 3600;

    /// <summary>Left and right in turn, at the rate of all clips; none when the file holds no sound.</summary>
    public static short[] Read(byte[] file)
    {
        string path = Path.GetTempFileName(); // some kinds tell at their end how they begin
        try
        {
            File.WriteAllBytes(path, file);
            using Process decoder = OutsideProgram.Start(
                "ffmpeg", "ffmpeg", "-nostdin", "-v", "error", "-protocol_whitelist", "file", "-i", path, "-vn", "-t", Longest.ToString(CultureInfo.InvariantCulture), "-ac", "2", "-ar", $"{SoundClip.Rate}", "-f", "s16le", "pipe:1");
            decoder.ErrorDataReceived += static (_, _) => { };
            decoder.BeginErrorReadLine();
            using var sound = new MemoryStream();
            decoder.StandardOutput.BaseStream.CopyTo(sound);
            return MemoryMarshal.Cast<byte, short>(sound.GetBuffer().AsSpan(0, (int)sound.Length & ~3)).ToArray();
        }
        finally
        {
            File.Delete(path);
        }
    }
}
