using Kelto.Engine;

namespace Kelto.Ui;

/// <summary>
/// What lies over what, from back to front: the main camera's scene with the panels on that camera, further
/// cameras by their order with the packaged pages among them, and last the panels over everything.
/// Touches go the other way round, see <see cref="TouchOrder"/>.
/// </summary>
public sealed class DrawOrder
{
    /// <summary>The scene object whose camera's order is that of the packaged pages; tools raise it for a while.</summary>
    public const string PagesObject = "Stage Camera";

    /// <summary>Above every camera, whatever the panel's own order, also a negative one.</summary>
    public const float FrontPanels = 1_000_000;

    private const float UsualPagesOrder = 3;

    private Camera? pagesCamera;

    public static DrawOrder Current => World.Current.Single<DrawOrder>();

    /// <summary>The order of the packaged pages.</summary>
    public float Pages => (pagesCamera.Alive() ?? MakePagesCamera()).Order;

    /// <summary>It sees nothing: it only gives the pages their place among the cameras.</summary>
    private Camera MakePagesCamera()
    {
        pagesCamera = new SceneObject(PagesObject).Add<Camera>();
        pagesCamera.LayerMask = 0;
        pagesCamera.Ground = null;
        pagesCamera.Order = UsualPagesOrder;
        return pagesCamera;
    }
}
