namespace Kelto.Module;

/// <summary>A repository on a server; it does nothing but greet.</summary>
public sealed class RemoteRepository<T>
{
    public void Test() => kelto_log.kelto_write_log("Hello...");
}
