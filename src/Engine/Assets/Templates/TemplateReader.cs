using System.Numerics;
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>
/// Reads a template from a glTF 2.0 file of any program. What the standard has no word for (tag, layer, switch,
/// components with their fields) stands in the "extras" of the nodes.
/// </summary>
public sealed class TemplateReader
{
    private readonly GlbFile file;
    private readonly GltfMaterials materials;
    private readonly TemplateNode[] nodes;
    private readonly int[] parents;
    private readonly Mesh[] meshes;
    private readonly Lazy<MotionClip>[] motions;

    private TemplateReader(byte[] bytes, SideFiles sideFiles)
    {
        file = new GlbFile(bytes, sideFiles);
        materials = new GltfMaterials(file);
        nodes = [.. file.Json.List("nodes").Select(_ => new TemplateNode())];
        parents = new int[nodes.Length];
        meshes = new Mesh[file.Json.List("meshes").Count()];
        var motionReader = new GltfMotions(file, PathOf);
        motions = [.. file.Json.List("animations").Select((_, i) => new Lazy<MotionClip>(() => motionReader.Read(i)))];
    }

    /// <summary>Reads a whole file; may take every core for a moment. A broken file gives one clear error.</summary>
    public static Template Read(string name, byte[] bytes, SideFiles? sideFiles = null)
    {
        try
        {
            return new TemplateReader(bytes, sideFiles ?? (static _ => null)).Read(name);
        }
        catch (AggregateException failures) when (failures.InnerException is { } first)
        {
            throw Broken(first);
        }
        catch (Exception failure) when (failure is not OutOfMemoryException)
        {
            throw Broken(failure);
        }
    }

    /// <summary>
    /// The names of all objects with a surface. The surfaces themselves aren't read, so that files are listed too that use
    /// what this program doesn't know. A broken file gives one clear error.
    /// </summary>
    public static string[] SurfacesIn(byte[] bytes)
    {
        try
        {
            JsonElement json = GlbFile.Description(bytes);
            JsonElement[] meshes = [.. json.List("meshes")];
            return
            [
                .. json.List("nodes")
                    .Where(node => node.TryGetProperty("mesh", out _) || (node.TryGetProperty("extras", out JsonElement own) && own.Text("source").Length > 0))
                    .Select(node => node.Text("name") is { Length: > 0 } name ? name : meshes[node.Number("mesh", 0)].Text("name"))
                    .Where(name => name.Length > 0).Distinct(),
            ];
        }
        catch (Exception failure) when (failure is not OutOfMemoryException)
        {
            throw Broken(failure);
        }
    }

    private static InvalidDataException Broken(Exception failure) =>
        failure as InvalidDataException ?? new InvalidDataException($"the file is damaged ({failure.Message})", failure);

    private Template Read(string name)
    {
        JsonElement[] descriptions = [.. file.Json.List("nodes")];
        Array.Fill(parents, -1);
        for (int i = 0; i < nodes.Length; i++)
        {
            ReadNode(descriptions[i], nodes[i]);
            foreach (JsonElement child in descriptions[i].List("children"))
            {
                Join(i, child.GetInt32());
            }
        }

        Parallel.For(0, meshes.Length, i =>
        {
            meshes[i] = new GltfMeshes(file).Read(i);
            meshes[i].PrepareForDrawing();
        });
        for (int i = 0; i < nodes.Length; i++)
        {
            ReadSurface(descriptions[i], nodes[i]);
            ReadOwn(descriptions[i], nodes[i]);
        }

        for (int i = 0; i < nodes.Length; i++)
        {
            FillComponents(descriptions[i], nodes[i]);
        }

        var template = new Template(name, Root(name));
        template.Check();
        PrepareRays(template.Root);
        return template;
    }

    private void Join(int parent, int child)
    {
        for (int above = parent; above >= 0; above = parents[above])
        {
            if (above == child || parents[child] >= 0)
            {
                throw new InvalidDataException($"'{nodes[child].Name}' hangs below itself or twice");
            }
        }

        parents[child] = parent;
        nodes[parent].Add(nodes[child]);
    }

    private static void ReadNode(JsonElement from, TemplateNode node)
    {
        node.Name = from.Text("name");
        if (from.Numbers("matrix") is { Length: 16 } m)
        {
            // Written column by column, which is this type's row by row.
            var matrix = new Matrix4x4(
                m[0], m[1], m[2], m[3], m[4], m[5], m[6], m[7], m[8], m[9], m[10], m[11], m[12], m[13], m[14], m[15]);
            Matrix4x4.Decompose(matrix, out Vector3 scale, out Quaternion turn, out Vector3 move);
            node.Place = Handedness.Turned(new PlaceValues(move, turn, scale));
            return;
        }

        node.Place = Handedness.Turned(new PlaceValues(
            from.Numbers("translation") is [var x, var y, var z] ? new Vector3(x, y, z) : Vector3.Zero,
            from.Numbers("rotation") is [var qx, var qy, var qz, var qw] ? new Quaternion(qx, qy, qz, qw) : Quaternion.Identity,
            from.Numbers("scale") is [var sx, var sy, var sz] ? new Vector3(sx, sy, sz) : Vector3.One));
    }

