/*
 * Decodes the accessors of a glTF file into arrays. Read, ReadWhole and ReadColours look up the
 * accessor with At and get its bytes and stride from Data, which refuses lists that reach past
 * their view. Where the stored layout equals the wanted one the memory is copied or cast in one
 * go; otherwise the numbers are converted one at a time, mostly through Number. SizeOf and Parts
 * translate the file's codes into sizes and throw on unknown ones.
 */
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>Reads the lists of numbers that a file's description points to, in whatever form they are stored.</summary>
internal sealed class GltfNumbers(GlbFile file)
{
    private const int Bytes = 5121;
    private const int Floats = 5126;

    /// <summary>Items made of floats, such as vectors. What the file lacks of an item stays as <paramref name="blank"/>.</summary>
    public T[] Read<T>(int accessor, T blank = default)
        where T : unmanaged
    {
        JsonElement from = At(accessor);
        var items = new T[CheckedCount(from)];
        int parts = Parts(from);
        // T must consist of floats alone, since its memory is filled as a row of floats; a Vector3
        // gives 3.
        int partsWanted = Marshal.SizeOf<T>() / sizeof(float);
        int type = from.GetProperty("componentType").GetInt32();
        (ReadOnlyMemory<byte> data, int stride) = Data(from, parts * SizeOf(type));
        // Tightly packed floats of the same shape can be copied as they lie. The slice is needed
        // because the data runs on to the end of the view, which may hold more than this list.
        if (type == Floats && parts == partsWanted && stride == parts * sizeof(float))
        {
            MemoryMarshal.Cast<byte, T>(data.Span)[..items.Length].CopyTo(items);
            return items;
        }

        // Filled first, because the loop writes only the parts that the file has: a three-part
        // colour read with a blank of One keeps 1 as its alpha.
        Array.Fill(items, blank);
        Span<float> to = MemoryMarshal.Cast<T, float>(items.AsSpan());
        bool isShare = from.TryGetProperty("normalized", out JsonElement share) && share.GetBoolean();
        for (int i = 0; i < items.Length; i++)
        {
            for (int part = 0; part < Math.Min(parts, partsWanted); part++)
            {
                // Target and source advance by different steps. For a Vector3 from 16-bit numbers
                // with a stride of 8, part 1 of item 2 goes from byte 18 to float 7.
                to[(i * partsWanted) + part] = Number(data.Span, (i * stride) + (part * SizeOf(type)), type, isShare);
            }
        }

        return items;
    }

    /// <summary>Corner numbers of triangles.</summary>
    public int[] ReadWhole(int accessor)
    {
        JsonElement from = At(accessor);
        int type = from.GetProperty("componentType").GetInt32();
        (ReadOnlyMemory<byte> data, int stride) = Data(from, SizeOf(type));
        int[] items = new int[CheckedCount(from)];
        if (type == 5123 && stride == 2)
        {
            ReadOnlySpan<ushort> small = MemoryMarshal.Cast<byte, ushort>(data.Span);
            for (int i = 0; i < items.Length; i++)
            {
                items[i] = small[i];
            }

            return items;
        }

        for (int i = 0; i < items.Length; i++)
        {
            // 32-bit numbers don't go through Number, because a float can't hold every whole
            // number above 16,777,216 and corners would be mixed up. The smaller kinds fit a float
            // exactly.
            items[i] = type == 5125
                ? BitConverter.ToInt32(data.Span[(i * stride)..])
                : (int)Number(data.Span, i * stride, type, isShare: false);
        }

        return items;
    }

