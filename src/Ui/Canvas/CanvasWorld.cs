using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>All surfaces of a program: fits and lays them out each frame and gives them to whoever draws and touches.</summary>
public sealed class CanvasWorld
{
    private readonly List<CanvasSurface> surfaces = [];
    private readonly Dictionary<Camera, CanvasSheet> cameraSheets = [];
    private readonly CanvasSheet frontSheet;

    public CanvasWorld()
    {
        World world = World.Current;
        world.Frame.LayoutDue += Layout;
        world.Screen.Resized += FitAll;
        Catalogue.Current.AddSource(new PanelFiles());
        frontSheet = new CanvasSheet(this, null);
        PageSheets.Current.Add(frontSheet);
        FrontTouches = new CanvasTouchSurface(this, isFront: true);
        BackTouches = new CanvasTouchSurface(this, isFront: false);
        _ = Pointers.Current; // listens from now on
    }

    /// <summary>The panels in front of all, as they take touches.</summary>
    public ITouchSurface FrontTouches { get; }

    /// <summary>The panels that cameras see, behind the packaged pages.</summary>
    public ITouchSurface BackTouches { get; }

    /// <summary>Working surfaces with an order of their own that one camera sees, or none those in front of all; the lowest first.</summary>
    public IEnumerable<CanvasSurface> SurfacesOf(Camera? viewer) => surfaces
        .Where(surface => surface.IsWorking && surface.OwnsOrder && surface.Viewer == viewer)
        .OrderBy(surface => surface.Order);

    /// <summary>The cameras that see surfaces, the topmost first.</summary>
    public IEnumerable<Camera> Viewers => surfaces
        .Where(surface => surface.IsWorking)
        .Select(surface => surface.Viewer)
        .OfType<Camera>()
        .Distinct()
        .OrderByDescending(camera => camera.Order);

    internal void Add(CanvasSurface surface) => surfaces.Add(surface);

    internal void Remove(CanvasSurface surface) => surfaces.Remove(surface);

    private void FitAll()
    {
        foreach (CanvasSurface surface in surfaces.ToArray())
        {
            surface.Fit();
        }
    }

    private void Layout()
    {
        FitAll();
        CanvasArranger.RefreshAll(surfaces);
        foreach (Camera viewer in Viewers.Where(viewer => !cameraSheets.ContainsKey(viewer)).ToArray())
        {
            cameraSheets[viewer] = new CanvasSheet(this, viewer);
            PageSheets.Current.Add(cameraSheets[viewer]);
        }

        foreach (Camera gone in cameraSheets.Keys.Where(camera => camera.IsGone).ToArray())
        {
            PageSheets.Current.Remove(cameraSheets[gone]);
            cameraSheets.Remove(gone);
        }
    }
}
