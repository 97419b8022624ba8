using System.Numerics;

namespace Kelto.Engine;

/// <summary>A ray, prepared for the question which of many boxes it enters.</summary>
internal readonly struct RayWay
{
    /// <summary>How much a ray may be off by what numbers leave out, in shares of how far away it begins.</summary>
    private const float Inexact = 1e-6f;

    private readonly Vector3 low;
    private readonly Vector3 high;
    private readonly Vector3 inverse;

    public RayWay(in Ray ray)
    {
        inverse = Vector3.One / ray.Direction;
        var margin = new Vector3(ray.Origin.Length() * Inexact);
        (low, high) = (ray.Origin + margin, ray.Origin - margin);
    }

    /// <summary>
    /// Whether the ray enters a box no further away than <paramref name="most"/>. One that runs along a side counts as
    /// inside, so that none slips through between two boxes: what lies in them decides.
    /// </summary>
    public bool Enters(in Vector3 min, in Vector3 max, float most, out float enter)
    {
        Vector3 first = (min - low) * inverse;
        Vector3 second = (max - high) * inverse;
        Vector3 near = Vector3.Min(first, second);
        Vector3 far = Vector3.Max(first, second);
        enter = MathF.Max(MathF.Max(near.X, near.Y), near.Z);
        float leave = MathF.Min(MathF.Min(far.X, far.Y), far.Z);
        if (float.IsNaN(enter) || float.IsNaN(leave))
        {
            enter = 0;
            return true;
        }

        return leave >= MathF.Max(enter, 0) && enter <= most;
    }
}
