namespace Kelto.Module;

/// <summary>Gives the player of a motion its place in the scene, and what the view tells.</summary>
public class AnimPanelFunction(BaseModelView view, FunctionID fid, bool active) : AnimPanelFunction<AnimPanel>(view, fid, active);

/// <summary>The same in large print.</summary>
public sealed class AnimPanelFunctionGH(BaseModelView view, FunctionID fid, bool active) : AnimPanelFunction<GHAnimPanel>(view, fid, active);

/// <summary>The panel with larger parts.</summary>
public sealed class GHAnimPanel : AnimPanel;

public abstract class AnimPanelFunction<TPanel>(BaseModelView view, FunctionID fid, bool active) : PanelHostFunction<TPanel>(view, fid, active)
    where TPanel : AnimPanel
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

    /// <summary>The motion plays on meanwhile.</summary>
    public override Action? PrepareNewForm()
    {
        TPanel? before = Panel;
        return ModelView is not AnimationModelView motion ? null : () => Panel?.Follow(motion, isForbiddenAniSlider, before);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        Panel?.ReceiveMessage(cmd, para);
    }
}
