using System.IO.Compression;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The readings of Chinese characters, the usual one first, each with its tone's number.</summary>
public sealed class PinyinReadings
{
    private readonly Dictionary<char, string[]> readings;

    public PinyinReadings()
    {
        using Stream packed = typeof(PinyinReadings).Assembly.GetManifestResourceStream("pinyin.gz")!;
        using var lines = new StreamReader(new GZipStream(packed, CompressionMode.Decompress), Encoding.UTF8);
        readings = Read(lines);
    }

    public static PinyinReadings Current => World.Current.Single<PinyinReadings>();

    /// <summary>Empty for a character without a reading.</summary>
    public string[] Of(char character) => readings.GetValueOrDefault(character, []);

    public bool Knows(char character) => readings.ContainsKey(character);

    /// <summary>A line holds readings and all characters that have just these.</summary>
    private static Dictionary<char, string[]> Read(StreamReader lines)
    {
        var readings = new Dictionary<char, string[]>(28_000);
        while (lines.ReadLine() is { } line)
        {
            int cut = line.IndexOf('\t');
            string[] sounds = line[..cut].Split(' ');
            foreach (char character in line.AsSpan(cut + 1))
            {
                readings[character] = sounds;
            }
        }

        return readings;
    }
}
