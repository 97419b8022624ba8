namespace Kelto.Engine;

/// <summary>Follows a mesh triangle by triangle: its own one, or the one that the object holds.</summary>
[InTemplates]
public sealed class MeshCollider : Collider
{
    private Mesh? mesh;

    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            ShapeChanged();
        }
    }

    public Mesh? Shape => mesh ?? Object.Get<MeshHolder>()?.Mesh;

    protected override Box LocalBox => Shape?.Bounds ?? Box.Empty;

    internal override bool Meets(in Ray local, float most, out LocalHit hit)
    {
        hit = default;
        return Shape?.Tree.Meets(local, most, out hit) ?? false;
    }
}
