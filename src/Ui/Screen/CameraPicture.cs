using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>What one camera sees with the panels that lie before it: no packaged pages, and no panels over them.</summary>
public static class CameraPicture
{
    /// <summary>Takes a picture of any size. Without a window it shows the panels alone.</summary>
    public static Texture Take(Camera camera, int width, int height)
    {
        using var scene = new RenderTexture(width, height);
        camera.DrawNow(scene);
        using var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        using Texture? drawn = scene.ReadPicture();
        if (drawn?.Image is { } image)
        {
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        }

        Vector4 view = camera.PixelRectangle;
        canvas.Scale(width / view.Z, height / view.W);
        canvas.Translate(-view.X, view.Y + view.W - World.Current.Screen.Height);
        new CanvasSheet(World.Current.Single<CanvasWorld>(), camera).Paint(canvas);
        canvas.Flush();
        return new Texture(width, height, picture.Bytes);
    }
}
