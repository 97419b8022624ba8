using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The input layer's second pass, late in the frame.</summary>
public sealed class LateFrameEventController : BaseController
{
    public static LateFrameEventController Instance => World.Current.Single<LateFrameEventController>();

    public override string GetSceneType() => throw new NotSupportedException();
}
