/*
 * Compares a serialised Skia recording with the SVG drawing it was made from, and checks what
 * happens to damaged input. Paint draws either kind of picture into a bitmap of one size and
 * returns the raw bytes, so equal results mean equal pixels. The tests write their recordings to a
 * temporary file that exists from construction until Dispose.
 */
using Kelto.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Kelto.Ui.Tests;

public sealed class RecordedPictureTests : IDisposable
{
    private const string Drawing = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10" width="40" height="20">
        <linearGradient id="g"><stop stop-color="red"/><stop offset="1" stop-color="blue"/></linearGradient>
        <path d="M2 2h16v6z" fill="url(#g)" stroke="#123456"/></svg>
        """;

    private readonly string file = Path.GetTempFileName();

    [Fact]
    public void What_is_damaged_is_left_out()
    {
        string package = Directory.CreateTempSubdirectory("kelto-damaged-").FullName;
        Directory.CreateDirectory(Path.Combine(package, "ui"));
        // The JSON breaks off inside a string, so the palette has to manage without this file.
        File.WriteAllText(Path.Combine(package, "ui", "tokens.json"), "{ \"colour\": { \"page\": \"#12");
        using var world = new World(new WorldOptions { PackageFolder = package });
        Assert.True(Palette.Current.TryFind("page", out Colour page));
        Assert.True(Palette.Current.TryFind("ink/50", out Colour ink));
        Assert.True(page.R > ink.R); // pages are better in plain colours than not at all
        using var vector = new VectorPicture("""<svg width="40" height="20"><path d="M""");
        // The path breaks off as well. Paint returns an array in any case, so what counts is that
        // drawing doesn't throw.
        Assert.NotNull(Paint(vector));
        File.WriteAllBytes(file, [1, 2, 3]);
        Assert.Null(RecordedPicture.Read(file));
        // Three things were damaged, the colours, the drawing and the recording, and two errors
        // are logged in all.
        Assert.Equal(2, world.Log.Errors.Count());
        Directory.Delete(package, recursive: true);
    }

    [Fact]
    public void A_recording_looks_like_its_drawing()
    {
        using (var svg = new SKSvg())
        using (SKData data = svg.FromSvg(Drawing)!.Serialize())
        {
            File.WriteAllBytes(file, data.ToArray());
        }

        using RecordedPicture recorded = RecordedPicture.Read(file)!;
        using var vector = new VectorPicture(Drawing);
        // The size comes from the width and height attributes, not from the viewBox of 20 by 10.
        Assert.Equal((40, 20), (vector.Width, vector.Height));
        Assert.Equal((vector.Width, vector.Height), (recorded.Width, recorded.Height));
        Assert.Equal(Paint(vector), Paint(recorded));
    }

    [Fact]
    public void What_another_version_wrote_is_no_recording()
    {
        File.WriteAllText(file, "something else");
        Assert.Null(RecordedPicture.Read(file));
    }

    public void Dispose() => File.Delete(file);

    private static byte[] Paint(Picture picture)
    {
        // One and a half times the drawing's size, so that scaling is compared too.
        using var bitmap = new SKBitmap(60, 30);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.White);
        picture.Draw(canvas, new SKRect(0, 0, 60, 30), new PictureTint(Colour.Black));
        return bitmap.Bytes;
    }
}
