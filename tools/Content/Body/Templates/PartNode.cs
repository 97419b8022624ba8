/*
 * Turns a surface measured in millimetres into a template node whose mesh is a thousandth of that
 * size, with a collider and a model component holding the materials of each state. Make comes
 * first and builds the node for one look, with MakeMesh laying out the geometry. AddSecondLooks
 * may then extend the same node: it pairs the stored materials with second ones and adds a
 * material to go with the patch's sub-mesh.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Makes the object of a part: it stands at the part's centre and has a surface, a collider and looks.</summary>
public static class PartNode
{
    /// <param name="name">Of the part.</param>
    /// <param name="surface">Millimetres.</param>
    /// <param name="looks">For all states.</param>
    /// <param name="origin">Where the object stands, if not at the centre.</param>
    public static TemplateNode Make(string name, Surface surface, PartLooks looks, Vector3? origin = null)
    {
        // The mesh is stored relative to this point and the node stands at it, so both must use
        // the same value: with the centre at 1000, a point at 1250 becomes 0.25 in the mesh, and
        // the node's 1 brings it back to 1.25.
        Vector3 centre = origin ?? surface.Centre();
        var node = new TemplateNode
        {
            Name = name,
            Place = TemplateNode.Unmoved with { Position = centre / 1000 },
            Mesh = MakeMesh(name, surface, centre),
            Materials = [looks.Normal],
        };
        var model = new TemplateComponent("Model")
        {
            Fields =
            {
                ["normalMat"] = looks.Normal,
                ["translucentMat"] = looks.Translucent,
                ["highlightMat"] = looks.Highlight,
                ["highlightTranslucentMat"] = looks.Both,
                ["normalShaderName"] = looks.Normal.Shader.Name,
            },
        };
        foreach ((string field, Material dye) in looks.Dyes)
        {
            model.Fields[field] = dye;
        }

        node.Components.Add(new TemplateComponent("MeshCollider"));
        node.Components.Add(model);
        return node;
    }

    /// <summary>A part of two pieces has lists of materials instead of single ones.</summary>
    public static void AddSecondLooks(TemplateNode node, PartLooks second)
    {
        // Make must have run on this node, because the pairs below read the fields it stored.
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

        node.Materials = [.. node.Materials, second.Normal];

        // Keeps the single field and adds the pair under its name with an s, first look in front:
        // normalMat yields normalMats. A dye of the second look therefore needs one of the same
        // field in the first.
        void Pair(string field, Material other) => model.Fields[field + "s"] = new[] { (Material)model.Fields[field]!, other };
    }

    private static Mesh MakeMesh(string name, Surface surface, Vector3 centre)
    {
        // Without a patch this is the full count, so the second slice is empty. The slices are
        // sorted separately to keep the patch's triangles behind this index, which SubMeshStarts
        // relies on.
        int second = surface.Patch?.Start ?? surface.Triangles.Count;
        int[] triangles =
        [
            .. TriangleOrder.Sort(surface.Triangles[..second], surface.Points.Count),
            .. TriangleOrder.Sort(surface.Triangles[second..], surface.Points.Count),
        ];
        // Points are renumbered in the order of their first use, and unused ones drop out: 7, 3,
        // 9, 3, 7, 4 becomes 0, 1, 2, 1, 0, 3, and used holds 7, 3, 9, 4.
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

        return new Mesh
        {
            Name = name,
            Positions = [.. used.Select(point => (surface.Points[point] - centre) / 1000)],
            Normals = [.. used.Select(point => surface.Normals[point])],
            Uvs = surface.Uvs.Count > 0 ? [.. used.Select(point => surface.Uvs[point])] : [],
            Colours = surface.Colours.Count > 0 ? [.. used.Select(point => surface.Colours[point])] : [],
            Triangles = triangles,
            SubMeshStarts = surface.Patch is null ? [] : [0, second],
        };
    }
}
