namespace Kelto.Engine;

/// <summary>
/// Draws the mesh that the object holds, with one material a sub-mesh. Materials beyond the sub-meshes
/// draw the whole mesh again on top. The object and its collider can stay on while this is off.
/// </summary>
public class MeshRenderer : Component
{
    private Material?[] materials = [];
    private Box worldBox;
    private int boxPlace = -1;
    private Mesh? boxMesh;

    public virtual Mesh? Mesh => Object.Get<MeshHolder>()?.Mesh;

    /// <summary>Grows when another material comes in; the renderer compares it.</summary>
    public int MaterialsVersion { get; private set; }

    /// <summary>The first material, shared with all that use it: what changes it shows everywhere.</summary>
    public Material? Material
    {
        get => materials.Length > 0 ? materials[0] : null;
        set => Materials = [value, .. materials.Skip(1)];
    }

    public Material?[] Materials
    {
        get => materials;
        set
        {
            materials = value;
            MaterialsVersion++;
            Object?.World.Objects.Touch();
        }
    }

    /// <summary>The box around the mesh in the world.</summary>
    public Box WorldBox
    {
        get
        {
            if (boxPlace != Place.Version || boxMesh != Mesh)
            {
                System.Numerics.Matrix4x4 toWorld = Place.ToWorldMatrix;
                boxMesh = Mesh;
                worldBox = boxMesh?.Bounds.Transformed(toWorld) ?? Box.Empty;
                boxPlace = Place.Version;
            }

            return worldBox;
        }
    }

    /// <summary>Gives this renderer its own copies of its materials, so that recolouring touches nobody else.</summary>
    public Material?[] OwnMaterials()
    {
        Materials = [.. materials.Select(material => material?.Copy())];
        return materials;
    }
}
