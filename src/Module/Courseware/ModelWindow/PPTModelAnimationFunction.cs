namespace Kelto.Module.Courseware;

public enum EnumModelRotationMode
{
    /// <summary>Stands still.</summary>
    Default,

    /// <summary>Turns until the user touches it.</summary>
    Loop,
}

/// <summary>Moves the model of a page as its record says; labels wait until that has ended.</summary>
internal sealed class PPTModelAnimationFunction(BaseModelView view, EnumModelRotationMode mode)
    : BaseModelFunction(view, FunctionID.PPTModelAnimation, true)
{
    private readonly LoopRotationAnimation? turning = mode == EnumModelRotationMode.Loop ? new LoopRotationAnimation(view) : null;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.PPTModelAnimation when turning is not null:
                turning.Execute(TellDone);
                break;
            case SceneMessageCMD.PPTModelAnimation:
                TellDone();
                break;
            case SceneMessageCMD.OneOperaStart or SceneMessageCMD.OneOperaEventEnd:
                turning?.Stop();
                break;
        }
    }

    private void TellDone() =>
        SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.PPTChangePageAnimDone, null);
}
