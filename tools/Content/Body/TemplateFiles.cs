/*
 * Turns the body's surfaces into trees of template objects and stores them as .glb files, or as a
 * .glb inside a zip for downloads. On each way MakePart builds a mesh around its own centre,
 * AddLooks gives the node materials and a Model component, and Finish lists the children on the
 * root. That order matters, because AddSecondLooks and Finish both look for the Model that
 * AddLooks puts in. Materials come from one BodyLooks, so the templates that one instance writes
 * share them.
 */
using System.IO.Compression;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Writes the templates: one object a part, standing at its centre, with its surface, collider and looks.</summary>
public sealed class TemplateFiles(string folder, BodyBuild body)
{
    private readonly BodyLooks looks = new(folder, body.Parts);

    public void Write(BodyTemplate template, string target)
    {
        TemplateNode root = Make(template);
        if (!template.IsDownload)
        {
            Write(root, Path.Combine(target, "templates", template.Name + ".glb"));
            return;
        }

        string path = Path.Combine(target, "served/models", template.Name + ".ab");
        // The folder has to exist first, as File.Delete throws when a folder of its path is
        // missing. The old file has to go because ZipArchiveMode.Create makes a new file here and
        // fails on one that exists.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.Delete(path);
        using ZipArchive bundle = ZipFile.Open(path, ZipArchiveMode.Create);
        using Stream entry = bundle.CreateEntry(template.Name + ".glb", CompressionLevel.Fastest).Open();
        TemplateWriter.Write(root, entry);
    }

    /// <summary>The parts that stand in the place of their pieces while the body is cut.</summary>
    public void WriteWholes(string target)
    {
        foreach (var template in body.Parts.Wholes.GroupBy(whole => whole.Template))
        {
            var root = new TemplateNode { Name = template.Key };
            foreach (WholePart whole in template)
            {
                AddLooks(root.Add(MakePart(whole.Name, body.Surfaces[whole.Name])), looks.Of(whole.Name));
            }

            Finish(root);
            Write(root, Path.Combine(target, "templates", template.Key + ".glb"));
        }
    }

    /// <summary>A body of many parts that is not installed, for tests of speed.</summary>
    public void WriteMany(string path, int count)
    {
        var root = new TemplateNode { Name = Path.GetFileNameWithoutExtension(path) };
        PartLooks look = looks.Of("bone", "#E9DDC2", 0.4f);
        foreach (Surface part in ManyParts.Cut(body.Parts.Parts.Select(row => body.Surfaces[row["key"]]), count))
        {
            TemplateNode node = root.Add(MakePart(part.Key, part));
            node.Mesh!.Normals = []; // the reader finds them; the file stays small
            AddLooks(node, look);
        }

        Finish(root);
        Write(root, path);
    }

    public static void Write(TemplateNode root, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using FileStream file = File.Create(path);
        TemplateWriter.Write(root, file);
    }

    private TemplateNode Make(BodyTemplate template)
    {
        var root = new TemplateNode { Name = template.Name };
        string[] parts = [.. body.Parts.Parts.Select(row => row["key"]).Where(template.Has)];
        // Meshes are made on many threads, but the root grows on this one alone. AsOrdered keeps
        // the nodes in the order of the parts, which the pairing below needs.
        foreach (TemplateNode node in parts.AsParallel().AsOrdered().Select(part => MakePart(template.Prefix + part, body.Surfaces[part])))
        {
            root.Add(node);
        }

        // A node finds its part by position, since its name carries the prefix; this holds while
        // the root has no other children.
        foreach ((TemplateNode node, string part) in root.Children.Zip(parts))
        {
            AddLooks(node, looks.Of(part));
            if (body.Surfaces[part].Patch is { } patch)
            {
                AddSecondLooks(node, looks.Of("patch_" + patch.Colour[1..], patch.Colour, 0.9f));
            }
        }

        // Comes before the rig, so that the lists hold the parts alone: ToList copies them here,
        // and later children don't enter.
        Finish(root);
        if (template.IsRig)
        {
            // Leads from a node's name back to the part's key. The callback answers with that key
            // for a bone and null for other parts.
            Dictionary<string, string> plain = parts.ToDictionary(part => template.Prefix + part);
            new Rig(folder, template.RigName).AddTo(
                root, node => body.Parts.Systems[plain[node.Name]] == "bone" ? plain[node.Name] : null);
        }

        return root;
    }