    private void ReadSurface(JsonElement from, TemplateNode node)
    {
        if (from.TryGetProperty("skin", out JsonElement skin))
        {
            node.Skin = ReadSkin(file.Item("skins", skin.GetInt32()));
        }

        if (!from.TryGetProperty("mesh", out JsonElement mesh))
        {
            return;
        }

        node.Mesh = meshes[mesh.GetInt32()];
        node.Materials =
        [
            .. file.Item("meshes", mesh.GetInt32()).GetProperty("primitives").EnumerateArray()
                .Select(piece => piece.TryGetProperty("material", out JsonElement material) ? materials.Read(material.GetInt32()) : null),
        ];
        if (node.Skin is not null && node.Mesh.BoneNumbers.Any(bone => (uint)bone >= (uint)node.Skin.Bones.Length))
        {
            throw new InvalidDataException($"'{node.Name}' asks for a bone that doesn't exist");
        }
    }

    private TemplateSkin ReadSkin(JsonElement from)
    {
        TemplateNode[] bones = [.. from.GetProperty("joints").EnumerateArray().Select(joint => nodes[joint.GetInt32()])];
        Matrix4x4[] toBones = from.TryGetProperty("inverseBindMatrices", out JsonElement accessor)
            ? new GltfNumbers(file).Read<Matrix4x4>(accessor.GetInt32())
            : [.. bones.Select(_ => Matrix4x4.Identity)];
        Handedness.TurnAll<Matrix4x4>(toBones, Handedness.Turned);
        return new TemplateSkin(bones, toBones);
    }

    private void ReadOwn(JsonElement from, TemplateNode node)
    {
        if (!from.TryGetProperty("extras", out JsonElement own) || own.ValueKind != JsonValueKind.Object)
        {
            return;
        }

        node.Tag = own.Text("tag");
        node.Layer = own.TryGetProperty("layer", out JsonElement layer) ? Math.Max(0, Layers.Number(layer.GetString()!)) : 0;
        node.Source = own.Text("source");
        node.Behind = own.TryGetProperty("behind", out JsonElement behind) ? behind.GetSingle() : 0;
        if (node.Skin is { } skin && own.List("weights").Select(list => list.GetInt32()).ToArray() is [var bones, var shares])
        {
            skin.Surface = new Mesh { BoneNumbers = GltfMeshes.BonesOf(file, bones), BoneWeights = new GltfNumbers(file).Read<Vector4>(shares) };
        }

        if (node.Skin is { } bending)
        {
            bending.Straightness = own.TryGetProperty("straight", out JsonElement straightness) ? straightness.GetSingle() : 0;
        }

        node.Materials = own.TryGetProperty("looks", out JsonElement looks)
            ? [.. looks.EnumerateArray().Select(look => materials.Read(look.GetInt32()))]
            : node.Materials;
        node.IsOn = !own.TryGetProperty("off", out JsonElement off) || !off.GetBoolean();
        node.Components.AddRange(own.List("components").Select(component => new TemplateComponent(component.Text("key"))));
    }

    /// <summary>Comes when all components are there, since they point at each other.</summary>
    private void FillComponents(JsonElement from, TemplateNode node)
    {
        var fields = new FieldReader(file, nodes, materials, meshes, motions);
        for (int i = 0; i < node.Components.Count; i++)
        {
            fields.Fill(node.Components[i], from.GetProperty("extras").GetProperty("components")[i]);
        }
    }

    /// <summary>A file with one root gives that object; one with several gets an object above them.</summary>
    private TemplateNode Root(string name)
    {
        TemplateNode[] roots = [.. nodes.Where((_, i) => parents[i] < 0)];
        if (roots is [var only])
        {
            return only;
        }

        var above = new TemplateNode { Name = name };
        above.Children.AddRange(roots);
        return above;
    }

    private string PathOf(int node)
    {
        bool hasOneRoot = parents.Count(parent => parent < 0) == 1;
        var names = new Stack<string>();
        for (int at = node; at >= 0 && !(hasOneRoot && parents[at] < 0); at = parents[at])
        {
            names.Push(nodes[at].Name);
        }

        return string.Join('/', names);
    }

    private static void PrepareRays(TemplateNode root)
    {
        var touched = root.All().Where(node => node.Components.Exists(component => component.Key == nameof(MeshCollider)))
            .Select(node => node.Mesh).OfType<Mesh>().Distinct().OrderByDescending(mesh => mesh.Triangles.Length);
        Parallel.ForEach(touched, static mesh => mesh.PrepareForRays());
    }
}
