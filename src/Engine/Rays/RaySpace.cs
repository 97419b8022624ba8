using System.Numerics;

namespace Kelto.Engine;

/// <summary>All shapes that are switched on, and what rays find among them.</summary>
public sealed class RaySpace
{
    private readonly List<Collider> colliders = [];
    private readonly Dictionary<Collider, int> places = [];

    public IReadOnlyList<Collider> Colliders => colliders;

    /// <summary>The nearest hit; false when the ray meets nothing.</summary>
    public static bool Nearest(in Ray ray, out RayHit hit, float most = float.MaxValue, int layerMask = Layers.All) =>
        World.Current.Single<RaySpace>().FindNearest(ray, out hit, most, layerMask);

    /// <summary>One hit for each collider in the ray's way, the nearest first.</summary>
    public static List<RayHit> All(in Ray ray, float most = float.MaxValue, int layerMask = Layers.All) =>
        World.Current.Single<RaySpace>().FindAll(ray, most, layerMask);

    internal void Add(Collider collider)
    {
        places[collider] = colliders.Count;
        colliders.Add(collider);
    }

    internal void Remove(Collider collider)
    {
        if (!places.Remove(collider, out int at))
        {
            return;
        }

        Collider last = colliders[^1];
        colliders.RemoveAt(colliders.Count - 1);
        if (last != collider)
        {
            colliders[at] = last;
            places[last] = at;
        }
    }

    private static bool Crosses(in Ray ray, in Vector3 inverse, in Box box, float most)
    {
        Vector3 first = (box.Min - ray.Origin) * inverse;
        Vector3 second = (box.Max - ray.Origin) * inverse;
        Vector3 near = Vector3.Min(first, second);
        Vector3 far = Vector3.Max(first, second);
        float enter = MathF.Max(MathF.Max(near.X, near.Y), near.Z);
        float leave = MathF.Min(MathF.Min(far.X, far.Y), far.Z);
        return leave >= MathF.Max(enter, 0) && enter <= most;
    }

    private bool FindNearest(in Ray ray, out RayHit hit, float most, int layerMask)
    {
        hit = default;
        bool found = false;
        Vector3 inverse = Vector3.One / ray.Direction;
        foreach (Collider collider in colliders)
        {
            if ((layerMask & (1 << collider.Object.Layer)) != 0
                && Crosses(ray, inverse, collider.WorldBox, most)
                && collider.Cast(ray, most, out RayHit next))
            {
                hit = next;
                most = next.Distance;
                found = true;
            }
        }

        return found;
    }

    private List<RayHit> FindAll(in Ray ray, float most, int layerMask)
    {
        var hits = new List<RayHit>();
        Vector3 inverse = Vector3.One / ray.Direction;
        foreach (Collider collider in colliders)
        {
            if ((layerMask & (1 << collider.Object.Layer)) != 0
                && Crosses(ray, inverse, collider.WorldBox, most)
                && collider.Cast(ray, most, out RayHit next))
            {
                hits.Add(next);
            }
        }

        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }
}
