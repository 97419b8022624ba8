namespace Kelto.Module;

/// <summary>Gives pages the colours of the theme.</summary>
public sealed class ChangeColorManager;
