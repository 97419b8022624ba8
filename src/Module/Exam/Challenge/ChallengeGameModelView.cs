using System.Numerics;

namespace Kelto.Module;

/// <summary>The model on which questions are asked. It tells their page as soon as it stands.</summary>
public class ChallengeGameModelView(
    BaseKeltoScene scene, string noun, FunctionID functionId, Vector3 position, int x, int y, int width, int height)
    : AnatomyModelView(scene, noun, functionId, position, x, y, width, height)
{
    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.FirstUpdateAcuQuestion, null);
    }

    public void CancleSelect()
    {
        RecordPanelController.Record(() => new RecordItem { type = ActionType.cancleSelect });
        TouchController.instance.SetChangeRotateCenter(null);
    }
}
