namespace Kelto.Engine;

/// <summary>One object of a template as its file describes it, in the engine's own frame.</summary>
public sealed class TemplateNode
{
    public static PlaceValues Unmoved { get; } =
        new(System.Numerics.Vector3.Zero, System.Numerics.Quaternion.Identity, System.Numerics.Vector3.One);

    public string Name { get; set; } = "";

    public string Tag { get; set; } = "";

    public int Layer { get; set; }

    public bool IsOn { get; set; } = true;

    public PlaceValues Place { get; set; } = Unmoved;

    /// <summary>What the object holds and draws; none for an object without a surface.</summary>
    public Mesh? Mesh { get; set; }

    /// <summary>One material a sub-mesh.</summary>
    public Material?[] Materials { get; set; } = [];

    public TemplateSkin? Skin { get; set; }

    /// <summary>As <see cref="MeshRenderer.Behind"/>.</summary>
    public float Behind { get; set; }

    /// <summary>
    /// "TEMPLATE/PART", the installed part whose surface this one shares, with the looks and fields that it doesn't bring
    /// itself; empty for a part of its own.
    /// </summary>
    public string Source { get; set; } = "";

    public List<TemplateComponent> Components { get; } = [];

    public List<TemplateNode> Children { get; } = [];

    public TemplateNode Add(TemplateNode child)
    {
        Children.Add(child);
        return child;
    }

    /// <summary>This node and all below it, parents first.</summary>
    public IEnumerable<TemplateNode> All() => Children.SelectMany(child => child.All()).Prepend(this);
}

/// <summary>Stands for a sound when a template is written: a file that lies beside it. Reading gives the sound itself.</summary>
public sealed record SoundFile(string Name);

/// <summary>The objects that bend a surface, each with the way from the surface's frame into its own at rest.</summary>
public sealed record TemplateSkin(TemplateNode[] Bones, System.Numerics.Matrix4x4[] ToBones)
{
    /// <summary>What the bones bend, where that isn't the node's own surface: for a part that shares its surface, a mesh that holds the weights alone.</summary>
    public Mesh? Surface { get; set; }

    /// <summary>As <see cref="SkinnedRenderer.Straightness"/>.</summary>
    public float Straightness { get; set; }
}

/// <summary>
/// A component by its key in the <see cref="ComponentTable"/>. Its fields hold numbers, texts, switches, vectors,
/// colours, materials, textures, meshes, motions, sounds, nodes (which become objects), other components, and lists of these.
/// One that belongs to no node is a record; without a key it takes the type of the property that holds it.
/// </summary>
public sealed class TemplateComponent(string key = "")
{
    private ComponentKind? kind;

    public string Key { get; } = key;

    public bool IsOn { get; set; } = true;

    public Dictionary<string, object?> Fields { get; } = [];

    /// <summary>The class behind the key, looked up once; an unknown key is an error.</summary>
    internal ComponentKind Kind => kind ??= ComponentTable.Find(Key)
        ?? throw new InvalidDataException($"no component is known as '{Key}'");
}
