namespace Kelto.Engine;

/// <summary>The renderers, cameras and lights of a world that are switched on, in the order in which they came.</summary>
internal sealed class ShownThings
{
    private readonly List<MeshRenderer> renderers = [];

    public IReadOnlyList<MeshRenderer> Renderers => renderers;

    public List<Camera> Cameras { get; } = [];

    public List<Light> Lights { get; } = [];

    /// <summary>One bit for each layer where a renderer has come or gone since the picture was last drawn.</summary>
    public int LayersChanged { get; set; }

    public void Add(MeshRenderer renderer)
    {
        renderer.ShownAt = renderers.Count;
        renderers.Add(renderer);
        LayersChanged |= 1 << renderer.Object.Layer;
    }

    public void Remove(MeshRenderer renderer)
    {
        MeshRenderer last = renderers[^1];
        renderers[renderer.ShownAt] = last;
        last.ShownAt = renderer.ShownAt;
        renderers.RemoveAt(renderers.Count - 1);
        LayersChanged |= 1 << renderer.Object.Layer;
    }
}
