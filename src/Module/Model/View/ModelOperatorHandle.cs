using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A view's objects in the scene: the node that gestures turn, scale and move, and below it the parent of all parts.
/// </summary>
public sealed class ModelOperatorHandle
{
    public ModelOperatorHandle(BaseKeltoScene scene, float x, float y, float z)
    {
        newSceneObject = new SceneObject(scene.SceneNoun, scene.SceneRoot);
        newSceneObject.Place.LocalPosition = new Vector3(x, y, z);
        MarkLineManager = new SceneObject("MarkLineManager", scene.SceneRoot);
        modelParent = new SceneObject("ModelParent", newSceneObject);
        MarkPointManager = new SceneObject("MarkPointManager", newSceneObject);
    }

    public SceneObject newSceneObject { get; }

    public SceneObject modelParent { get; }

    public SceneObject MarkLineManager { get; }

    public SceneObject MarkPointManager { get; }

    /// <summary>Gives a camera a rectangle of the screen whose y runs down from the top.</summary>
    public static void SwitchRectToCamera(RectangleF rectangle, Camera camera)
    {
        float bottom = World.Current.Screen.Height - rectangle.Y - rectangle.Height;
        camera.Viewport = ScreenShare(rectangle with { Y = bottom });
    }

    public void Dispose()
    {
        modelParent.Destroy();
        newSceneObject.Destroy();
        MarkLineManager.Alive()?.Destroy();
        MarkPointManager.Alive()?.Destroy();
    }

    /// <summary>A rectangle in pixels as fractions of the screen.</summary>
    internal static Vector4 ScreenShare(RectangleF pixels)
    {
        Kelto.Engine.Screen screen = World.Current.Screen;
        return new Vector4(
            pixels.X / screen.Width, pixels.Y / screen.Height, pixels.Width / screen.Width, pixels.Height / screen.Height);
    }
}
