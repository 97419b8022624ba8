namespace Kelto.Module;

/// <summary>A panel that only shows what its template holds.</summary>
public sealed class SceneCanvas : BasePanel;
