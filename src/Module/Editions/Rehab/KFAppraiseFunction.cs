namespace Kelto.Module;

/// <summary>Shows the report of a posture assessment.</summary>
[StandIn]
public sealed class KFAppraiseFunction(string url, BaseKeltoScene scene, FunctionID id, bool defaultEventActive)
    : PendingSceneFunction(scene, id, defaultEventActive)
{
    public string Url { get; } = url;
}
