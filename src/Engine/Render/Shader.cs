namespace Kelto.Engine;

/// <summary>A way of drawing surfaces, known by its name, with the properties that it reads.</summary>
public sealed class Shader
{
    /// <summary>Stands in where a material asks for a shader that does not exist.</summary>
    public const string ErrorName = "Hidden/Error";

    private static readonly Dictionary<string, Shader> known = new()
    {
        ["Standard"] = new("Standard", "_MainTex", "_Color", "_Mode", "_Metallic", "_Glossiness", "_SrcBlend", "_DstBlend", "_ZWrite"),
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