    /// <summary>Colours as the engine keeps them in meshes.</summary>
    public uint[] ReadColours(int accessor)
    {
        JsonElement from = At(accessor);
        // The quick way needs four bytes a colour with no gaps; any other stride fails the pattern
        // and falls through to the general way.
        if (from.GetProperty("componentType").GetInt32() == Bytes && Parts(from) == 4 && Data(from, 4) is (var data, 4))
        {
            uint[] colours = MemoryMarshal.Cast<byte, uint>(data.Span)[..CheckedCount(from)].ToArray();
            Handedness.TurnAll<uint>(colours, ColourSpace.ToScreen);
            return colours;
        }

        // Packs red into the lowest byte and alpha into the highest, the order that the cast above
        // gives on a little-endian machine. Alpha isn't light, so it skips ToScreen; it is cut
        // rather than rounded, so 0.5 gives 127.
        return [.. Read(accessor, System.Numerics.Vector4.One).Select(colour =>
            (uint)(ToByte(colour.X) | (ToByte(colour.Y) << 8) | (ToByte(colour.Z) << 16) | ((int)(Math.Clamp(colour.W, 0, 1) * 255) << 24)))];
    }

    private static int ToByte(float light) => (int)MathF.Round(ColourSpace.ToScreen(Math.Clamp(light, 0, 1)) * 255);

    private static int SizeOf(int type) => type switch
    {
        5120 or Bytes => 1,
        5122 or 5123 => 2,
        5125 or Floats => 4,
        _ => throw new InvalidDataException($"numbers of the unknown kind {type}"),
    };

    private static int Parts(JsonElement accessor) => accessor.Text("type") switch
    {
        "SCALAR" => 1,
        "VEC2" => 2,
        "VEC3" => 3,
        "VEC4" or "MAT2" => 4,
        "MAT3" => 9,
        "MAT4" => 16,
        var other => throw new InvalidDataException($"a list of the unknown kind '{other}'"),
    };

    /// <summary>
    /// Shares are scaled to 0 to 1, or -1 to 1 for signed kinds. These have one more negative step,
    /// so -128 / 127 would fall below -1 without the Max. The last case means floats only, as
    /// callers have passed the type through SizeOf, which refuses unknown kinds.
    /// </summary>
    private static float Number(ReadOnlySpan<byte> data, int at, int type, bool isShare) => type switch
    {
        5120 => isShare ? MathF.Max((sbyte)data[at] / 127f, -1) : (sbyte)data[at],
        Bytes => isShare ? data[at] / 255f : data[at],
        5122 => isShare ? MathF.Max(BitConverter.ToInt16(data[at..]) / 32767f, -1) : BitConverter.ToInt16(data[at..]),
        5123 => isShare ? BitConverter.ToUInt16(data[at..]) / 65535f : BitConverter.ToUInt16(data[at..]),
        5125 => BitConverter.ToUInt32(data[at..]),
        _ => BitConverter.ToSingle(data[at..]),
    };

    private JsonElement At(int accessor) => file.Item("accessors", accessor);

    /// <summary>
    /// Gives the bytes from the list's first item to the end of its view, and the distance between
    /// items, which is the item's own size when the view names no stride.
    /// </summary>
    private (ReadOnlyMemory<byte> Data, int Stride) Data(JsonElement accessor, int itemSize)
    {
        if (accessor.TryGetProperty("sparse", out _) || !accessor.TryGetProperty("bufferView", out JsonElement view))
        {
            throw new InvalidDataException("it holds sparse lists, which this program doesn't read");
        }

        int stride = file.Item("bufferViews", view.GetInt32()).Number("byteStride", itemSize);
        ReadOnlyMemory<byte> data = file.View(view.GetInt32())[accessor.Number("byteOffset", 0)..];
        // The last item needs only its own size, not a full stride: three items of 12 bytes at a
        // stride of 16 need 2 * 16 + 12 = 44. Reckoned as long so that a huge count can't overflow
        // and pass.
        long needed = ((long)(accessor.GetProperty("count").GetInt32() - 1) * stride) + itemSize;
        return needed <= data.Length ? (data, stride) : throw new InvalidDataException("a list of numbers is cut off");
    }

    /// <summary>The length was compared with the data before; this only refuses nonsense.</summary>
    private int CheckedCount(JsonElement accessor)
    {
        // Called only for its exception; a count that the data can't hold fails here, before a
        // caller makes an array of that size.
        Data(accessor, Parts(accessor) * SizeOf(accessor.GetProperty("componentType").GetInt32()));
        return accessor.GetProperty("count").GetInt32();
    }
}
