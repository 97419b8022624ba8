namespace Kelto.Module;

/// <summary>An addition that waits until the current scene runs.</summary>
public sealed record SceneStartup(BaseKeltoScene Scene, AddScentType AddType);
