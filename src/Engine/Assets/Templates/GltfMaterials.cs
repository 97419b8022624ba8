/*
 * Makes materials and textures from their glTF descriptions, one object for each index. ReadNew
 * starts with the Standard shader and the standard's surface values, then lets ReadOwn replace the
 * shader and set values when the extras name one. Both ways fetch pictures through ReadTexture, so
 * materials of one file share them. ReadOwn is static and gets its texture lookup as a function,
 * so it doesn't depend on a GlbFile.
 */
using System.Numerics;
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>Reads materials and their pictures: the standard's own values first, then what only this engine knows.</summary>
internal sealed class GltfMaterials(GlbFile file)
{
    /// <summary>
    /// The same index gives the same object, so a change to a material shows wherever it is used.
    /// Neither table is locked, so one instance is for one thread at a time.
    /// </summary>
    private readonly Dictionary<int, Material> materials = [];
    private readonly Dictionary<int, Texture> textures = [];

    public Material Read(int index)
    {
        if (!materials.TryGetValue(index, out Material? material))
        {
            materials[index] = material = ReadNew(file.Item("materials", index));
        }

        return material;
    }

    public Texture ReadTexture(int index)
    {
        if (!textures.TryGetValue(index, out Texture? texture))
        {
            textures[index] = texture = ReadNewTexture(file.Item("textures", index));
        }

        return texture;
    }

    private Material ReadNew(JsonElement from)
    {
        from.TryGetProperty("extras", out JsonElement own);
        // Without extras, own is an undefined element, and TryGetProperty throws on anything but
        // an object; so the kind is checked first.
        bool isOurs = own.ValueKind == JsonValueKind.Object && own.TryGetProperty("shader", out _);
        var material = new Material("Standard") { Name = from.Text("name") };
        string mode = from.Text("alphaMode");
        // The mode is stored twice, as a number here and as RenderType below, and the two must
        // agree. A missing or unknown mode counts as opaque.
        material.SetFloat("_Mode", mode switch { "BLEND" => 3, "MASK" => 1, _ => 0 });
        material.RenderType = mode switch { "BLEND" => "Transparent", "MASK" => "TransparentCutout", _ => "Opaque" };
        if (from.TryGetProperty("pbrMetallicRoughness", out JsonElement surface))
        {
            ReadSurface(surface, material);
        }

        // Comes last, so that the engine's own values win over those taken from the standard part.
        if (isOurs)
        {
            ReadOwn(own, material, ReadTexture);
        }

        return material;
    }

    private void ReadSurface(JsonElement surface, Material material)
    {
        // The pattern takes exactly four numbers; otherwise the material's colour is left alone.
        // The fourth is opacity, not light, so it isn't converted.
        if (surface.Numbers("baseColorFactor") is [var r, var g, var b, var a])
        {
            material.Colour = new Colour(ColourSpace.ToScreen(r), ColourSpace.ToScreen(g), ColourSpace.ToScreen(b), a);
        }

        if (surface.TryGetProperty("baseColorTexture", out JsonElement texture))
        {
            material.MainTexture = ReadTexture(texture.GetProperty("index").GetInt32());
        }

        // The standard takes a missing factor as 1, that is, fully metallic and fully rough.
        material.SetFloat("_Metallic", surface.Number("metallicFactor", 1f));
        // Glossiness is the opposite of roughness: 0.3 becomes 0.7, and a missing factor gives 0.
        material.SetFloat("_Glossiness", 1 - surface.Number("roughnessFactor", 1f));
    }

    /// <summary>Reads "shader", "queue" and "values": numbers, "#RRGGBB", [x, y, z, w], {"texture": n} or {"texture": "Maps/built-in"}.</summary>
    public static void ReadOwn(JsonElement own, Material material, Func<int, Texture?> textureOf)
    {
        // An unknown shader doesn't stop the loading; the material gets the error shader in its
        // place.
        material.Shader = Shader.Find(own.Text("shader")) ?? Shader.Find(Shader.ErrorName)!;
        material.Queue = own.Number("queue", -1);
        if (!own.TryGetProperty("values", out JsonElement values))
        {
            return;
        }

        foreach (JsonProperty value in values.EnumerateObject())
        {
            switch (value.Value.ValueKind)
            {
                case JsonValueKind.Number:
                    material.SetFloat(value.Name, value.Value.GetSingle());
                    break;
                case JsonValueKind.String:
                    material.SetColour(value.Name, Colour.Parse(value.Value.GetString()!));
                    break;
                case JsonValueKind.Array:
                    float[] parts = [.. value.Value.EnumerateArray().Select(part => part.GetSingle())];
                    // Vector4 takes its parts from the list and throws when there are fewer than
                    // four.
                    material.SetVector(value.Name, new Vector4(parts));
                    break;
                default:
                    // A text names a built-in texture, a number goes to textureOf. Either may give
                    // null, which is then set as the texture.
                    JsonElement texture = value.Value.GetProperty("texture");
                    material.SetTexture(value.Name, texture.ValueKind == JsonValueKind.String
                        ? ReadBuiltIn(texture.GetString()!) : textureOf(texture.GetInt32()));
                    break;
            }
        }
    }

    private static Texture? ReadBuiltIn(string path)
    {
        Texture? texture = BuiltIn.Load<Texture>(path);
        texture?.Wrap = TextureWrap.Repeat;
        return texture;
    }

    private Texture ReadNewTexture(JsonElement from)
    {
        JsonElement image = file.Item("images", from.GetProperty("source").GetInt32());
        // A picture lies either at an address of its own, as a file or as inline data, or in a
        // view of the file's buffers.
        ReadOnlyMemory<byte> picture = image.TryGetProperty("uri", out JsonElement uri)
            ? file.SideFile(uri.GetString()!)
            : file.View(image.GetProperty("bufferView").GetInt32());
        Texture texture = Texture.FromPicture(picture.Span) ?? throw new InvalidDataException($"'{image.Text("name")}' is no picture");
        texture.Name = image.Text("name");
        texture.Wrap = TextureWrap.Repeat;
        if (from.TryGetProperty("sampler", out JsonElement number))
        {
            JsonElement sampler = file.Item("samplers", number.GetInt32());
            // 9729 stands for smooth and is also assumed when the sampler names no filter; any
            // other number turns smoothing off.
            texture.IsSmooth = sampler.Number("magFilter", 9729) == 9729;
            // The direction S decides for the whole texture: 33071 clamps, and everything else
            // repeats.
            texture.Wrap = sampler.Number("wrapS", 10497) == 33071 ? TextureWrap.Clamp : TextureWrap.Repeat;
        }

        return texture;
    }
}
