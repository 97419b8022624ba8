namespace Kelto.Engine;

/// <summary>
/// A way of drawing surfaces, known by its name, with the properties that it reads.
/// "Standard" multiplies the mesh colours into "_Color". With "_Fibres" above 0 it draws muscle: fine lines
/// run along u, one for each whole step of v, and the mesh colours' alpha tells flesh ("_Color") from tendon
/// ("_TendonColor"): 0.5 is the border, 0.1 more for each 2 % of the muscle's length towards the flesh.
/// </summary>
public sealed class Shader
{
    /// <summary>Stands in where a material asks for a shader that does not exist.</summary>
    public const string ErrorName = "Hidden/Error";

    private static readonly Dictionary<string, Shader> known = new()
    {
        ["Standard"] = new("Standard", "_MainTex", "_Color", "_Mode", "_Metallic", "_Glossiness", "_SrcBlend", "_DstBlend", "_ZWrite",
            "_Fibres", "_TendonColor"),
        [ErrorName] = new(ErrorName),
    };

    private readonly HashSet<string> properties;

    private Shader(string name, params string[] properties)
    {
        Name = name;
        this.properties = [.. properties];
    }

    public string Name { get; }

    /// <summary>None for an unknown name.</summary>
    public static Shader? Find(string name) => known.GetValueOrDefault(name);

    /// <summary>Adds a shader; the renderer must know how to draw it.</summary>
    public static void Add(string name, params string[] properties) => known[name] = new Shader(name, properties);

    public bool Has(string property) => properties.Contains(property);
}
