namespace Kelto.Module;

/// <summary>The answer of one remote call.</summary>
public sealed class SpRpcResult
{
    public SpObject? Data { get; set; }
}
