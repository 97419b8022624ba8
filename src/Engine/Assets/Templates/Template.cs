namespace Kelto.Engine;

/// <summary>A read template. Its instances share meshes and materials.</summary>
public sealed class Template(string name, TemplateNode root) : ITemplate
{
    public TemplateNode Root { get; } = root;

    /// <summary>Stay in memory as long as this template, which shares their surfaces.</summary>
    internal Template[] Sources { get; set; } = [];

    /// <summary>Makes the objects, then fills all components, then adds them, so that none meets a half-made template.</summary>
    public SceneObject Make(SceneObject? parent)
    {
        var made = new MadeThings();
        SceneObject instance = MakeObject(Root, name + "(Clone)", parent, made);
        TemplateNode[] nodes = [.. Root.All()];
        foreach (TemplateNode node in nodes)
        {
            MakeSurface(node, made);
            foreach (TemplateComponent component in node.Components)
            {
                var twin = (Component)component.Kind.Make();
                twin.IsOn = component.IsOn;
                made.Add(node, component, twin);
            }
        }

        foreach (TemplateComponent component in nodes.SelectMany(node => node.Components))
        {
            component.Kind.Fill(made[component], component, made);
        }

        made.Attach();
        return instance;
    }

    public void Dispose()
    {
        // Meshes and materials go with their last user.
    }

    /// <summary>Fails on the reading thread when the file asks for what doesn't exist.</summary>
    internal void Check()
    {
        foreach (TemplateComponent component in Root.All().SelectMany(node => node.Components))
        {
            foreach (string field in component.Fields.Keys)
            {
                component.Kind.Property(field);
            }
        }
    }

    private static SceneObject MakeObject(TemplateNode node, string name, SceneObject? parent, MadeThings made)
    {
        var thing = new SceneObject(name, parent) { Tag = node.Tag, Layer = node.Layer };
        if (!node.IsOn)
        {
            thing.StartSwitchedOff();
        }

        thing.Place.LocalValues = node.Place;
        made.Add(node, thing);
        foreach (TemplateNode child in node.Children)
        {
            MakeObject(child, child.Name, thing, made);
        }

        return thing;
    }

    private static void MakeSurface(TemplateNode node, MadeThings made)
    {
        if (node.Mesh is not null)
        {
            made.Add(node, new MeshHolder { Mesh = node.Mesh });
            made.Add(node, new MeshRenderer { Materials = [.. node.Materials], IsOn = node.Skin is null, Behind = node.Behind });
            if (node.Skin is { } skin)
            {
                made.Add(node, new SkinnedRenderer
                {
                    Materials = [.. node.Materials],
                    Surface = skin.Surface ?? node.Mesh,
                    Bones = [.. skin.Bones.Select(bone => made[bone])],
                    ToBones = skin.ToBones,
                    Straightness = skin.Straightness,
                    Behind = node.Behind,
                });
            }
        }
    }
}
