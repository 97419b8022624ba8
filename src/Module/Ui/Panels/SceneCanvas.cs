namespace Kelto.Module;

/// <summary>A panel that only shows what its template holds. Nothing here uses it.</summary>
public sealed class SceneCanvas : BasePanel;
