/*
 * Turns samples into mp3 or ogg files with ffmpeg. A VoiceFile holds only a path and a function,
 * so nothing is spoken until Write hands it to a batch. WriteTogether then makes the samples,
 * stores them as temporary WAV files and encodes the whole batch in one process. Spoken and Fit
 * supply the samples for words, and other callers can pass their own function.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using Kelto.Engine;

namespace Kelto.Content;

/// <summary>A sound that becomes an mp3 or ogg file.</summary>
/// <param name="Path">Its ending decides the kind.</param>
/// <param name="Make">Samples, left and right in turn.</param>
public sealed record VoiceFile(string Path, Func<short[]> Make)
{
    /// <summary>Files that one encoder writes: starting it takes longer than its work.</summary>
    private const int Together = 32;
    private const int WaveHeader = 44;

    /// <param name="path">The file.</param>
    /// <param name="syllables">With tones.</param>
    /// <param name="seconds">The file's length; none for as long as the words take.</param>
    public static VoiceFile Of(string path, string syllables, float? seconds = null) => new(path, () => Fit(Spoken(syllables), seconds));

    /// <summary>Samples of spoken words.</summary>
    public static short[] Spoken(string syllables) => Speech.Record(syllables).GetAwaiter().GetResult().Samples;

    /// <summary>
    /// Batches run in parallel: 70 files make groups of 32, 32 and 6, each with its own encoder.
    /// </summary>
    public static void Write(IEnumerable<VoiceFile> files) => Parallel.ForEach(files.Chunk(Together), WriteTogether);

    private static void WriteTogether(VoiceFile[] files)
    {
        // Each batch has its own folder, so the names 0.wav, 1.wav and so on can't clash between
        // parallel batches.
        string folder = Directory.CreateTempSubdirectory("voices-").FullName;
        try
        {
            var start = new ProcessStartInfo("ffmpeg") { ArgumentList = { "-nostdin", "-y", "-loglevel", "error" } };
            // All inputs are added before any output, because the number after -map counts the
            // inputs: file i of the batch is input i.
            for (int i = 0; i < files.Length; i++)
            {
                string wave = System.IO.Path.Combine(folder, $"{i}.wav");
                WriteWave(wave, files[i].Make());
                start.ArgumentList.Add("-i");
                start.ArgumentList.Add(wave);
            }

            for (int i = 0; i < files.Length; i++)
            {
                Directory.CreateDirectory(System.IO.Path.GetDirectoryName(files[i].Path)!);
                // These options apply only to the output path that follows them, so they are
                // repeated for each file. They mix left and right into one channel at 24000
                // samples a second.
                string[] output = ["-map", $"{i}", "-ac", "1", "-ar", "24000", files[i].Path];
                Array.ForEach(output, start.ArgumentList.Add);
            }

            using Process encoder = Process.Start(start)!;
            // The encoder must have ended before the temporary folder with its inputs is deleted
            // below.
            encoder.WaitForExit();
            // One bad file fails the whole batch, and the message names only the batch's first
            // path.
            if (encoder.ExitCode != 0)
            {
                throw new InvalidDataException($"ffmpeg could not make {files[0].Path} and those after it.");
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void WriteWave(string path, short[] samples)
    {
        int bytes = samples.Length * sizeof(short);
        byte[] file = new byte[WaveHeader + bytes];
        // Sixteen characters fill bytes 0 to 15; the four dots only hold the place of the length
        // written at 4.
        Encoding.ASCII.GetBytes("RIFF....WAVEfmt ").CopyTo(file, 0);
        Encoding.ASCII.GetBytes("data").CopyTo(file, 36);
        // Lengths and rates in bytes. With 1000 samples, bytes is 2000, the file has 2044, and
        // position 4 holds 2036, all that follows it. The rate times 4 is two channels of two
        // bytes each.
        foreach ((int at, int value) in new[] { (4, bytes + 36), (16, 16), (24, SoundClip.Rate), (28, SoundClip.Rate * 4), (40, bytes) })
        {
            BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
        }

        // Uncompressed samples, two channels, 4 bytes for each left and right pair, 16 bits a
        // sample.
        foreach ((int at, short value) in new (int, short)[] { (20, 1), (22, 2), (32, 4), (34, 16) })
        {
            BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(at), value);
        }

        MemoryMarshal.AsBytes<short>(samples).CopyTo(file.AsSpan(WaveHeader));
        File.WriteAllBytes(path, file);
    }

    private static short[] Fit(short[] samples, float? seconds)
    {
        if (seconds is { } length)
        {
            // Shortens the end or adds zeros. Doubling after the cast keeps the count even, so no
            // left sample loses its right one.
            Array.Resize(ref samples, (int)(length * SoundClip.Rate) * 2);
        }

        return samples;
    }
}
