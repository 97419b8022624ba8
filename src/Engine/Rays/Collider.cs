using System.Numerics;

namespace Kelto.Engine;

/// <summary>A shape that rays and contacts find while it is switched on.</summary>
public abstract class Collider : Component
{
    [NotCopied]
    private Box worldBox;

    [NotCopied]
    private int boxVersion = -1;

    /// <summary>Takes part in contacts; what touches it is told through <see cref="Component.Contact"/>.</summary>
    public bool IsTrigger { get; set; }

    public Box WorldBox
    {
        get
        {
            if (boxVersion != Place.Version)
            {
                Matrix4x4 toWorld = Place.ToWorldMatrix;
                worldBox = LocalBox.Transformed(toWorld);
                boxVersion = Place.Version;
            }

            return worldBox;
        }
    }

    /// <summary>The place among the shapes that are switched on.</summary>
    [field: NotCopied]
    internal int SpacePlace { get; set; }

    protected abstract Box LocalBox { get; }

    /// <summary>The nearest front side that the ray meets in the collider's own frame.</summary>
    internal abstract bool Meets(in Ray local, float most, out LocalHit hit);

    /// <summary>
    /// Compares the boxes that stand along the world's axes and along those of either shape, so that a thin turned
    /// slab touches only what it passes through.
    /// </summary>
    internal bool Touches(Collider other) => WorldBox.Overlaps(other.WorldBox) && Crosses(other) && other.Crosses(this);

    /// <summary>Casts a world ray; distances stay those of the world at any scale or mirroring.</summary>
    internal bool Cast(in Ray ray, float most, out RayHit hit)
    {
        hit = default;
        Matrix4x4 toLocal = Place.ToLocalMatrix;
        Vector3 direction = Vector3.TransformNormal(ray.Direction, toLocal);
        float stretch = direction.Length();
        if (stretch <= 0 || !float.IsFinite(stretch))
        {
            return false;
        }

        var local = new Ray(Vector3.Transform(ray.Origin, toLocal), direction / stretch);
        if (!Meets(local, most * stretch, out LocalHit found))
        {
            return false;
        }

        float distance = found.Distance / stretch;
        Vector3 normal = Vector3.TransformNormal(found.Normal, Matrix4x4.Transpose(toLocal));
        hit = new RayHit(this, ray.At(distance), Vector3.Normalize(normal), distance)
        {
            Triangle = found.Triangle,
            Corners = found.Corners,
        };
        return true;
    }

    private bool Crosses(Collider other) =>
        LocalBox.Overlaps(other.LocalBox.Transformed(other.Place.ToWorldMatrix * Place.ToLocalMatrix));

    protected void ShapeChanged()
    {
        boxVersion = -1;
        if (Object is not null)
        {
            World.Single<RaySpace>().ShapeChanged();
        }
    }

    protected internal override void SwitchedOn() => World.Single<RaySpace>().Add(this);

    protected internal override void SwitchedOff() => World.Single<RaySpace>().Remove(this);
}

internal readonly record struct LocalHit(float Distance, Vector3 Normal, int Triangle, Vector3 Corners);
