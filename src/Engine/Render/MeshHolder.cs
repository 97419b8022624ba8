namespace Kelto.Engine;

/// <summary>Holds the mesh of an object; the renderer and the collider beside it take it from here.</summary>
public sealed class MeshHolder : Component
{
    private Mesh? mesh;

    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            Object?.World.Objects.Touch();
        }
    }
}
