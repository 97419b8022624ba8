/*
 * Puts three plane buttons in the right display area and turns each tap into a message for the
 * anatomy view, which does the actual switch. UiInstance builds the component for the given
 * orientation and marks the button of the view's saved plane. The table of planes links button,
 * command and plane text, and serves both the tap and the first choice.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The three planes in which a tooth is cut.</summary>
public class OralPouMianFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private static readonly (string Button, SceneMessageCMD Command, string Line)[] planes =
    [
        ("GZM", SceneMessageCMD.OralPouMianSwitchToGuanZhuang, "冠状面"),
        ("SZM", SceneMessageCMD.OralPouMianSwitchToShiZhuang, "矢状面"),
        ("HDM", SceneMessageCMD.OralPouMianSwitchToHengDuan, "横断面"),
    ];

    private UIGcomponentAgent? CurrentGcomponent;

    public override void UiInstance(bool isHorizontal)
    {
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, "OralPouMian", isHorizontal ? "OralPouMian_H" : "OralPouMian_V", true, UIDisplayArea.Right, 30,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Right);
        var choice = new ChoiceButtons(CurrentGcomponent, [.. planes.Select(plane => plane.Button)]);
        choice.OnTap(Switch);
        string shown = (ModelView as OralPouMianModelView)?.PPTPomianType ?? "";
        // Find gives a default tuple when no plane matches, so Button is null and GZM is chosen;
        // for 矢状面 the choice is SZM.
        choice.Choose(Array.Find(planes, plane => plane.Line == shown).Button ?? planes[0].Button);
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    private void Switch(string button)
    {
        var (_, command, line) = Array.Find(planes, plane => plane.Button == button);
        Log.Info(line);
        SendMessageInModelView(FunctionID.ModelView_Anatomy, command, null);
    }
}
