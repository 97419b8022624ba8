namespace Kelto.Module;

/// <summary>The common name of the old row classes; it holds nothing. Nothing here uses it.</summary>
public sealed class DBClass;
