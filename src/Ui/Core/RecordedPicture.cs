using SkiaSharp;

namespace Kelto.Ui;

/// <summary>
/// A drawing with fixed colours as the list of its steps. The build records vector files this way, since reading them
/// takes many times as long.
/// </summary>
public sealed class RecordedPicture(SKPicture steps) : Picture
{
    public const string Ending = ".skp";

    public override float Width { get; } = steps.CullRect.Width;

    public override float Height { get; } = steps.CullRect.Height;

    /// <summary>None when there is no such file, or when another version has written it.</summary>
    public static RecordedPicture? Read(string file)
    {
        using SKData? data = File.Exists(file) ? SKData.Create(file) : null;
        return data is not null && SKPicture.Deserialize(data) is { } steps ? new RecordedPicture(steps) : null;
    }

    public override void Draw(SKCanvas canvas, SKRect frame, PictureTint tint) => Replay(canvas, frame, steps, Width, Height);

    public override void Dispose()
    {
        steps.Dispose();
        base.Dispose();
    }

    internal static void Replay(SKCanvas canvas, SKRect frame, SKPicture steps, float width, float height)
    {
        if (width <= 0 || height <= 0)
        {
            return;
        }

        canvas.Save();
        canvas.Translate(frame.Left, frame.Top);
        canvas.Scale(frame.Width / width, frame.Height / height);
        canvas.ClipRect(new SKRect(0, 0, width, height));
        canvas.DrawPicture(steps);
        canvas.Restore();
    }
}
