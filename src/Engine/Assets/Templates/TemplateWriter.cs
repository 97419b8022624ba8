using System.Numerics;
using System.Text.Json.Nodes;

namespace Kelto.Engine;

/// <summary>Writes a template as a .glb file that other programs can open too.</summary>
public sealed class TemplateWriter
{
    private readonly NumberStore numbers = new();
    private readonly MaterialWriter materials;
    private readonly TemplateNode[] nodes;
    private readonly Dictionary<TemplateNode, int> nodeNumbers;
    private readonly Dictionary<(Mesh Mesh, string Materials), int> meshNumbers = [];
    private readonly List<MotionClip> motions = [];
    private readonly JsonArray meshes = [];
    private readonly JsonArray skins = [];
    private readonly FieldWriter fields;

    private TemplateWriter(TemplateNode root)
    {
        nodes = [.. root.All()];
        nodeNumbers = nodes.Select((node, i) => (node, i)).ToDictionary(pair => pair.node, pair => pair.i);
        materials = new MaterialWriter(numbers);
        fields = new FieldWriter(nodeNumbers, materials, motions);
    }

    public static void Write(TemplateNode root, Stream target) => new TemplateWriter(root).Write(target);

    private void Write(Stream target)
    {
        var written = new JsonArray([.. nodes.Select(node => (JsonNode)WriteNode(node))]);
        var animations = new JsonArray([.. motions.Select(motion => (JsonNode)WriteMotion(motion))]);
        var json = new JsonObject
        {
            ["asset"] = new JsonObject { ["version"] = "2.0", ["generator"] = "Kelto" },
            ["scene"] = 0,
            ["scenes"] = new JsonArray(new JsonObject { ["nodes"] = new JsonArray(0) }),
            ["nodes"] = written,
        };
        AddUnlessEmpty(json, "meshes", meshes);
        AddUnlessEmpty(json, "materials", materials.Materials);
        AddUnlessEmpty(json, "textures", materials.Textures);
        AddUnlessEmpty(json, "samplers", materials.Samplers);
        AddUnlessEmpty(json, "images", materials.Images);
        AddUnlessEmpty(json, "skins", skins);
        AddUnlessEmpty(json, "animations", animations);
        AddUnlessEmpty(json, "accessors", numbers.Accessors);
        AddUnlessEmpty(json, "bufferViews", numbers.Views);
        if (numbers.Bytes.Length > 0)
        {
            json["buffers"] = new JsonArray(new JsonObject { ["byteLength"] = numbers.Bytes.Length });
        }

        GlbFile.Write(target, System.Text.Encoding.UTF8.GetBytes(json.ToJsonString()), numbers.Bytes);
    }

    private static void AddUnlessEmpty(JsonObject json, string name, JsonArray list)
    {
        if (list.Count > 0)
        {
            json[name] = list;
        }
    }

    private JsonObject WriteNode(TemplateNode node)
    {
        PlaceValues place = Handedness.Turned(node.Place);
        var json = new JsonObject { ["name"] = node.Name };
        if (place.Position != Vector3.Zero)
        {
            json["translation"] = new JsonArray(place.Position.X, place.Position.Y, place.Position.Z);
        }

        if (place.Rotation != Quaternion.Identity)
        {
            json["rotation"] = new JsonArray(place.Rotation.X, place.Rotation.Y, place.Rotation.Z, place.Rotation.W);
        }

        if (place.Scale != Vector3.One)
        {
            json["scale"] = new JsonArray(place.Scale.X, place.Scale.Y, place.Scale.Z);
        }

        AddUnlessEmpty(json, "children", new JsonArray([.. node.Children.Select(child => (JsonNode)nodeNumbers[child])]));
        if (node.Mesh is not null)
        {
            json["mesh"] = MeshNumber(node.Mesh, node.Materials);
        }

        if (node.Skin is not null)
        {
            json["skin"] = WriteSkin(node.Skin);
        }

        if (WriteOwn(node) is { Count: > 0 } own)
        {
            json["extras"] = own;
        }

        return json;
    }

    private JsonObject WriteOwn(TemplateNode node)
    {
        var own = new JsonObject();
        if (node.Tag.Length > 0)
        {
            own["tag"] = node.Tag;
        }

        if (node.Layer != 0)
        {
            own["layer"] = Layers.Name(node.Layer);
        }

        if (!node.IsOn)
        {
            own["off"] = true;
        }

        if (node.Skin is { Straightness: > 0 } skin)
        {
            own["straight"] = skin.Straightness;
        }

        if (node.Behind > 0)
        {
            own["behind"] = node.Behind;
        }

        if (node.Source.Length > 0)
        {
            own["source"] = node.Source;
            if (node.Skin?.Surface is { } weights)
            {
                own["weights"] = new JsonArray(numbers.AddBones(weights.BoneNumbers), numbers.AddWeights(weights.BoneWeights));
            }

            AddUnlessEmpty(own, "looks", new JsonArray([.. node.Materials.OfType<Material>().Select(look => (JsonNode)materials.Number(look))]));
        }

        AddUnlessEmpty(own, "components", new JsonArray([.. node.Components.Select(component => (JsonNode)fields.Write(component))]));
        return own;
    }

    private int MeshNumber(Mesh mesh, Material?[] own)
    {
        int?[] looks = [.. own.Select(material => material is null ? (int?)null : materials.Number(material))];
        var key = (mesh, string.Join(',', looks));
        if (!meshNumbers.TryGetValue(key, out int number))
        {
            meshNumbers[key] = number = meshes.Count;
            meshes.Add(MeshWriter.Write(mesh, looks, numbers));
        }

        return number;
    }

    private int WriteSkin(TemplateSkin skin)
    {
        Matrix4x4[] toBones = [.. skin.ToBones.Select(Handedness.Turned)];
        skins.Add(new JsonObject
        {
            ["joints"] = new JsonArray([.. skin.Bones.Select(bone => (JsonNode)nodeNumbers[bone])]),
            ["inverseBindMatrices"] = numbers.Add(toBones, "MAT4", isCorners: false),
        });
        return skins.Count - 1;
    }

    private JsonObject WriteMotion(MotionClip motion)
    {
        var channels = new JsonArray();
        var samplers = new JsonArray();
        foreach (MotionCurve curve in motion.Curves)
        {
            Vector4[] values = [.. curve.Values.Select(value => GltfMotions.Turned(curve.Part, value))];
            samplers.Add(new JsonObject
            {
                ["input"] = numbers.AddTimes(curve.Times),
                ["output"] = curve.Part == MotionPart.Rotation
                    ? numbers.Add(values, "VEC4", isCorners: false)
                    : numbers.Add([.. values.Select(value => new Vector3(value.X, value.Y, value.Z))], "VEC3", isCorners: false),
                ["interpolation"] = curve.IsStepped ? "STEP" : "LINEAR",
            });
            var target = new JsonObject
            {
                ["path"] = curve.Part switch { MotionPart.Position => "translation", MotionPart.Rotation => "rotation", _ => "scale" },
                ["extras"] = new JsonObject { ["path"] = curve.Path },
            };
            channels.Add(new JsonObject { ["sampler"] = samplers.Count - 1, ["target"] = target });
        }

        return new JsonObject { ["name"] = motion.Name, ["channels"] = channels, ["samplers"] = samplers };
    }
}
