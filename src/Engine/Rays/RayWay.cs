using System.Numerics;

namespace Kelto.Engine;

/// <summary>A ray, prepared for the question which of many boxes it enters.</summary>
internal readonly struct RayWay(in Ray ray)
{
    private readonly Vector3 origin = ray.Origin;
    private readonly Vector3 inverse = Vector3.One / ray.Direction;

    /// <summary>
    /// Whether the ray enters a box no further away than <paramref name="most"/>. One that runs exactly in the plane of a
    /// side gives no number there, and counts as inside: what lies in the box decides.
    /// </summary>
    public bool Enters(in Vector3 min, in Vector3 max, float most, out float enter)
    {
        Vector3 first = (min - origin) * inverse;
        Vector3 second = (max - origin) * inverse;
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
