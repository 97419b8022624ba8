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

    /// <summary>What a field points to: an object, its placement, or a component of the wanted type.</summary>
    public object? Find(object source, Type type)
    {
        if (source is TemplateComponent component)
        {
            return components.GetValueOrDefault(component);
        }

        SceneObject? owner = objects.GetValueOrDefault((TemplateNode)source);
        return type == typeof(SceneObject) ? owner
            : type == typeof(Place) ? owner?.Place
            : inOrder.Find(made => made.Node == source && type.IsInstanceOfType(made.Component)).Component;
    }

    public void Attach()
    {
        foreach ((TemplateNode node, Component component) in inOrder)
        {
            objects[node].Add(component);
        }
    }
}
