using Kelto.Engine;
using Kelto.Module;
using Kelto.Ui;
using SkiaSharp;

namespace Kelto.Desktop;

/// <summary>
/// What the first page needs and the window doesn't: the sample server, the typefaces, and the code that draws. It is
/// made ready on other threads while the system opens the window.
/// </summary>
internal static class AheadOfWindow
{
    private const string AnyIcon = """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><path d="M1 1h6" stroke="#000"/></svg>""";

    public static Task Start(bool isOnTrial) => Task.WhenAll(
        Task.Run(() => LocalServer.Start(isOnTrial)),
        Task.Run(ReadTypefaces),
        Task.Run(DrawOnce));

    private static void ReadTypefaces()
    {
        foreach (bool isBold in new[] { false, true })
        {
            TextBlock.Make("康复训练 12", new TextStyle(48) { IsBold = isBold }, new TextFrame()).Dispose();
        }
    }

    private static void DrawOnce()
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        using var icon = new VectorPicture(AnyIcon);
        icon.Draw(surface.Canvas, new SKRect(0, 0, 8, 8), new PictureTint(Colour.Black));
    }
}
