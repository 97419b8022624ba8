/*
 * Opens a glTF file, packed or as text, and gives access to its JSON and its binary data. The
 * constructor finds the chunks, parses the JSON, refuses required extensions and resolves each
 * buffer; Item and View then only look things up. Write does the reverse and packs JSON and one
 * block of numbers into a stream. Views of the packed numbers are slices of the array passed in,
 * not copies, so it must not change while they are in use.
 */
using System.Buffers.Binary;
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>Reads a file beside the template; none when it is missing.</summary>
public delegate byte[]? SideFiles(string name);

/// <summary>The two pieces of a .glb file, its description and its numbers, or a .gltf text with files beside it.</summary>
internal sealed class GlbFile
{
    private const uint Magic = 0x46546C67;
    private const uint JsonKind = 0x4E4F534A;
    private const uint NumbersKind = 0x004E4942;
    private readonly SideFiles sideFiles;
    private readonly ReadOnlyMemory<byte>[] buffers;
    private readonly Dictionary<string, JsonElement[]> lists;

    public GlbFile(byte[] file, SideFiles sideFiles)
    {
        this.sideFiles = sideFiles;
        ReadOnlyMemory<byte> numbers = IsPacked(file) ? Chunk(file, NumbersKind) : default;
        Json = Description(file);
        RefuseUnknownExtensions();
        lists = Json.EnumerateObject().Where(member => member.Value.ValueKind == JsonValueKind.Array)
            .ToDictionary(member => member.Name, member => member.Value.EnumerateArray().ToArray());
        // Only the first buffer can lie in the file's own chunk. A later one without an address is
        // empty, so a view that wants bytes from it throws in Slice.
        buffers = [.. Json.List("buffers").Select((buffer, i) =>
            buffer.TryGetProperty("uri", out JsonElement uri) ? SideFile(uri.GetString()!) : i == 0 ? numbers : default)];
    }

    public JsonElement Json { get; }

    /// <summary>What the file holds, without its numbers.</summary>
    public static JsonElement Description(byte[] file) => JsonDocument.Parse(IsPacked(file) ? Chunk(file, JsonKind) : file).RootElement;

    /// <summary>An item of one of the file's lists. The lists are long, and JSON counts them anew each time.</summary>
    public JsonElement Item(string list, int index) => lists[list][index];

    public static void Write(Stream target, ReadOnlySpan<byte> json, ReadOnlySpan<byte> numbers)
    {
        // Chunks are filled up to a multiple of four bytes: 13 gives (13 + 3) & ~3 = 16, and 16
        // stays 16.
        int jsonSize = (json.Length + 3) & ~3;
        int numbersSize = (numbers.Length + 3) & ~3;
        using var writer = new BinaryWriter(target, System.Text.Encoding.UTF8, leaveOpen: true);
        writer.Write(Magic);
        writer.Write(2);
        // The whole length: 12 bytes of file header, and 8 bytes of size and kind before each
        // chunk. Chunks of 16 and 8 bytes give 12 + 8 + 16 + 8 + 8 = 52.
        writer.Write(12 + 8 + jsonSize + 8 + numbersSize);
        writer.Write(jsonSize);
        writer.Write(JsonKind);
        writer.Write(json);
        // The stated size includes the filling, so a reader parses it too; JSON allows spaces at
        // its end but not zero bytes.
        writer.Write("   "u8[..(jsonSize - json.Length)]);
        writer.Write(numbersSize);
        writer.Write(NumbersKind);
        writer.Write(numbers);
        writer.Write("\0\0\0"u8[..(numbersSize - numbers.Length)]);
    }

    public ReadOnlyMemory<byte> View(int index)
    {
        JsonElement view = Item("bufferViews", index);
        return buffers[view.GetProperty("buffer").GetInt32()]
            .Slice(view.Number("byteOffset", 0), view.GetProperty("byteLength").GetInt32());
    }

    public ReadOnlyMemory<byte> SideFile(string address)
    {
        // Such an address carries the content itself, as Base64 after the comma, so no file is
        // read.
        if (address.StartsWith("data:", StringComparison.Ordinal))
        {
            return Convert.FromBase64String(address[(address.IndexOf(',') + 1)..]);
        }

        // Addresses are escaped: "left%20arm.bin" names the file "left arm.bin".
        string name = Uri.UnescapeDataString(address);
        return sideFiles(name) ?? throw new InvalidDataException($"the file '{name}' that belongs to it is missing");
    }

    /// <summary>
    /// Anything shorter than the 12-byte header can't be packed and is parsed as text.
    /// </summary>
    private static bool IsPacked(byte[] file) => file.Length >= 12 && BinaryPrimitives.ReadUInt32LittleEndian(file) == Magic;

    private static ReadOnlyMemory<byte> Chunk(byte[] file, uint kind)
    {
        for (int at = 12; at + 8 <= file.Length;)
        {
            int size = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at));
            if (BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(at + 4)) == kind)
            {
                return file.AsMemory(at + 8, size);
            }

            // A negative size counts as 0, so each round moves on by at least 8 bytes and the loop
            // ends. The checked sum throws on overflow, where a wrapped one would give a negative
            // position.
            at = checked(at + 8 + Math.Max(size, 0));
        }

        return default;
    }

    /// <summary>
    /// Only extensions that the file says it can't do without are refused; others are not looked at
    /// here.
    /// </summary>
    private void RefuseUnknownExtensions()
    {
        string[] needed = [.. Json.List("extensionsRequired").Select(name => name.GetString()!)];
        if (needed.Length > 0)
        {
            throw new InvalidDataException($"it needs {string.Join(", ", needed)}, which this program doesn't read");
        }
    }
}
