/*
 * Picks the animation once, from the record's mode, starts it when the PPTModelAnimation message
 * comes, and tells the view's other functions when it is done.
 */
namespace Kelto.Module.Courseware;

/// <summary>Moves the model of a page as its record says; labels wait until that has ended.</summary>
public sealed class PPTModelAnimationFunction : BaseModelFunction
{
    private readonly AbstractModelAnimation _animation;

    public PPTModelAnimationFunction(BaseModelView view, FunctionID fid, EnumModelRotationMode rotationMode, bool active)
        : base(view, fid, active) => _animation = rotationMode == EnumModelRotationMode.Loop
            ? new LoopRotationAnimation(view)
            : new DefaultRotationAnimation(view);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.PPTModelAnimation)
        {
            // The default animation calls back at once, so this goes out within the same call; a
            // loop that turns sends it only after the user's touch.
            _animation.Execute(() => SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.PPTChangePageAnimDone, null));
        }

        _animation.OnReceiveMessage(cmd, para);
    }

    public override void Exit()
    {
        base.Exit();
        _animation.Exit();
    }
}
