using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Cuts every part that the line passes over, one a frame; with a profile all that lies on the other side goes too.</summary>
public sealed class MultipleSplitController : BaseCut
{
    /// <summary>The slab ends so much behind the body.</summary>
    private const float Beyond = 0.2f;

    /// <summary>A cut without a line on the screen reaches so far, and its slab takes so long to find the parts.</summary>
    private const float SlabLength = 50;
    private const float GatheringSeconds = 0.3f;

    /// <summary>None for a cut without a line on the screen.</summary>
    private CutLine? drawn;

    /// <summary>Also hides what wasn't cut but lies on the side that is let go.</summary>
    public bool Isprofile { get; set; }

    internal override void Begin()
    {
        base.Begin();
        PolygonDrawer.instance.StopCollecting();
    }

    /// <summary>Thin vessels and nerves slip between the rays; a slab along the line finds them.</summary>
    internal override void End(CutLine line)
    {
        drawn = line;
        float far = Lit.Select(part => DepthOf(part, line.Camera)).DefaultIfEmpty().Max() + Beyond;
        PolygonDrawer slab = PolygonDrawer.instance;
        slab.Stand(
            line.Camera.ToWorld(line.Start, line.Camera.Near), line.Camera.ToWorld(line.End, line.Camera.Near),
            line.Camera.ToWorld(line.End, far), line.Camera.ToWorld(line.Start, far));
        slab.Draw(1);
        slab.Collect();
    }

    /// <summary>Cuts all parts that a slab from the line onwards touches.</summary>
    internal IEnumerator Cut(CutData cut)
    {
        Begin();
        drawn = null;
        Vector3 depth = cut.normalize * SlabLength;
        PolygonDrawer slab = PolygonDrawer.instance;
        slab.Stand(cut.Point1, cut.Point2, cut.Point2 + depth, cut.Point1 + depth);
        slab.Draw(cut.offset);
        slab.Collect();
        var normal = Vector3.Normalize(Vector3.Cross(cut.Point2 - cut.Point1, cut.normalize));
        yield return Cut(new Plane(normal, -Vector3.Dot(normal, cut.Point1)), keepsPositive: true);
    }

    internal override IEnumerable<Model> Touched(CutLine line)
    {
        if (View is not { } view)
        {
            return [];
        }

        var touched = new HashSet<SceneObject>();
        int layers = ModelMoves.LayersSeenBy(line.Camera);
        foreach (Ray ray in line.Rays())
        {
            RaySpace.AddAll(ray, touched, layers);
        }

        return touched.Select(thing => PartOf(thing, view)).OfType<Model>();
    }

    internal override IEnumerator Cut(Plane plane, bool keepsPositive)
    {
        double patience = World.Clock.GameTime + GatheringSeconds;
        ShowWaiting(true);
        try
        {
            do
            {
                yield return null;
            }
            while (PolygonDrawer.instance.IsCollecting && World.Clock.GameTime < patience); // a quick hand is ahead of the slab

            if (View is { } view)
            {
                string[] parts = [.. Lit.Select(part => part.PartName)];
                LetGo();
                yield return Cut(new CutStep(view, plane, keepsPositive), parts);
            }
        }
        finally
        {
            ShowWaiting(false);
        }
    }

    /// <summary>It was only grazed: nearly all of it lies on one side.</summary>
    private protected override void Missed(CutStep step, string part) => step.HideBeyond(part);

    private protected override void AllCut(CutStep step)
    {
        if (Isprofile && View is { } view)
        {
            HashSet<string> allowed = [.. view.GetCanCutModelsList()];
            Guard.Each(view.CurrentModelData.Keys.Where(allowed.Contains), step.HideBeyond);
        }
    }

    protected override void Created() => EventCenter.AddListener<List<SceneObject>>(EventType.AddModel, AddSelectModel);

    protected override void Destroyed() => EventCenter.RemoveListener<List<SceneObject>>(EventType.AddModel, AddSelectModel);

    private static void ShowWaiting(bool isShown) => LoadingManager.Instance.Loading(isShown, "切割中...", LoadingBgStyle.LocalBg);

    private static float DepthOf(Model part, Camera camera) =>
        Vector3.Dot(part.WorldBox.Centre - camera.Place.Position, camera.Place.Forward);

    /// <summary>The slab touches boxes, which reach further than what is in them.</summary>
    private void AddSelectModel(List<SceneObject> touched)
    {
        if (View is { } view && IsOn)
        {
            IEnumerable<Model> parts = touched.Select(thing => PartOf(thing, view)).OfType<Model>();
            LightUp(drawn is { } line ? parts.Where(line.Crosses) : parts);
        }
    }
}
