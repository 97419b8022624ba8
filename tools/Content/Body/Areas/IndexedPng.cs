/*
 * Builds a PNG with a palette in memory: signature, header, colours, their opacities, packed rows
 * and end mark, in the order the format asks for. Each chunk carries a checksum, worked out with a
 * table that is filled once when the class is first used. Pixels must come in whole rows, since
 * the height is the length divided by the width.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Writes pictures of few colours, one byte a pixel: small files that are read quickly.</summary>
public static class IndexedPng
{
    /// <summary>
    /// For each byte value, its effect on the checksum, so that Sum needs one lookup a byte instead
    /// of eight steps.
    /// </summary>
    private static readonly uint[] checks = [.. Enumerable.Range(0, 256).Select(Check)];

    /// <param name="pixels">Numbers of colours, from the top row down.</param>
    /// <param name="width">Pixels of a row.</param>
    /// <param name="colours">At most 256.</param>
    public static byte[] Write(byte[] pixels, int width, IReadOnlyList<Colour> colours)
    {
        using var file = new MemoryStream();
        file.Write([0x89, .. "PNG\r\n"u8, 0x1A, 0x0A]);
        byte[] header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), pixels.Length / width);
        (header[8], header[9]) = (8, 3);
        AddChunk(file, "IHDR"u8, header);
        uint[] packed = [.. colours.Select(colour => colour.Packed)];
        // The lowest byte of a packed colour is written first; the highest, its opacity, goes into
        // a chunk of its own.
        AddChunk(file, "PLTE"u8, [.. packed.SelectMany(colour => new[] { (byte)colour, (byte)(colour >> 8), (byte)(colour >> 16) })]);
        AddChunk(file, "tRNS"u8, [.. packed.Select(colour => (byte)(colour >> 24))]);
        AddChunk(file, "IDAT"u8, Compressed(pixels, width));
        AddChunk(file, "IEND"u8, []);
        return file.ToArray();
    }

    /// <summary>Each row tells how it differs from the one above it.</summary>
    private static byte[] Compressed(byte[] pixels, int width)
    {
        using var data = new MemoryStream();
        // The zip stream has to be closed before the data is read, or its last bytes would be
        // missing.
        using (var zip = new ZLibStream(data, CompressionLevel.Optimal, leaveOpen: true))
        {
            byte[] row = new byte[width + 1];
            // Filter type 2 tells readers to add the row above.
            row[0] = 2;
            for (int start = 0; start < pixels.Length; start += width)
            {
                for (int i = 0; i < width; i++)
                {
                    // The cast wraps round: 10 below 200 is stored as 66, and 200 + 66 gives 10
                    // again in a byte. The first row counts zeros above it.
                    row[i + 1] = (byte)(pixels[start + i] - (start > 0 ? pixels[start + i - width] : 0));
                }

                zip.Write(row);
            }
        }

        return data.ToArray();
    }

    private static void AddChunk(MemoryStream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(data);
        // The length covers the data alone, but the checksum runs over kind and data, starting
        // from all ones and inverted at the end.
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Sum(Sum(uint.MaxValue, kind), data));
        file.Write(number);
    }

    private static uint Sum(uint sum, ReadOnlySpan<byte> data)
    {
        foreach (byte value in data)
        {
            sum = checks[(byte)(sum ^ value)] ^ (sum >> 8);
        }

        return sum;
    }

    private static uint Check(int value)
    {
        uint check = (uint)value;
        for (int bit = 0; bit < 8; bit++)
        {
            // One step of the CRC-32 that PNG uses, lowest bit first. For 128, seven shifts lead
            // to 1 and the eighth step gives 0xEDB88320.
            check = (check & 1) != 0 ? 0xEDB88320 ^ (check >> 1) : check >> 1;
        }

        return check;
    }
}
