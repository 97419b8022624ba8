namespace Kelto.Module;

/// <summary>The aids beside the exercises' questions on acupoints.</summary>
public sealed class ACUExamToolFunction(BaseModelView view, FunctionID fid, bool active) : PracticePanelHost<ACUExamToolPanel>(view, fid, active)
{
    /// <summary>Whatever happens in the scene brings a hidden panel back.</summary>
    protected override void Tell(SceneMessageCMD cmd, object? para)
    {
        base.Tell(cmd, para);
        UiDisplay(true);
    }
}
