namespace Kelto.Module;

/// <summary>Gives the player of a motion its place in the scene, and what the view tells.</summary>
public class AnimPanelFunction(BaseModelView view, FunctionID fid, bool active) : PanelHostFunction<AnimPanel>(view, fid, active)
{
    /// <summary>Exactly "N" hides the bar.</summary>
    private readonly bool isForbiddenAniSlider = (view as AnimationModelView)?.GetAnimInfoDefinition()?.IsLoop == "N";

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        if (ModelView is AnimationModelView motion)
        {
            Panel?.Follow(motion, isForbiddenAniSlider);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        Panel?.ReceiveMessage(cmd, para);
    }
}
