/*
 * Lets a node show the surface of a part in another template, named by its Source. SourcesOf tells
 * which templates must be read first; Fill then takes them and completes the nodes in place with
 * mesh, materials and missing fields. What a node brings itself wins, except for the mesh, which
 * is always the source's.
 */
namespace Kelto.Engine;

/// <summary>Parts that a template takes from others: a copy of the body costs neither disk nor memory.</summary>
internal static class SharedParts
{
    /// <summary>The templates that this one takes parts from.</summary>
    public static string[] SourcesOf(Template template) => [.. Taken(template).Select(node => Split(node.Source).Template).Distinct()];

    /// <summary>Gives each taken part its surface, and whatever looks and fields it doesn't bring itself.</summary>
    public static void Fill(Template template, Template[] sources)
    {
        // Only direct children of a source's root can be taken, by the key "root name/part name".
        // Two parts with the same key make ToDictionary throw.
        var known = sources.SelectMany(source => source.Root.Children.Select(part => ($"{source.Root.Name}/{part.Name}", part)))
            .ToDictionary(pair => pair.Item1, pair => pair.part);
        foreach (TemplateNode node in Taken(template))
        {
            if (!known.TryGetValue(node.Source, out TemplateNode? source) || source.Mesh is not { } mesh)
            {
                throw new InvalidDataException($"there is no part '{node.Source}' for '{node.Name}'");
            }

            node.Mesh = mesh;
            node.Materials = node.Materials.Length > 0 ? node.Materials : source.Materials;
            if (node.Skin is { } skin)
            {
                // The weights may come in a mesh of their own, and must match the shared mesh
                // corner for corner and name only bones that the skin has. They are read before
                // Surface is replaced below.
                Mesh weights = skin.Surface ?? mesh;
                if (weights.BoneWeights.Length != mesh.Positions.Length || weights.BoneNumbers.Max() >= skin.Bones.Length)
                {
                    throw new InvalidDataException($"the surface of '{node.Source}' doesn't fit the bones of '{node.Name}'");
                }

                skin.Surface = mesh.WithBones(weights.BoneNumbers, weights.BoneWeights);
            }

            foreach (TemplateComponent component in node.Components)
            {
                // Components are matched by key, and the first match counts; without one there is
                // nothing to add.
                foreach ((string field, object? value) in source.Components.Find(other => other.Key == component.Key)?.Fields ?? [])
                {
                    // TryAdd leaves a field alone that the node already has, even one set to null.
                    component.Fields.TryAdd(field, value);
                }
            }
        }
    }

    private static IEnumerable<TemplateNode> Taken(Template template) => template.Root.All().Where(node => node.Source.Length > 0);

    /// <summary>
    /// Needs exactly one slash: "a/b" passes, while "a" and "a/b/c" throw.
    /// </summary>
    private static (string Template, string Part) Split(string source) =>
        source.Split('/') is [var template, var part] ? (template, part) : throw new InvalidDataException($"'{source}' names no part of a template");
}
