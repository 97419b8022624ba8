using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>How the flat things of the scene come onto the screen: directly, or as a camera sees them.</summary>
internal readonly struct CanvasView
{
    private readonly Matrix4x4 toClip;
    private readonly Vector4 port;
    private readonly float screenHeight;
    private readonly bool isDirect;

    public CanvasView(Camera? viewer)
    {
        screenHeight = viewer?.Target?.Height ?? World.Current.Screen.Height;
        isDirect = viewer is null;
        if (viewer is not null)
        {
            toClip = viewer.View * viewer.Projection;
            port = viewer.PixelRectangle;
        }
    }

    /// <summary>From a rectangle whose origin is its upper left corner, y down, to pixels from the screen's upper left.</summary>
    public SKMatrix ToScreen(CanvasRect rect)
    {
        LocalBox box = rect.Box;
        Matrix4x4 fromCorner = Matrix4x4.CreateScale(1, -1, 1) * Matrix4x4.CreateTranslation(box.X, box.Max.Y, 0);
        return Flatten(fromCorner * rect.Place.ToWorldMatrix);
    }

    private SKMatrix Flatten(Matrix4x4 toWorld)
    {
        if (isDirect)
        {
            return new SKMatrix(
                toWorld.M11, toWorld.M21, toWorld.M41,
                -toWorld.M12, -toWorld.M22, screenHeight - toWorld.M42,
                0, 0, 1);
        }

        Matrix4x4 m = toWorld * toClip;
        Vector3 x = Port(new Vector3(m.M11, m.M21, m.M41), new Vector3(m.M14, m.M24, m.M44), port.X, port.Z);
        Vector3 y = Port(new Vector3(m.M12, m.M22, m.M42), new Vector3(m.M14, m.M24, m.M44), port.Y, port.W);
        var w = new Vector3(m.M14, m.M24, m.M44);
        y = (w * screenHeight) - y;
        if (w.Z == 0)
        {
            return default;
        }

        // A plane parallel to the screen has one depth: then nothing is left of the perspective.
        bool isParallel = MathF.Abs(w.X) < 1e-6f * MathF.Abs(w.Z) && MathF.Abs(w.Y) < 1e-6f * MathF.Abs(w.Z);
        x /= w.Z;
        y /= w.Z;
        return new SKMatrix(
            x.X, x.Y, x.Z, y.X, y.Y, y.Z, isParallel ? 0 : w.X / w.Z, isParallel ? 0 : w.Y / w.Z, 1);
    }

    private static Vector3 Port(Vector3 clip, Vector3 w, float start, float length) =>
        (w * start) + ((clip + w) * (length / 2));
}
