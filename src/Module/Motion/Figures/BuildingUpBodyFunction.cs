/*
 * Offers the buttons that switch an exercise between its figures. UiInstance builds the panel,
 * hides the buttons of figures that the content lacks and marks the current one. A tap goes to
 * Switch, which remembers the button and sends the matching command to the model view;
 * BuildingUpBodyModelView then does the showing and hiding.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Switches an exercise between the man, the woman and the muscles, as far as its content has them.</summary>
public class BuildingUpBodyFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private const string Man = "nan";
    private const string Woman = "nv";
    private const string Muscles = "jirou";

    /// <summary>
    /// One row ties a button to the dye that proves its figure is there, the command that shows it
    /// and the line for the log.
    /// </summary>
    private static readonly (string Button, string DyeId, SceneMessageCMD Command, string Line)[] figures =
    [
        (Man, "7", SceneMessageCMD.SportKfSwitchToMan, "男"),
        (Woman, "8", SceneMessageCMD.SportKfSwitchToWoman, "女"),
        (Muscles, "9", SceneMessageCMD.SportKfSwitchToJirou, "肌肉"),
    ];

    private UIGcomponentAgent? CurrentGcomponent;

    /// <summary>The button of the figure that was chosen; empty at first.</summary>
    private string chosen = "";

    /// <summary>The dyes of the exercise: three of them stand for the figures.</summary>
    private List<string> DyeId =>
        [.. ((ModelView as AnimationModelView)?.GetDyeMenuDataList() ?? []).Select(menu => $"{menu.DyeId}")];

    public override void UiInstance(bool isHorizontal)
    {
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, "firstPage", isHorizontal ? "BuildingUpBody_H" : "BuildingUpBody_V", true, UIDisplayArea.Right, 30,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Right);
        foreach (var (button, dye, _, _) in figures)
        {
            // With dyes 7 and 9 the man and the muscles can be chosen and the woman's button is
            // hidden. A view that is no AnimationModelView has no dyes, which hides all three.
            CurrentGcomponent.TargetPanel.GetChild(button)!.IsVisible = DyeId.Contains(dye);
        }

        var choice = new ChoiceButtons(CurrentGcomponent, [.. figures.Select(figure => figure.Button)]);
        choice.OnTap(Switch);
        // A panel built anew takes up the last tap. Before any tap, the scene's type decides, in
        // step with the figure that BuildingUpBodyModelView shows first.
        choice.Choose(chosen.Length > 0 ? chosen : GetScene().SceneType switch
        {
            SceneTYPE.SPORT_ANIMATION => Woman,
            SceneTYPE.KF_ANIMATION => Man,
            _ => "",
        });
    }

    public override Action? PrepareNewForm() => static () => { };

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    private void Switch(string button)
    {
        // Kept in a field of the function, not in the panel, so it outlasts a panel that
        // UiInstance replaces.
        chosen = button;
        var (_, _, command, line) = Array.Find(figures, figure => figure.Button == button);
        Log.Info(line);
        SendMessageInModelView(FunctionID.ModelView_Anatomy, command, null);
    }
}
