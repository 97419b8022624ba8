using System.Numerics;

namespace Kelto.Engine;

/// <summary>How a surface looks: a shader and the values of its properties.</summary>
public sealed class Material
{
    private readonly Dictionary<string, object> values = [];
    private Shader shader;
    private int queue = -1;

    public Material(string shaderName)
        : this(Kelto.Engine.Shader.Find(shaderName) ?? Kelto.Engine.Shader.Find(Kelto.Engine.Shader.ErrorName)!)
    {
    }

    public Material(Shader shader) => this.shader = shader;

    private Material(Material source)
    {
        shader = source.shader;
        Name = source.Name;
        RenderType = source.RenderType;
        queue = source.queue;
        values = new Dictionary<string, object>(source.values);
    }

    public string Name { get; set; } = "";

    public Shader Shader
    {
        get => shader;
        set
        {
            shader = value;
            Version++;
        }
    }

    /// <summary>The "RenderType" tag.</summary>
    public string RenderType { get; set; } = "Opaque";

    /// <summary>What is drawn later has a higher number; -1 takes it from the look: 2000 solid, 3000 see-through.</summary>
    public int Queue
    {
        get => queue >= 0 ? queue : IsSeeThrough ? 3000 : 2000;
        set
        {
            queue = value;
            Version++;
        }
    }

    public Colour Colour
    {
        get => GetColour("_Color");
        set => SetColour("_Color", value);
    }

    public Texture? MainTexture
    {
        get => GetTexture("_MainTex");
        set => SetTexture("_MainTex", value);
    }

    public bool IsSeeThrough => GetFloat("_Mode") >= 2;

    /// <summary>All properties that were set: numbers, colours, vectors and textures.</summary>
    internal IReadOnlyDictionary<string, object> Values => values;

    /// <summary>Grows with each change; the renderer compares it.</summary>
    public int Version { get; private set; }

    public Material Copy() => new(this);

    public bool Has(string property) => shader.Has(property);

    public float GetFloat(string property) => values.GetValueOrDefault(property) is float value ? value : shader.DefaultOf(property);

    public Colour GetColour(string property) =>
        values.GetValueOrDefault(property) is Colour value ? value : Colour.White;

    public Vector4 GetVector(string property) => values.GetValueOrDefault(property) is Vector4 value ? value : default;

    /// <summary>What a shader's input of four parts gets: a colour or a vector, white where nothing was set.</summary>
    internal Vector4 GetVectorOrColour(string property) =>
        values.GetValueOrDefault(property) switch
        {
            Vector4 vector => vector,
            Colour colour => colour.AsVector,
            _ => shader.StartsClear(property) ? Vector4.Zero : Vector4.One,
        };

    public Texture? GetTexture(string property) => values.GetValueOrDefault(property) as Texture;

    public void SetFloat(string property, float value) => Set(property, value);

    public void SetColour(string property, Colour value) => Set(property, value);

    public void SetVector(string property, Vector4 value) => Set(property, value);

    public void SetTexture(string property, Texture? value) => Set(property, value);

    /// <summary>What the shader doesn't know is left alone.</summary>
    private void Set(string property, object? value)
    {
        if (!shader.Has(property) || Equals(values.GetValueOrDefault(property), value))
        {
            return;
        }

        if (value is null)
        {
            values.Remove(property);
        }
        else
        {
            values[property] = value;
        }

        Version++;
    }
}
