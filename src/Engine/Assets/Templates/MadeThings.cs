namespace Kelto.Engine;

/// <summary>What has been made so far for the nodes and components of a template.</summary>
internal sealed class MadeThings
{
    private readonly Dictionary<TemplateNode, SceneObject> objects = [];
    private readonly Dictionary<TemplateComponent, Component> components = [];
    private readonly List<(TemplateNode Node, Component Component)> inOrder = [];

    public SceneObject this[TemplateNode node] => objects[node];

    public Component this[TemplateComponent component] => components[component];

    public void Add(TemplateNode node, SceneObject thing) => objects.Add(node, thing);

    public void Add(TemplateNode node, Component component) => inOrder.Add((node, component));

    public void Add(TemplateNode node, TemplateComponent source, Component component)
    {
        components.Add(source, component);
        Add(node, component);
    }

    public Component? Find(TemplateComponent component) => components.GetValueOrDefault(component);

    /// <summary>What a field gets that points to an object: the object, its placement, or its component of that type.</summary>
    public object? Find(TemplateNode node, Type type)
    {
        SceneObject? owner = objects.GetValueOrDefault(node);
        return type == typeof(SceneObject) ? owner
            : type == typeof(Place) ? owner?.Place
            : inOrder.Find(made => made.Node == node && type.IsInstanceOfType(made.Component)).Component;
    }

    public void Attach()
    {
        foreach ((TemplateNode node, Component component) in inOrder)
        {
            objects[node].Add(component);
        }
    }
}
