using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A view that shares the screen has a camera, a layer and a window of its own.</summary>
public partial class BaseModelView
{
    public Camera? ViewCamera { get; set; }

    /// <summary>Pixels from the lower left; a view without size takes the whole screen.</summary>
    public RectangleF Window { get; set; }

    /// <summary>Fractions of the screen for a camera that is made when the view opens.</summary>
    public RectangleF SpecialCameraRect { get; set; }

    /// <summary>The camera that looks at this view.</summary>
    internal Camera? LookingCamera => ViewCamera.Alive() ?? Camera.Main;

    public bool IsInModelViewWindow(Vector3 screenPoint) =>
        (Window.Width == 0 && Window.Height == 0) || Window.Contains(screenPoint.X, screenPoint.Y);

    public void SetScreenWindow(RectangleF rectangle) =>
        SetScreenWindow(rectangle, Vector3.Zero, new Vector3(0, -180, 0));

    public void SetScreenWindow(RectangleF rectangle, Vector3 cameraPosition, Vector3 cameraEuler)
    {
        Window = rectangle;
        CreateSpecialCamera(cameraPosition, cameraEuler).Viewport = ModelOperatorHandle.ScreenShare(rectangle);
    }

    /// <summary>The same with a camera that somebody else keeps.</summary>
    public void SetScreenWindow(RectangleF rectangle, Camera camera)
    {
        Window = rectangle;
        ModelLayer = Scene.FetchModelLayer();
        camera.Viewport = ModelOperatorHandle.ScreenShare(rectangle);
        ViewCamera = camera;
    }

    public void SetScreenViewCameraWindow(RectangleF window, RectangleF cameraRectangle)
    {
        Window = window;
        SpecialCameraRect = cameraRectangle;
    }

    private void CreateSpecialCamera(RectangleF share) =>
        CreateSpecialCamera(Vector3.Zero, new Vector3(0, -180, 0)).Viewport =
            new Vector4(share.X, share.Y, share.Width, share.Height);

    private Camera CreateSpecialCamera(Vector3 position, Vector3 euler)
    {
        ModelLayer = Scene.FetchModelLayer();
        Camera? main = Camera.Main;
        var carrier = new SceneObject(Noun + "_Camera", Scene.SceneRoot);
        carrier.Place.LocalPosition = position;
        carrier.Place.LocalEuler = euler;
        Camera camera = carrier.Add<Camera>();
        camera.Ground = main?.Ground ?? Colour.Black;
        camera.Order = (main?.Order ?? 0) + 1;
        camera.LayerMask = 1 << ModelLayer;
        Log.Info($"ModelLayer:{ModelLayer}");
        ViewCamera = camera;
        return camera;
    }
}
