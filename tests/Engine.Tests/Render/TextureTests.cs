/*
 * Checks that the pixel memory of a disposed large texture serves the next one, while a texture
 * still in use keeps its own.
 */
namespace Kelto.Engine.Tests;

public sealed class TextureTests
{
    /// <summary>Fresh memory for a mask costs ten times the reading.</summary>
    [Fact]
    public void A_large_picture_takes_the_memory_of_the_one_before()
    {
        Texture first = Texture.FromPicture(Picture(Colour.White))!;
        byte[] memory = first.Pixels!;
        first.Dispose();
        using Texture second = Texture.FromPicture(Picture(Colour.Black))!;
        Assert.Same(memory, second.Pixels);
        Assert.Equal(Colour.Black, second.GetPixel(700, 300));

        using Texture third = Texture.FromPicture(Picture(Colour.White))!;
        // The second texture is not disposed yet, so loading a third must not write into its
        // memory.
        Assert.Equal(Colour.Black, second.GetPixel(700, 300));
    }

    private static byte[] Picture(Colour colour)
    {
        byte[] pixels = new byte[1024 * 1024 * 4];
        // Fills four bytes at a time, one packed colour for each pixel.
        System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()).Fill(colour.Packed);
        return PictureFile.ToPng(new Texture(1024, 1024, pixels));
    }
}
