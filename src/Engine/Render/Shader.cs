using System.Globalization;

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

    private static readonly Dictionary<string, Shader> known = new Shader[]
    {
        new("Standard", "standard", "_MainTex _Color _Mode _Metallic _Glossiness=0.5 _SrcBlend=1 _DstBlend _ZWrite=1 _Cull=2 "
            + "_Fibres _TendonColor"),
        new(ErrorName, "error", ""),
    }.ToDictionary(shader => shader.Name);

    private readonly Dictionary<string, float> defaults = [];

    /// <summary>Properties are parted by spaces; numbers may name the value that they have at first.</summary>
    private Shader(string name, string file, string properties)
    {
        Name = name;
        File = file;
        foreach (string property in properties.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = property.Split('=');
            defaults[parts[0]] = parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
        }
    }

    public string Name { get; }

    /// <summary>The source in the folder Shaders, without its ending.</summary>
    internal string File { get; }

    /// <summary>None for an unknown name.</summary>
    public static Shader? Find(string name) => known.GetValueOrDefault(name);

    public bool Has(string property) => defaults.ContainsKey(property);

    internal float DefaultOf(string property) => defaults.GetValueOrDefault(property);
}
