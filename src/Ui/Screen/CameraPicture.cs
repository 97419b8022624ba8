using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>What cameras see with the panels that lie before them: no packaged pages, and no panels over them.</summary>
public static class CameraPicture
{
    /// <summary>Takes a picture of any size. Without a window it shows the panels alone.</summary>
    public static Texture Take(Camera camera, int width, int height) => Draw(width, height, canvas =>
    {
        AddScene(canvas, camera, width, height);
        Vector4 view = camera.PixelRectangle;
        canvas.Scale(width / view.Z, height / view.W);
        canvas.Translate(-view.X, view.Y + view.W - World.Current.Screen.Height);
        AddPanels(canvas, camera);
    });

    /// <summary>The whole screen as these cameras show it, each in its own part, the last one on top.</summary>
    public static Texture TakeScreen(IReadOnlyList<Camera> cameras)
    {
        Kelto.Engine.Screen screen = World.Current.Screen;
        return Draw(screen.Width, screen.Height, canvas =>
        {
            foreach (Camera camera in cameras)
            {
                if (camera.LayerMask == 0)
                {
                    canvas.DrawColor((camera.Ground ?? default).ToSkia(), SKBlendMode.SrcOver); // far quicker than a 3D picture of nothing
                }
                else
                {
                    AddScene(canvas, camera, screen.Width, screen.Height);
                }

                AddPanels(canvas, camera);
            }
        });
    }

    private static Texture Draw(int width, int height, Action<SKCanvas> paint)
    {
        using var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        paint(canvas);
        canvas.Flush();
        return new Texture(width, height, picture.Bytes);
    }

    private static void AddScene(SKCanvas canvas, Camera camera, int width, int height)
    {
        using var scene = new RenderTexture(width, height);
        camera.DrawNow(scene);
        using Texture? drawn = scene.ReadPicture();
        if (drawn?.Image is { } image)
        {
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        }
    }

    private static void AddPanels(SKCanvas canvas, Camera camera) =>
        new CanvasSheet(World.Current.Single<CanvasWorld>(), camera).Paint(canvas);
}
