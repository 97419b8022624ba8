namespace Kelto.Module;

/// <summary>Brings the orientation figure to the scenes of joint motions.</summary>
public class GJYDFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        if (ModelView is AnatomyModelView)
        {
            SendMessageInModelView(FunctionID.ModelView_XiaoRenView, SceneMessageCMD.OpenXiaoRen, null);
        }
    }
}
