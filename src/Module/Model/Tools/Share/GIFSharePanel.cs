namespace Kelto.Module;

/// <summary>Covers the view while a short film of it is made.</summary>
public sealed class GIFSharePanel : BasePanel;
