/*
 * Copies the pictures row by row into one wide buffer of four bytes a pixel and saves it as PNG;
 * the first picture sets the size for all.
 */
using Kelto.Engine;

namespace Kelto.BodyPictures;

/// <summary>Pictures of one size side by side in one file.</summary>
public static class Strip
{
    public static void Write(string file, IReadOnlyList<Texture> pictures)
    {
        int width = pictures[0].Width * 4;
        byte[] pixels = new byte[width * pictures.Count * pictures[0].Height];
        for (int number = 0; number < pictures.Count; number++)
        {
            for (int row = 0; row < pictures[0].Height; row++)
            {
                // Row 2 of picture 1 among three starts (2 * 3 + 1) = 7 row lengths in.
                pictures[number].Pixels.AsSpan(row * width, width).CopyTo(pixels.AsSpan(((row * pictures.Count) + number) * width));
            }
        }

        File.WriteAllBytes(file, PictureFile.ToPng(new Texture(pictures[0].Width * pictures.Count, pictures[0].Height, pixels)));
        Console.WriteLine(file);
    }
}
