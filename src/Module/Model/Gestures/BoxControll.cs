using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Enlarges a freshly isolated model until it fills a frame on the screen.</summary>
public sealed class BoxControll : Component
{
    private const string GrowTimer = "ClickBoxCycle";
    private const string ShrinkTimer = "NarrowBoxCycle";
    private const float LargestScale = 20;

    private SceneObject? go;

    public static BoxControll? instance => ScenePlaced.Find<BoxControll>();

    /// <summary>The frame for the screen's orientation: an object whose four children are the edges.</summary>
    public SceneObject? BoxTemplate { get; set; }

    /// <summary>The view that grows; none for the root of the older views.</summary>
    public AnatomyModelView? ModelView { get; private set; }

    /// <summary>The end of the growth is noted as the model's start pose.</summary>
    public bool isNeedRecord { get; set; }

    /// <summary>The model grows.</summary>
    public bool isclickBox { get; private set; }

    /// <summary>The model shrinks.</summary>
    public bool isNarrowBox { get; private set; }

    /// <summary>While set, a touched edge does not end the growth.</summary>
    public bool ischange { get; internal set; }

    private static TimerQueue Timers => EventController.Instance.systemTimerQueue;

    private static Place? OlderRoot => TouchController.root?.Place;

    public void StartTrigger(float x, float y, float z, AnatomyModelView? mv)
    {
        ModelView = mv;
        PlaceBox(new Vector3(x, y, z));
        isclickBox = true;
        Timers.registerCycletimeTimer(GrowTimer, 0.005f, ClickBoxCycle);
        PublicTools.SetFrame(true);
    }

    public void EndTrigger()
    {
        Timers.cancelCycletimeTimer(GrowTimer);
        PublicTools.SetFrame(false);
        RemoveBox();
        isclickBox = false;
        if (isNeedRecord)
        {
            isNeedRecord = false;
            Record();
        }
    }

    public void CancelClickBoxCycleUpdate()
    {
        isNeedRecord = false;
        EndTrigger();
        ModelView = null;
    }

    public void ClickBoxCycle()
    {
        Place? grown = ModelView is { } view ? view.ModelOperatorHandle?.newSceneObject.Alive()?.Place : OlderRoot;
        if (grown is null)
        {
            EndTrigger();
            return;
        }

        // Looked up here too: contacts are found at fixed steps, and the model would outgrow its frame until then.
        if (!ischange && IsAnEdgeTouched())
        {
            EndTrigger();
            return;
        }

        grown.LocalScale = ModelView is null ? grown.LocalScale + new Vector3(0.5f) : grown.LocalScale * 1.2f;
        if (grown.LocalScale.X >= LargestScale)
        {
            EndTrigger();
        }
    }

    public void StartNarrowTrigger(float x, float y, float z)
    {
        PlaceBox(new Vector3(x, y, z));
        isNarrowBox = true;
        ischange = true;
        Timers.registerCycletimeTimer(ShrinkTimer, 0.001f, NarrowBoxCycle);
        PublicTools.SetFrame(true);
    }

    public void EndNarrowTrigger()
    {
        Timers.cancelCycletimeTimer(ShrinkTimer);
        PublicTools.SetFrame(false);
        RemoveBox();
        isNarrowBox = false;
    }

    public void NarrowBoxCycle()
    {
        if (OlderRoot is { } root)
        {
            root.LocalScale -= new Vector3(0.05f);
        }

        if (!ischange || OlderRoot is null or { LocalScale.X: <= 0.5f })
        {
            EndNarrowTrigger();
        }
    }

    private void PlaceBox(Vector3 offset)
    {
        RemoveBox();
        World.Single<Contacts>();
        go = BoxTemplate.Alive()?.Copy() ?? ScreenFrame.Make();
        go.Place.LocalPosition += offset;
    }

    private void RemoveBox()
    {
        go?.Destroy();
        go = null;
    }

    private bool IsAnEdgeTouched()
    {
        Collider[] edges = [.. go!.AllBelow<Collider>()];
        return World.Single<RaySpace>().Colliders.Any(
            collider => !boxTrigger.IsPassedOver(collider.Object)
                && Array.Exists(edges, edge => edge.WorldBox.Overlaps(collider.WorldBox)));
    }

    private void Record()
    {
        if (ModelView is { } view)
        {
            (view as SubAnatomyModelView)?.SaveDataForBooM();
            view.Room?.Follow(view.GetBounds().Corners); // it ends in steps, so the last one may have been too large
            kelto_log.kelto_write_log(
                $"end trigger -----------------{view.ModelOperatorHandle?.newSceneObject.Place.LocalScale.X}");
        }
        else if (OlderRoot is { } root && ModelControll.instance is { } registry)
        {
            registry.startScale = root.LocalScale;
            registry.startFirstPosition = root.LocalPosition;
            registry.startSecondPosition = root.Object.Children[0].Place.LocalPosition;
            kelto_log.kelto_write_log(
                $"EndTrigger==startScale=={registry.startScale}====EndTrigger==startFirstPosition=="
                + $"{registry.startFirstPosition}====EndTrigger==startSecondPosition=={registry.startSecondPosition}");
        }
    }
}
