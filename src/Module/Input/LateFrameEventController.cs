using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The input layer's second pass, late in the frame.</summary>
public sealed class LateFrameEventController : BaseController
{
    public static LateFrameEventController Instance => World.Current.Single<LateFrameEventController>();

    public EventExeQueue<Vector3, object?> oneClickEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> CancelOneClickEventQueue { get; } = new();

    public override string GetSceneType() => throw new NotSupportedException();
}
