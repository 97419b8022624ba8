/*
 * Meets a ray with a box by cutting the ray at each axis's pair of sides and keeping the stretch
 * common to all three. The latest entry gives the distance and the normal, the earliest exit tells
 * whether anything is left. The ray comes from Cast in the collider's own frame.
 */
using System.Numerics;

namespace Kelto.Engine;

/// <summary>A box along the object's own axes.</summary>
[InTemplates]
public sealed class BoxCollider : Collider
{
    private Vector3 centre;
    private Vector3 size = Vector3.One;

    public Vector3 Centre
    {
        get => centre;
        set
        {
            centre = value;
            ShapeChanged();
        }
    }

    public Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            ShapeChanged();
        }
    }

    protected override Box LocalBox => new(centre - (size / 2), centre + (size / 2));

    internal override bool Meets(in Ray local, float most, out LocalHit hit)
    {
        hit = default;
        Box box = LocalBox;
        float enter = float.MinValue;
        float leave = float.MaxValue;
        Vector3 normal = default;
        for (int axis = 0; axis < 3; axis++)
        {
            float step = local.Direction[axis];
            float near = ((step >= 0 ? box.Min[axis] : box.Max[axis]) - local.Origin[axis]) / step;
            float far = ((step >= 0 ? box.Max[axis] : box.Min[axis]) - local.Origin[axis]) / step;
            // Dividing by a zero step gives infinities or NaN. A parallel ray is instead unlimited
            // on this axis, or gets an entry beyond its exit, which fails the test below.
            if (step == 0)
            {
                bool isBetween = local.Origin[axis] >= box.Min[axis] && local.Origin[axis] <= box.Max[axis];
                (near, far) = isBetween ? (float.MinValue, float.MaxValue) : (float.MaxValue, float.MinValue);
            }

            if (near > enter)
            {
                enter = near;
                normal = default;
                // The side entered faces against the ray: moving along +Z from -3 into a unit box
                // enters at 2.5 with normal -Z.
                normal[axis] = -MathF.Sign(step);
            }

            leave = MathF.Min(leave, far);
        }

        // A ray that starts inside has entered before its origin and meets nothing.
        if (enter > leave || enter < 0 || enter > most)
        {
            return false;
        }

        hit = new LocalHit(enter, normal, -1, default);
        return true;
    }
}
