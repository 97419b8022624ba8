using System.Numerics;

namespace Kelto.Engine;

/// <summary>All shapes that are switched on, and what rays find among them.</summary>
public sealed class RaySpace
{
    private readonly List<Collider> colliders = [];
    private Box[] boxes = [];
    private float[] entries = [];
    private Collider[] candidates = [];
    private (int Objects, int Moves, int Shapes) boxesOf;
    private int shapeVersion;

    public IReadOnlyList<Collider> Colliders => colliders;

    /// <summary>The nearest hit; false when the ray meets nothing.</summary>
    public static bool Nearest(in Ray ray, out RayHit hit, float most = float.MaxValue, int layerMask = Layers.All) =>
        World.Current.Single<RaySpace>().FindNearest(ray, out hit, most, layerMask);

    /// <summary>One hit for each collider in the ray's way, the nearest first.</summary>
    public static List<RayHit> All(in Ray ray, float most = float.MaxValue, int layerMask = Layers.All) =>
        World.Current.Single<RaySpace>().FindAll(ray, most, layerMask);

    /// <summary>Adds all objects in the ray's way, in no order. For many rays that meet the same: what is known isn't sought again.</summary>
    public static void AddAll(in Ray ray, HashSet<SceneObject> known, int layerMask = Layers.All) =>
        World.Current.Single<RaySpace>().FindMore(ray, known, layerMask);

    internal void Add(Collider collider)
    {
        collider.SpacePlace = colliders.Count;
        colliders.Add(collider);
        shapeVersion++;
    }

    internal void Remove(Collider collider)
    {
        Collider last = colliders[^1];
        colliders[collider.SpacePlace] = last;
        last.SpacePlace = collider.SpacePlace;
        colliders.RemoveAt(colliders.Count - 1);
        shapeVersion++;
    }

    internal void ShapeChanged() => shapeVersion++;

    /// <summary>Many rays in one frame share the boxes of all shapes.</summary>
    private void RefreshBoxes()
    {
        if (colliders.Count == 0)
        {
            return;
        }

        ObjectTree objects = colliders[0].World.Objects;
        var now = (objects.Version, objects.MoveVersion, shapeVersion);
        if (boxesOf == now)
        {
            return;
        }

        boxesOf = now;
        if (boxes.Length < colliders.Count)
        {
            boxes = new Box[colliders.Count * 2];
            entries = new float[boxes.Length];
            candidates = new Collider[boxes.Length];
        }

        for (int i = 0; i < colliders.Count; i++)
        {
            boxes[i] = colliders[i].WorldBox;
        }
    }

    /// <summary>The shapes whose boxes the ray crosses, the nearest box first; tells how many.</summary>
    private int FindCandidates(in Ray ray, float most, int layerMask)
    {
        RefreshBoxes();
        var way = new RayWay(ray);
        int count = 0;
        for (int i = 0; i < colliders.Count; i++)
        {
            if (way.Enters(boxes[i].Min, boxes[i].Max, most, out float enter) && (layerMask & (1 << colliders[i].Object.Layer)) != 0)
            {
                (entries[count], candidates[count]) = (enter, colliders[i]);
                count++;
            }
        }

        Array.Sort(entries, candidates, 0, count);
        return count;
    }

    private bool FindNearest(in Ray ray, out RayHit hit, float most, int layerMask)
    {
        hit = default;
        bool found = false;
        int count = FindCandidates(ray, most, layerMask);
        for (int i = 0; i < count && entries[i] <= most; i++)
        {
            if (candidates[i].Cast(ray, most, out RayHit next))
            {
                hit = next;
                most = next.Distance;
                found = true;
            }
        }

        Array.Clear(candidates, 0, count); // lets go of what the scene drops
        return found;
    }

    private void FindMore(in Ray ray, HashSet<SceneObject> known, int layerMask)
    {
        RefreshBoxes();
        var way = new RayWay(ray);
        for (int i = 0; i < colliders.Count; i++)
        {
            if (way.Enters(boxes[i].Min, boxes[i].Max, float.MaxValue, out _) && (layerMask & (1 << colliders[i].Object.Layer)) != 0
                && !known.Contains(colliders[i].Object) && colliders[i].Cast(ray, float.MaxValue, out _))
            {
                known.Add(colliders[i].Object);
            }
        }
    }

    private List<RayHit> FindAll(in Ray ray, float most, int layerMask)
    {
        var hits = new List<RayHit>();
        int count = FindCandidates(ray, most, layerMask);
        for (int i = 0; i < count; i++)
        {
            if (candidates[i].Cast(ray, most, out RayHit next))
            {
                hits.Add(next);
            }
        }

        Array.Clear(candidates, 0, count);
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }
}
