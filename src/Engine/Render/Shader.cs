using System.Globalization;

namespace Kelto.Engine;

/// <summary>
/// A way of drawing surfaces, known by its name, with the properties that it reads.
/// "Standard" multiplies the mesh colours into "_Color". With "_Fibres" above 0 it draws muscle: fine lines
/// run along u, one for each whole step of v, and the mesh colours' alpha tells flesh ("_Color") from tendon
/// ("_TendonColor"): 0.5 is the border, 0.1 more for each 2 % of the muscle's length towards the flesh.
/// "Kelto/Mask" lies over a part as a further material, "Kelto/Line" draws strokes, "Kelto/renwu" a dressed figure.
/// "Kelto/Figures" and those of "PPTAnimation/", "Transition/" and "PPT/" draw whole pictures: see <see cref="Camera.Through"/>.
/// </summary>
public sealed class Shader
{
    /// <summary>Stands in where a material asks for a shader that does not exist.</summary>
    public const string ErrorName = "Hidden/Error";

    private static readonly Dictionary<string, Shader> known = new Shader[]
    {
        new("Standard", "standard", "_MainTex _Color _Mode _Metallic _Glossiness=0.5 _SrcBlend=1 _DstBlend _ZWrite=1 _Cull=2 "
            + "_Fibres _TendonColor _PlanePos _PlaneNormal=0"),
        new(ErrorName, "error", ""),
        new("MyShader/SignSelect", "regions", "_MainTex _NormalMap _MaskTex _ChooseColor=0 _ResponseColor=0 _SelectedColor=0 "
            + "_AnsweredColor=0 _Brightness=1 _StartPoint _Scale"),
        new("Kelto/Mask", "mask", "_MainTex _Color _Mode=3"),
        new("Kelto/renwu", "figure", "_MainTex _Color _BlendAmount _mask_1 _mask_2 _mask_3 _mask_4 _mask_5 _mask_6 _mask_7 _mask_8 "
            + "_mask_9 _mask_10"),
        new("Custom/TestShader10", "cut", "_MainTex _CenterTex _BumpMap _BumpScale=0.1 _Specular=0 _Gloss _Color _Cull=2"),
        new("Kelto/Line", "line", "_MainTex _Color _Mode=2 _Cull=0"),
        new("Kelto/Figures", "figures", "_isShow _offsetX _offsetY _deg _expendSize _imageSize=11 _A _B _size=2 _Color _AddTex0 _AddTex1", drawsPictures: true),
        new("Kelto/Volume", "line", "_MainTex _Color _Mode=2 _Mute _Volume=1"),
        new("PPTAnimation/Fly", "fly", "_TransitionProgress", drawsPictures: true),
        new("PPTAnimation/Wipe", "wipe", "_TransitionProgress", drawsPictures: true),
        new("PPTAnimation/Box", "box", "_TransitionProgress", drawsPictures: true),
        new("PPTAnimation/Checkerboard", "checkerboard", "_TransitionProgress", drawsPictures: true),
        new("Transition/Fade", "page-fade", "_TransitionProgress _MaskTex", drawsPictures: true),
        new("Transition/Wipe", "page-wipe", "_TransitionProgress _MaskTex", drawsPictures: true),
        new("Transition/Dissolve", "page-dissolve", "_TransitionProgress _MaskTex", drawsPictures: true),
        new("PPT/BlendRenderTexturesByRect2", "rectangle", "_SourceRect _DestRect", drawsPictures: true),
    }.ToDictionary(shader => shader.Name);

    private readonly Dictionary<string, float> defaults = [];
    private readonly HashSet<string> clear = [];

    /// <summary>Properties are parted by spaces; numbers may name the value that they have at first.</summary>
    private Shader(string name, string file, string properties, bool drawsPictures = false)
    {
        DrawsPictures = drawsPictures;
        Name = name;
        File = file;
        foreach (string property in properties.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = property.Split('=');
            defaults[parts[0]] = parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
            if (parts is [_, "0"])
            {
                clear.Add(parts[0]);
            }
        }
    }

    public string Name { get; }

    /// <summary>The source in the folder Shaders, without its ending.</summary>
    internal string File { get; }

    /// <summary>Draws whole pictures and no parts.</summary>
    internal bool DrawsPictures { get; }

    /// <summary>None for an unknown name.</summary>
    public static Shader? Find(string name) => known.GetValueOrDefault(name);

    public bool Has(string property) => defaults.ContainsKey(property);

    internal float DefaultOf(string property) => defaults.GetValueOrDefault(property);

    /// <summary>Colours are white at first, but for those whose row says 0.</summary>
    internal bool StartsClear(string property) => clear.Contains(property);
}
