namespace Kelto.Module;

/// <summary>The film beside a pose: its panel gets the view and what the content brings along for it.</summary>
public class MotionPoseFunction(BaseModelView view, FunctionID fid, bool active)
    : PanelHostFunction<PoseVideoPlayerPanel>(view, fid, active)
{
    public override void WaitForUIInstanceAndDataLoad()
    {
        if (FindTemplate() is { } template)
        {
            Panel?.Show([ModelView, template]);
        }
    }
}
