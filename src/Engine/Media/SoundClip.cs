using NLayer;
using NVorbis;

namespace Kelto.Engine;

/// <summary>A sound in memory: 48,000 pairs of samples a second, left and right.</summary>
public sealed class SoundClip(string name, short[] samples)
{
    public const int Rate = 48_000;

    public string Name { get; } = name;

    /// <summary>Left and right in turn.</summary>
    public short[] Samples { get; } = samples;

    /// <summary>Seconds.</summary>
    public float Length => Samples.Length / (2f * Rate);

    /// <summary>Reads a sound file on another thread; a broken one is an error of the task.</summary>
    public static Task<SoundClip> Load(string path) =>
        Task.Run(() => Read(File.ReadAllBytes(path), Path.GetFileNameWithoutExtension(path)));

    /// <summary>Reads the bytes of a sound file. Wav, ogg and mp3 need no other program.</summary>
    public static SoundClip Read(byte[] file, string name = "")
    {
        short[] samples = Decode(file) is { Samples.Length: > 0, Channels: > 0, Rate: > 0 } sound
            ? Resample(sound.Samples, sound.Channels, sound.Rate)
            : OtherSound.Read(file);
        return samples.Length > 0 ? new SoundClip(name, samples) : throw new InvalidDataException($"The sound {name} can't be read.");
    }

    /// <summary>None for damaged sounds, and for other kinds that come under the same beginning.</summary>
    private static (float[] Samples, int Channels, int Rate)? Decode(byte[] file)
    {
        try
        {
            return file switch
            {
                [(byte)'R', (byte)'I', (byte)'F', (byte)'F', ..] => WaveFile.Read(file),
                [(byte)'O', (byte)'g', (byte)'g', (byte)'S', ..] => ReadOgg(file),
                [(byte)'I', (byte)'D', (byte)'3', ..] or [0xFF, 0xFA or 0xFB or 0xF2 or 0xF3 or 0xE2 or 0xE3, ..] => ReadMp3(file),
                _ => null,
            };
        }
        catch (Exception) // the decoders fail in many ways
        {
            return null;
        }
    }

    private static (float[] Samples, int Channels, int Rate) ReadOgg(byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        return (ReadAll(reader.ReadSamples), reader.Channels, reader.SampleRate);
    }

    private static (float[] Samples, int Channels, int Rate) ReadMp3(byte[] file)
    {
        using var reader = new MpegFile(new MemoryStream(file));
        return (ReadAll(reader.ReadSamples), reader.Channels, reader.SampleRate);
    }

    private static float[] ReadAll(Func<float[], int, int, int> read)
    {
        var all = new List<float>();
        float[] block = new float[16_384];
        for (int count; (count = read(block, 0, block.Length)) > 0;)
        {
            all.AddRange(block.AsSpan(0, count));
        }

        return [.. all];
    }

    private static short[] Resample(float[] samples, int channels, int rate)
    {
        int from = samples.Length / channels;
        int to = (int)((long)from * Rate / rate);
        short[] result = new short[to * 2];
        for (int i = 0; i < to; i++)
        {
            double at = (double)i * rate / Rate;
            int first = Math.Min((int)at, from - 1);
            int second = Math.Min(first + 1, from - 1);
            for (int side = 0; side < 2; side++)
            {
                int channel = Math.Min(side, channels - 1);
                float value = float.Lerp(samples[(first * channels) + channel], samples[(second * channels) + channel], (float)(at - first));
                result[(i * 2) + side] = (short)(Math.Clamp(value, -1, 1) * short.MaxValue);
            }
        }

        return result;
    }
}
