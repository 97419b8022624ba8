/*
 * Builds the materials, textures, samplers and images of a glTF file. Callers ask Number for a
 * material's index; the first request writes the entry, later ones find it in the dictionary.
 * Writing a material numbers its textures in turn, and their PNG bytes go into the shared
 * NumberStore. The arrays are therefore complete only once every material in use has been
 * numbered.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace Kelto.Engine;

/// <summary>Writes each material and picture once.</summary>
internal sealed class MaterialWriter(NumberStore numbers)
{
    private readonly Dictionary<Material, int> materialNumbers = [];
    private readonly Dictionary<Texture, int> textureNumbers = [];

    public JsonArray Materials { get; } = [];

    public JsonArray Textures { get; } = [];

    public JsonArray Samplers { get; } = [];

    public JsonArray Images { get; } = [];

    public int Number(Material material)
    {
        if (!materialNumbers.TryGetValue(material, out int number))
        {
            // The number is the place that the entry is about to take. Write adds textures but no
            // materials, so the count is still the same when the entry is added.
            materialNumbers[material] = number = Materials.Count;
            Materials.Add(Write(material));
        }

        return number;
    }

    public int Number(Texture texture)
    {
        if (!textureNumbers.TryGetValue(texture, out int number))
        {
            textureNumbers[texture] = number = Textures.Count;
            Samplers.Add(new JsonObject
            {
                ["magFilter"] = texture.IsSmooth ? 9729 : 9728,
                ["wrapS"] = texture.Wrap == TextureWrap.Clamp ? 33071 : 10497,
                ["wrapT"] = texture.Wrap == TextureWrap.Clamp ? 33071 : 10497,
            });
            Images.Add(new JsonObject
            {
                ["name"] = texture.Name,
                ["mimeType"] = "image/png",
                ["bufferView"] = numbers.AddView(PictureFile.ToPng(texture)),
            });
            // Each texture brings one sampler and one image, added just before, so the last of
            // each belongs to it: the third texture points to image 2 and sampler 2.
            Textures.Add(new JsonObject { ["source"] = Images.Count - 1, ["sampler"] = Samplers.Count - 1 });
        }

        return number;
    }

    private JsonObject Write(Material material)
    {
        Colour colour = material.Colour;
        // The factors are in linear light, so the colour is converted, but not its alpha.
        // Roughness is the opposite of glossiness: 0.3 becomes 0.7.
        var surface = new JsonObject
        {
            ["baseColorFactor"] = new JsonArray(
                ColourSpace.ToLight(colour.R), ColourSpace.ToLight(colour.G), ColourSpace.ToLight(colour.B), colour.A),
            ["metallicFactor"] = material.GetFloat("_Metallic"),
            ["roughnessFactor"] = 1 - material.GetFloat("_Glossiness"),
        };
        if (material.MainTexture is { } picture)
        {
            surface["baseColorTexture"] = new JsonObject { ["index"] = Number(picture) };
        }

        // Being see-through wins over the mode value, which is only asked to tell MASK from
        // OPAQUE.
        string mode = material.IsSeeThrough ? "BLEND" : material.GetFloat("_Mode") == 1 ? "MASK" : "OPAQUE";
        return new JsonObject
        {
            ["name"] = material.Name,
            ["pbrMetallicRoughness"] = surface,
            ["alphaMode"] = mode,
            ["extras"] = WriteOwn(material),
        };
    }

    /// <summary>
    /// Keeps the shader's name and values beside the standard surface, which can't hold them all.
    /// </summary>
    private JsonObject WriteOwn(Material material)
    {
        var values = new JsonObject();
        foreach ((string name, object value) in material.Values)
        {
            // Each kind gets a JSON form of its own (number, text, array, object), so they can be
            // told apart again. An unknown kind throws instead of being lost silently. A texture
            // that is also the main picture gets the same number here.
            values[name] = value switch
            {
                float number => number,
                Colour colour => colour.ToString(),
                Vector4 vector => new JsonArray(vector.X, vector.Y, vector.Z, vector.W),
                Texture texture => new JsonObject { ["texture"] = Number(texture) },
                _ => throw new InvalidDataException($"{material.Name}: {name} can't be written"),
            };
        }

        return new JsonObject { ["shader"] = material.Shader.Name, ["values"] = values };
    }
}
