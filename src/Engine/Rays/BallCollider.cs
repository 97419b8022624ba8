/*
 * Meets a ray with a sphere by solving a quadratic in the collider's own frame, where Cast hands
 * over a direction of length 1.
 */
using System.Numerics;

namespace Kelto.Engine;

/// <summary>A ball about a point of the object.</summary>
[InTemplates]
public sealed class BallCollider : Collider
{
    private Vector3 centre;
    private float radius = 0.5f;

    public Vector3 Centre
    {
        get => centre;
        set
        {
            centre = value;
            ShapeChanged();
        }
    }

    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            ShapeChanged();
        }
    }

    protected override Box LocalBox => new(centre - new Vector3(radius), centre + new Vector3(radius));

    internal override bool Meets(in Ray local, float most, out LocalHit hit)
    {
        hit = default;
        Vector3 from = local.Origin - centre;
        float along = Vector3.Dot(from, local.Direction);
        float rest = (along * along) - from.LengthSquared() + (radius * radius);
        // Takes the nearer root only, so a ray that starts inside gets a negative distance and
        // misses. From 3 units before the centre at radius 0.5, along is -3, rest 0.25 and
        // distance 3 - 0.5 = 2.5.
        float distance = -along - MathF.Sqrt(MathF.Max(rest, 0));
        if (rest < 0 || distance < 0 || distance > most)
        {
            return false;
        }

        hit = new LocalHit(distance, Vector3.Normalize(from + (local.Direction * distance)), -1, default);
        return true;
    }
}
