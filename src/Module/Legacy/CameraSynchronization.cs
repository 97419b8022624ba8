/*
 * Builds a camera that sees a single layer, loads the figure onto that layer and paints its
 * regions to match the selection. `Created` has to run before `LoadFigure`, because `Eye` is the
 * first child and the figure's holder is added behind it. After that, `SynchronousLittleModel`
 * copies the root's rotation, and `RefrashLittleMap` looks up the region of the selected parts and
 * passes the names to `Paint`. `highLittleMap` holds the names lit now, and `temp` the part that
 * they were last derived from.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The small figure in the corner that turns with the model and lights up the region of what is selected. Its own
/// camera, the first child, draws it into a picture.
/// </summary>
public sealed class CameraSynchronization : Component
{
    /// <summary>
    /// A tall picture, so `LoadFigure` fits the figure by its height.
    /// </summary>
    private const int PictureWidth = 336;
    private const int PictureHeight = 684;
    private const string Figure = "XIAOREN";
    private const float Margin = 1.08f;

    /// <summary>
    /// Names of the lit regions; kept even while no figure is loaded.
    /// </summary>
    private readonly List<string> highLittleMap = [];
    /// <summary>
    /// Last selected part for which a definition was found; lets `RefrashLittleMap` skip a repeated
    /// selection.
    /// </summary>
    private Model? temp;

    public static CameraSynchronization? instance => World.Current.Objects.FindComponent<CameraSynchronization>();

    /// <summary>The regions of the figure, each named like the parts' region.</summary>
    public MeshRenderer[] littleMap { get; set; } = [];

    /// <summary>The usual look and the highlighted one.</summary>
    public Material[] littleMapTexture { get; set; } = [];

    public SceneObject? little_model { get; set; }

    public bool IsEnable { get; private set; }

    /// <summary>What the figure's camera sees.</summary>
    public RenderTexture? Picture => Eye?.Target;

    private Camera? Eye => Object.Children.FirstOrDefault()?.Get<Camera>();

    /// <summary>The older views' own figure; the newer ones bring theirs.</summary>
    internal IEnumerator LoadFigure()
    {
        // Makes repeated calls harmless while the figure lives, and ends quietly when the
        // catalogue has none.
        if (little_model.Alive() is not null || !Catalogue.Current.Has(Figure))
        {
            yield break;
        }

        // Stays off until `Show` turns it on.
        var holder = new SceneObject("LittleModel", Object) { IsOn = false };
        AssetLoad load = Catalogue.Current.Create(Figure, holder);
        yield return load;
        if (load.Instance?.Get<TemplateData>() is not { } template)
        {
            yield break;
        }

        Model[] regions = [.. template.models.OfType<Model>()];
        littleMap = [.. regions.Select(region => region.Object.Get<MeshRenderer>()).OfType<MeshRenderer>()];
        // The order matters: `Paint` takes index 0 for the usual look and 1 for the highlighted
        // one. The first region's materials serve all, so the template needs at least one `Model`.
        littleMapTexture = [regions[0].normalMat!, regions[0].highlightMat!];
        holder.SetLayerOfTree(Layers.Number(LayerName.LittleMap));
        Box all = littleMap.Aggregate(Box.Empty, (box, region) => box.With(region.WorldBox));
        // Brings the centre of all regions to the origin. This has to happen before the holder
        // moves, since the boxes are measured in the world.
        load.Instance.Place.Position -= all.Centre;
        float half = all.Size.Y / 2 * Margin;
        // Half the height with its margin, divided by the tangent of half the viewing angle; the
        // 360 halves the angle and turns degrees into radians. A figure 2 high seen at 60 degrees
        // is placed 1.08 / 0.577 = 1.87 away.
        holder.Place.Position = new Vector3(0, 0, -half / MathF.Tan(Eye!.FieldOfView * MathF.PI / 360));
        // Assigned last, so a failed load leaves it unset and the other methods go on without a
        // figure.
        little_model = holder;
    }

    public void SynchronousLittleModel()
    {
        if (little_model.Alive() is { } figure && TouchController.root is { } root)
        {
            figure.Place.Rotation = root.Place.Rotation;
        }
    }

    public void SetLittleMapState(bool active)
    {
        Show(active);
        RefrashLittleMap();
    }

    public void SetLittleMapState(bool active, List<string>? names)
    {
        Show(active);
        // With null names the regions stay as they are.
        SetLittleMapState(names);
    }

    /// <summary>Lights up these regions, as a saved view has them.</summary>
    public void SetLittleMapState(List<string>? names)
    {
        if (names is not null)
        {
            highLittleMap.Clear();
            highLittleMap.AddRange(names);
            Paint(names);
        }
    }

    /// <summary>
    /// Returns a copy. If the list itself were handed out and passed back to `SetLittleMapState`,
    /// the `Clear` there would empty it before it is read.
    /// </summary>
    public List<string> GetLittleMapState() => [.. highLittleMap];

    public void RefrashLittleMap()
    {
        // The part lit last is no longer selected, so its region goes dark before the new
        // selection is looked at.
        if (temp is { isSeleted: false })
        {
            Forget();
        }

        if (ModelControll.instance is not { } registry)
        {
            return;
        }

        Model? last = registry.selection_scene_model_name.LastOrDefault();
        // Also true when both are null, so regions lit from a saved view survive a refresh with
        // nothing selected.
        if (last == temp && !registry.is_multi_Mode) // of several, an earlier one may have gone
        {
            return;
        }

        highLittleMap.Clear();
        IEnumerable<Model> shown = registry.is_multi_Mode || last is null ? registry.selection_scene_model_name : [last];
        foreach (Model part in shown)
        {
            // A part without a definition lights nothing and leaves `temp` alone, so it is looked
            // up again at the next refresh.
            if (SubmodelDefined.GetInstance().GetDefByName(registry.NameOf(part)) is { } definition)
            {
                temp = part;
                highLittleMap.AddRange(littleMap.Select(region => region.Object.Name).Where(name => name == definition.partion_name));
            }
        }

        Paint(highLittleMap);
    }

    /// <summary>No region is lit any more.</summary>
    internal void Forget()
    {
        highLittleMap.Clear();
        // Without this, selecting the same part again would count as unchanged and stay dark.
        temp = null;
        Paint(highLittleMap);
    }

    public void SetLittleMapHorzontal()
    {
    }

    protected override void Created()
    {
        var holder = new SceneObject("LittleMapCamera", Object);
        holder.Place.LocalEuler = new System.Numerics.Vector3(0, 180, 0);
        Camera camera = holder.Add<Camera>();
        // The main figure layer alone is drawn, on a clear ground, so the picture holds nothing
        // else of the scene.
        camera.LayerMask = Layers.Mask(LayerName.LittleMap);
        camera.Ground = Colour.Clear;
        camera.Near = 0.01f;
        camera.Target = new RenderTexture(PictureWidth, PictureHeight);
    }

    private void Show(bool active)
    {
        // Kept even without a figure, so the wish to show it can be read before one is loaded.
        IsEnable = active;
        if (little_model.Alive() is { } figure)
        {
            figure.IsOn = active;
        }
    }

    private void Paint(ICollection<string> names)
    {
        foreach (MeshRenderer region in littleMap)
        {
            // Sets each region anew, so one that is missing from `names` goes back to its usual
            // look.
            region.Material = littleMapTexture[names.Contains(region.Object.Name) ? 1 : 0];
        }
    }
}
