/*
 * Walks through the parts that follow the file's header, remembers the format from "fmt " and
 * converts the first "data" part after it to floats. Parts with other names are skipped. Where no
 * such pair is found, or the bit count isn't handled, the result is empty with zeros, which makes
 * SoundClip.Read turn to OtherSound.
 */
using System.Buffers.Binary;
using System.Text;

namespace Kelto.Engine;

/// <summary>Reads wav files with whole numbers of 8, 16, 24 or 32 bits or with floats.</summary>
internal static class WaveFile
{
    private const int Header = 12;
    private const int Floats = 3;

    public static (float[] Samples, int Channels, int Rate) Read(ReadOnlySpan<byte> file)
    {
        (int kind, int channels, int rate, int bits) = (0, 0, 0, 0);
        for (int at = Header; at + 8 <= file.Length;)
        {
            string name = Encoding.ASCII.GetString(file.Slice(at, 4));
            // A stated length beyond the end is cut to the bytes that are left, so Slice stays in
            // range and a file cut short still gives its sound.
            int length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]), (uint)(file.Length - at - 8));
            ReadOnlySpan<byte> part = file.Slice(at + 8, length);
            if (name == "fmt " && length >= 16)
            {
                kind = BinaryPrimitives.ReadUInt16LittleEndian(part);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(part[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(part[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(part[14..]);
            }
            else if (name == "data" && bits is 8 or 16 or 24 or 32)
            {
                return (Convert(part, bits / 8, kind == Floats), channels, rate);
            }

            // Parts begin at even distances: one of 5 bytes takes 8 + 5 + 1 = 14.
            at += 8 + length + (length & 1);
        }

        return ([], 0, 0);
    }

    private static float[] Convert(ReadOnlySpan<byte> data, int size, bool isFloat)
    {
        // The division drops an unfinished sample at the end.
        float[] samples = new float[data.Length / size];
        for (int i = 0; i < samples.Length; i++)
        {
            ReadOnlySpan<byte> one = data.Slice(i * size, size);
            // Single bytes are unsigned with silence at 128, so 0 gives -1. Three bytes go into
            // the upper part of an int, which puts their sign bit in its place: 00 00 80 gives -1
            // too.
            samples[i] = size switch
            {
                1 => (one[0] - 128) / 128f,
                2 => BinaryPrimitives.ReadInt16LittleEndian(one) / 32768f,
                3 => ((one[0] << 8) | (one[1] << 16) | (one[2] << 24)) / 2147483648f,
                _ when isFloat => BinaryPrimitives.ReadSingleLittleEndian(one),
                _ => BinaryPrimitives.ReadInt32LittleEndian(one) / 2147483648f,
            };
        }

        return samples;
    }
}