    /// <summary>A part of two pieces has lists of materials instead of single ones.</summary>
    private static void AddSecondLooks(TemplateNode node, PartLooks second)
    {
        TemplateComponent model = node.Components.Find(component => component.Key == "Model")!;
        model.Fields["isMultiMat"] = true;
        Pair("normalMat", second.Normal);
        Pair("translucentMat", second.Translucent);
        Pair("highlightMat", second.Highlight);
        Pair("highlightTranslucentMat", second.Both);
        foreach ((string field, Material dye) in second.Dyes)
        {
            Pair(field, dye);
        }

        // One material for each piece, in the order of SubMeshStarts: the part's own first, then
        // the patch's.
        node.Materials = [.. node.Materials, second.Normal];

        // Adds a list beside the single field: "normalMat" stays, and "normalMats" holds its
        // material and the second one.
        void Pair(string field, Material other) => model.Fields[field + "s"] = new[] { (Material)model.Fields[field]!, other };
    }

    /// <summary>Lists the parts on the root.</summary>
    private static void Finish(TemplateNode root) => root.Components.Add(new TemplateComponent("TemplateData")
    {
        Fields =
        {
            ["name"] = root.Children.Select(node => node.Name).ToList(),
            ["models"] = root.Children.Select(node => node.Components.Find(component => component.Key == "Model")).ToList(),
        },
    });

    private static TemplateNode MakePart(string name, Surface surface)
    {
        Vector3 centre = surface.Centre();
        // Counts corners, not triangles: from this index on they belong to the patch. Without a
        // patch the second range is empty.
        int second = surface.Patch?.Start ?? surface.Triangles.Count;
        // The ranges are sorted apart, as one sort over both would mix the pieces and "second"
        // would no longer mark their border.
        int[] triangles =
        [
            .. TriangleOrder.Sort(surface.Triangles[..second], surface.Points.Count),
            .. TriangleOrder.Sort(surface.Triangles[second..], surface.Points.Count),
        ];
        int[] places = new int[surface.Points.Count];
        var used = new List<int>();
        Array.Fill(places, -1);
        // Numbers the points anew in the order of their first use, so points without a triangle
        // drop out. Corners 7, 2, 9, 9, 2, 4 become 0, 1, 2, 2, 1, 3, and "used" holds 7, 2, 9, 4,
        // by which the lists below are picked.
        for (int i = 0; i < triangles.Length; i++)
        {
            int point = triangles[i];
            if (places[point] < 0)
            {
                places[point] = used.Count;
                used.Add(point);
            }

            triangles[i] = places[point];
        }

        // Millimetres become metres, and the centre moves from the points into the place: with the
        // centre at x = 100, a point at x = 120 gets 0.02 in a node that stands at 0.1.
        return new TemplateNode
        {
            Name = name,
            Place = TemplateNode.Unmoved with { Position = centre / 1000 },
            Mesh = new Mesh
            {
                Name = name,
                Positions = [.. used.Select(point => (surface.Points[point] - centre) / 1000)],
                Normals = [.. used.Select(point => surface.Normals[point])],
                Uvs = surface.Uvs.Count > 0 ? [.. used.Select(point => surface.Uvs[point])] : [],
                Colours = surface.Colours.Count > 0 ? [.. used.Select(point => surface.Colours[point])] : [],
                Triangles = triangles,
                SubMeshStarts = surface.Patch is null ? [] : [0, second],
            },
        };
    }

    private static void AddLooks(TemplateNode node, PartLooks own)
    {
        var model = new TemplateComponent("Model")
        {
            Fields =
            {
                ["normalMat"] = own.Normal,
                ["translucentMat"] = own.Translucent,
                ["highlightMat"] = own.Highlight,
                ["highlightTranslucentMat"] = own.Both,
                ["normalShaderName"] = own.Normal.Shader.Name,
            },
        };
        foreach ((string field, Material dye) in own.Dyes)
        {
            model.Fields[field] = dye;
        }

        node.Materials = [own.Normal];
        node.Components.Add(new TemplateComponent("MeshCollider"));
        node.Components.Add(model);
    }
}
