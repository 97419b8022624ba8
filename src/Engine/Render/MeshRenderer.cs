using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// Draws the mesh that the object holds, with one material a sub-mesh. Materials beyond the sub-meshes
/// draw the whole mesh again on top. The object and its collider can stay on while this is off.
/// </summary>
public class MeshRenderer : Component
{
    private Material?[] materials = [];

    [NotCopied]
    private Box worldBox;

    [NotCopied]
    private int boxPlace = -1;

    [NotCopied]
    private Mesh? boxMesh;

    [NotCopied]
    private int boxMeshVersion;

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
            Mesh? mesh = Mesh;
            if (boxPlace != Place.Version || boxMesh != mesh || boxMeshVersion != mesh?.Version)
            {
                Matrix4x4 toWorld = Place.ToWorldMatrix;
                boxMesh = mesh;
                boxMeshVersion = mesh?.Version ?? 0;
                worldBox = mesh?.Bounds.Transformed(toWorld) ?? Box.Empty;
                boxPlace = Place.Version;
            }

            return worldBox;
        }
    }

    /// <summary>
    /// Of surfaces in one plane the one that yields least is seen, and nothing flickers. In steps of depth that can just be
    /// told apart; all others yield 0, what lies on them less.
    /// </summary>
    public float Yields { get; set; }

    /// <summary>
    /// Metres by which this lets others cover it that lie close behind. So what is nearer the skin stays on top where bent flesh
    /// reaches into each other.
    /// </summary>
    public float Behind { get; set; }

    /// <summary>The place in the list of shown renderers.</summary>
    [field: NotCopied]
    internal int ShownAt { get; set; }

    /// <summary>What the graphics card keeps of this renderer.</summary>
    [field: NotCopied]
    internal DrawnPart? Drawn { get; set; }

    /// <summary>Gives this renderer its own copies of its materials, so that recolouring touches nobody else.</summary>
    public Material?[] OwnMaterials()
    {
        Materials = [.. materials.Select(material => material?.Copy())];
        return materials;
    }

    protected internal override void SwitchedOn() => World.Single<ShownThings>().Add(this);

    protected internal override void SwitchedOff() => World.Single<ShownThings>().Remove(this);
}
