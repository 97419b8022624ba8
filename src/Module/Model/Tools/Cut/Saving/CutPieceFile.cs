/*
 * Turns a cut part into a tree of template nodes: a wrapper placed like the part's father, the
 * piece beneath it, and the cut faces beneath the piece. Describe reads names, places, meshes and
 * materials from the scene objects, and LooksOf adds the materials that the Model holds. Nothing
 * is written here; the caller gets the finished tree.
 */
using System.Reflection;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A piece that a cut has left as a template file: its surface, its looks and its faces, whose pictures lie beside it.</summary>
internal static class CutPieceFile
{
    /// <summary>
    /// Found once by reflection: a writable Material property added to Model is taken along without
    /// a change here.
    /// </summary>
    private static readonly PropertyInfo[] looks =
        [.. typeof(Model).GetProperties().Where(property => property.CanWrite && property.PropertyType == typeof(Material))];

    public static TemplateNode Describe(CutModel cut)
    {
        var wrapper = new TemplateNode { Name = cut.father.Name, Place = cut.father.Place.LocalValues };
        TemplateNode piece = wrapper.Add(Describe(cut.target));
        piece.Components.Add(new TemplateComponent(nameof(MeshCollider)));
        piece.Components.Add(LooksOf(cut.CurrentModel!));
        foreach (SceneObject face in cut.cutfaceList.Where(face => face.Get<CullFaceVectorMono>() is not null))
        {
            CullFaceVectorMono tissue = face.Get<CullFaceVectorMono>()!;
            TemplateNode node = piece.Add(Describe(face));
            // A copy, because the next step takes its picture away and the face in the scene must
            // keep its own. Node and component share this copy.
            Material? plain = tissue.tissue?.Copy();
            plain?.MainTexture = null;
            node.Materials = [plain];
            node.Components.Add(new TemplateComponent(nameof(CullFaceVectorMono))
            {
                Fields = { ["cut"] = tissue.cut, ["tissue"] = plain },
            });
        }

        return wrapper;
    }

    private static TemplateNode Describe(SceneObject thing) => new()
    {
        Name = thing.Name,
        Place = thing.Place.LocalValues,
        Mesh = thing.Get<MeshHolder>()?.Mesh,
        Materials = thing.Get<MeshRenderer>()?.Materials ?? [],
    };

    private static TemplateComponent LooksOf(Model part)
    {
        var component = new TemplateComponent(nameof(Model)) { Fields = { ["normalShaderName"] = part.normalShaderName } };
        foreach (PropertyInfo look in looks)
        {
            // Looks that are null get no field.
            if (look.GetValue(part) is Material material)
            {
                component.Fields[look.Name] = material;
            }
        }

        return component;
    }
}
