namespace Kelto.Module;

/// <summary>The brush as a service; it has nothing to listen to.</summary>
public sealed class BrashService : BaseService
{
    public override void AddListener()
    {
    }

    public override void RemoveListener()
    {
    }
}
