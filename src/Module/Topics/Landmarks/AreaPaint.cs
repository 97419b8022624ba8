using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Marks areas of parts: a further material lies over each and colours it where the area's picture is bright. It owns these
/// pictures and materials, and takes them off again without touching anything else.
/// </summary>
public sealed class AreaPaint
{
    private const string Folder = "BZJG/";

    public List<Texture> Textures { get; } = [];

    public List<Material> Materials { get; } = [];

    /// <summary>All objects that wear something else than at first.</summary>
    public List<SceneObject> Models { get; } = [];

    /// <summary>The picture of an area; none when its name, which the content brings, is no plain one or nothing lies there.</summary>
    public static Texture? ReadMask(string name)
    {
        if (!PlainName.Is(name))
        {
            return null;
        }

        Texture? mask = Kelto_DirFiles.GetTextForPackageAssets($"{Folder}{name}.png");
        mask?.Name = name;
        return mask;
    }

    /// <summary>What lies over the parts of an area; none without its picture, which would colour them whole.</summary>
    public Material? MakeOverlay(Material? template, string maskName, Colour? colour = null)
    {
        if (template is null || ReadMask(maskName) is not { } mask)
        {
            return null;
        }

        Material overlay = template.Copy();
        overlay.Name = maskName;
        overlay.MainTexture = mask;
        if (colour is { } own)
        {
            overlay.Colour = own;
        }

        Textures.Add(mask);
        Materials.Add(overlay);
        return overlay;
    }

    /// <summary>Lays the overlay over all that the part draws, above its present material or another one.</summary>
    public void Cover(Model? part, Material overlay, Material? ground = null)
    {
        foreach (MeshRenderer renderer in part?.Object.AllBelow<MeshRenderer>() ?? [])
        {
            renderer.Materials = [ground ?? renderer.Material, overlay];
        }

        Remember(part);
    }

    /// <summary>Marks a structure: paints the parts on which its rows lie, or lights up what was tapped.</summary>
    /// <param name="rows">All rows of the structure.</param>
    /// <param name="pick">The mesh that was tapped.</param>
    /// <param name="prefix">Begins the names of parts that lie over others.</param>
    /// <param name="find">Finds a part by its name.</param>
    /// <param name="colour">Another colour than the usual one.</param>
    public void Mark(IEnumerable<KevrBzjg> rows, string pick, string? prefix, Func<string, Model?> find, Colour? colour = null)
    {
        foreach (KevrBzjg row in rows)
        {
            if (row.kong_color.Length > 0)
            {
                Light(find(pick));
            }
            else if (MakeOverlay(BzjgFunctionTypeCtrl.Instance?.templateHighMat, row.split_name, colour) is { } overlay)
            {
                Cover(find(row.sm_name), overlay);
                Cover(find($"{prefix}_{row.sm_name}"), overlay);
            }
        }
    }

    /// <summary>Lights up the part itself.</summary>
    public void Light(Model? part)
    {
        part?.BecomeHight();
        Remember(part);
    }

    /// <summary>Gives a part another material for good.</summary>
    public void Dress(Model part, Material? look)
    {
        foreach (MeshRenderer renderer in look is null ? [] : part.Object.AllBelow<MeshRenderer>())
        {
            renderer.Materials = [look];
        }

        Models.Add(part.Object);
    }

    /// <summary>Leaves every object its first material; pick meshes, or all parts, also lose their highlight.</summary>
    public void Clear(bool needReset)
    {
        Textures.ForEach(static texture => texture.Dispose());
        Textures.Clear();
        if (Models.Count == 0)
        {
            return;
        }

        foreach (SceneObject thing in Models.Where(static thing => thing.Alive() is not null))
        {
            Material? first = thing.Get<MeshRenderer>()?.Material;
            foreach (MeshRenderer renderer in first is null ? [] : thing.AllBelow<MeshRenderer>())
            {
                renderer.Materials = [first];
            }

            if (thing.Get<Model>() is { } part && (needReset || thing.Tag == "ALL_BONE_Form"))
            {
                part.BecomeNormal();
            }
        }

        Materials.Clear();
        Models.Clear();
    }

    private void Remember(Model? part)
    {
        if (part is not null)
        {
            Models.Add(part.Object);
        }
    }
}
