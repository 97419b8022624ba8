namespace Kelto.Module;

/// <summary>A switch of its own.</summary>
public sealed class GToggle : GButtonToggleWrapper;
