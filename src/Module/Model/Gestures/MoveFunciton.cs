using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The pan of the motion-pose scene: beside the model it hardly hurries, and it always tells the console.</summary>
public sealed class MoveFunciton(BaseModelView mv, FunctionID fid, bool defaultEventActive)
    : PanFunction(mv, fid, defaultEventActive)
{
    protected override float SpeedBesideModel => MoveSpeed;

    protected override void WriteLog(string text) => Log.Info(text);
}
