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

        string path = Path.Combine(target, "downloads", template.Name + ".ab");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.Delete(path);
        using ZipArchive bundle = ZipFile.Open(path, ZipArchiveMode.Create);
        using Stream entry = bundle.CreateEntry(template.Name + ".glb", CompressionLevel.Fastest).Open();
        TemplateWriter.Write(root, entry);
    }

    private static void Write(TemplateNode root, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using FileStream file = File.Create(path);
        TemplateWriter.Write(root, file);
    }

    private TemplateNode Make(BodyTemplate template)
    {
        var root = new TemplateNode { Name = template.Name };
        string[] parts = [.. body.Parts.Parts.Select(row => row["key"]).Where(template.Has)];
        foreach (TemplateNode node in parts.AsParallel().AsOrdered().Select(part => MakePart(template.Prefix + part, body.Surfaces[part])))
        {
            root.Add(node);
        }

        var models = new List<TemplateComponent>();
        foreach ((TemplateNode node, string part) in root.Children.Zip(parts))
        {
            models.Add(AddLooks(node, part));
        }

        root.Components.Add(new TemplateComponent("TemplateData")
        {
            Fields = { ["name"] = root.Children.Select(node => node.Name).ToList(), ["models"] = models },
        });
        return root;
    }

    private static TemplateNode MakePart(string name, Surface surface)
    {
        Vector3 centre = surface.Centre();
        int[] triangles = TriangleOrder.Sort(surface.Triangles, surface.Points.Count);
        int[] places = new int[surface.Points.Count];
        var used = new List<int>();
        Array.Fill(places, -1);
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
            },
        };
    }

    private TemplateComponent AddLooks(TemplateNode node, string part)
    {
        PartLooks own = looks.Of(part);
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
        return model;
    }
}
