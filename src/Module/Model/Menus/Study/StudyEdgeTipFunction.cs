/*
 * Shows a small tab at the left edge of a wide window or at the bottom of a narrow one, and opens
 * the study scene over the current one when it is clicked.
 */
namespace Kelto.Module;

/// <summary>The tab at the edge of a model that opens the study mode.</summary>
public class StudyEdgeTipFunction(BaseModelView mv, FunctionID fid, bool defaultActive)
    : BaseModelFunction(mv, fid, defaultActive)
{
    private UIGcomponentAgent? CurrentGcomponent;

    public override void UiInstance(bool isHorizontal) => CurrentGcomponent = UiManager.CreateGcomponentAgent(
        this, "LeftDetailMenu", isHorizontal ? "LittleEdgeTipH" : "LittleEdgeTipV", true,
        isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Bottom, 20, AnchorPoint.Null);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        CurrentGcomponent!.AddEvent("studyBtn", PanelEventType.Onclick, ShowStudyMode);
    }

    /// <summary>
    /// The tab holds no state, so there is nothing to carry into the new form.
    /// </summary>
    public override Action? PrepareNewForm() => static () => { };

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public void ShowStudyMode() => SceneManagement.Open(StudyModelScene.Open("STUDY_001"), AddScentType.Overlay);
}
