/*
 * Puts a title over the model view when the layout is horizontal and asks the figure's view to
 * open. UiInstance makes the title or leaves it null, and UiInstanceAfter fills it.
 */
namespace Kelto.Module;

/// <summary>Brings the orientation figure to the scenes of joint motions, and in a wide window their title.</summary>
public class GJYDFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    /// <summary>
    /// Null in an upright layout, so showing and filling it are skipped there.
    /// </summary>
    private UIPanelProxy? title;

    public override void UiInstance(bool isHorizontal) => title = isHorizontal
        ? UiManager.CreateUComponentAgent<TitlePanel>(this, null, EventActive, UIDisplayArea.Null)
        : null;

    public override bool HasOneForm => true;

    public override void UiDisplay(bool visible) => title?.Display(visible);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        if (title?.GetPanel() is TitlePanel line)
        {
            line.PlaceOver(ModelView);
            line.SetTitleTxt(ModelView.GetNounName() ?? "");
        }

        // Other kinds of view send no request for the figure.
        if (ModelView is AnatomyModelView)
        {
            SendMessageInModelView(FunctionID.ModelView_XiaoRenView, SceneMessageCMD.OpenXiaoRen, null);
        }
    }
}
