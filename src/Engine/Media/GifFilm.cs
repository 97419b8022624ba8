using System.Buffers.Binary;

namespace Kelto.Engine;

/// <summary>
/// Films what a camera sees, picture by picture, into a GIF that repeats for ever. Pictures are packed on other
/// threads while the next ones are taken.
/// </summary>
/// <param name="width">Pixels of every picture.</param>
/// <param name="height">Pixels of every picture.</param>
/// <param name="framesPerSecond">How fast it plays; GIF files know hundredths of a second.</param>
/// <param name="quality">The colours are chosen from every pixel of this distance: fewer is finer, more is quicker.</param>
public sealed class GifFilm(int width, int height, float framesPerSecond, int quality = 50) : IDisposable
{
    private readonly RenderTexture view = new(width, height);
    private readonly List<Task<byte[]>> frames = [];

    /// <summary>Adds what the camera sees now; false without a window, where nothing can be drawn.</summary>
    public bool Take(Camera camera)
    {
        camera.DrawNow(view);
        if (view.ReadPicture() is not { } picture)
        {
            return false;
        }

        Add(picture);
        return true;
    }

    /// <summary>Adds a picture of the film's size, which must not change any more.</summary>
    public void Add(Texture picture)
    {
        if (picture.Width != width || picture.Height != height || picture.Pixels is not { } pixels)
        {
            throw new ArgumentException($"A picture of {picture.Width} x {picture.Height} doesn't fit the film.");
        }

        frames.Add(Task.Run(() => Pack(pixels)));
    }

    /// <summary>Writes the film; the file appears when it is whole.</summary>
    public async Task Save(string path)
    {
        byte[][] packed = await Task.WhenAll(frames).ConfigureAwait(false);
        var file = new MemoryStream();
        WriteStart(file);
        foreach (byte[] frame in packed)
        {
            file.Write(frame);
        }

        file.WriteByte(0x3B);
        await Task.Run(() => SafeFile.Write(path, file.GetBuffer().AsSpan(0, (int)file.Length))).ConfigureAwait(false);
    }

    public void Dispose() => view.Dispose();

    private void WriteStart(MemoryStream file)
    {
        file.Write("GIF89a"u8);
        WriteShort(file, width);
        WriteShort(file, height);
        file.Write([0x70, 0, 0]); // colours come with each picture
        file.Write([0x21, 0xFF, 11]);
        file.Write("NETSCAPE2.0"u8); // the format's own mark for repeating
        file.Write([3, 1, 0, 0, 0]);
    }

    private byte[] Pack(byte[] pixels)
    {
        var file = new MemoryStream();
        file.Write([0x21, 0xF9, 4, 4]);
        WriteShort(file, (int)MathF.Round(100 / framesPerSecond));
        file.Write([0, 0, 0x2C, 0, 0, 0, 0]);
        WriteShort(file, width);
        WriteShort(file, height);
        var colours = new GifColours(pixels, quality);
        file.WriteByte(0x87); // 256 colours follow
        file.Write(colours.Table);
        GifCodes.Write(file, colours.Numbers(pixels));
        return file.ToArray();
    }

    private static void WriteShort(MemoryStream file, int value)
    {
        Span<byte> two = stackalloc byte[2];
        BinaryPrimitives.WriteUInt16LittleEndian(two, (ushort)value);
        file.Write(two);
    }
}
