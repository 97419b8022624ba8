using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>Pictures by file, each read once.</summary>
public sealed class PictureShelf : IDisposable
{
    private readonly Dictionary<string, Picture?> files = [];

    public static PictureShelf Current => World.Current.Single<PictureShelf>();

    /// <summary>A picture by its file; none when there is no such file or it is no picture.</summary>
    public Picture? Read(string file)
    {
        if (!files.TryGetValue(file, out Picture? picture))
        {
            Guard.Run(file, () => picture = File.Exists(file) ? Open(file) : null); // a damaged one is left out
            files[file] = picture;
        }

        return picture;
    }

    public void Dispose()
    {
        foreach (Picture? picture in files.Values)
        {
            picture?.Dispose();
        }
    }

    private static Picture? Open(string file)
    {
        if (file.EndsWith(".svg", StringComparison.OrdinalIgnoreCase))
        {
            return RecordedPicture.Read(Path.ChangeExtension(file, RecordedPicture.Ending)) as Picture
                ?? new VectorPicture(File.ReadAllText(file));
        }

        return SKImage.FromEncodedData(file) is { } image ? new BitmapPicture(image) : null;
    }
}
