using System.Numerics;

namespace Kelto.Module;

/// <summary>Joints to tap: each opens a scene of its own. Nothing else happens to the model.</summary>
public sealed class GJYDModelView(
    BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation, int x = 0, int y = 0, int width = 0, int height = 0)
    : AnatomyModelView(scene, noun, id, screenLocation, x, y, width, height)
{
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.gjydSclect && para is string joint)
        {
            SceneManagement.Open(new GJYDSecondScene(joint), AddScentType.Overlay);
        }
    }
}
