namespace Kelto.Module;

/// <summary>The common name of the old row classes; it holds nothing.</summary>
public sealed class DBClass;
