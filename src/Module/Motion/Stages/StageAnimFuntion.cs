/*
 * Shows one slider for a whole staged movement and turns its buttons into calls on
 * PhasesAnimationModelView. UiInstance builds the panel and ties its events;
 * WaitForUIInstanceAndDataLoad then adds a StageTrack for each stage. From there the flow is a
 * circle: a press or drag goes to the view, the view sends AnimationProgress, and ReceiveMessage
 * moves the slider, fills the pieces and writes the stage's name. The last progress and the chosen
 * stage are kept in fields, so that PrepareNewForm can bring a newly built panel to the same
 * state.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The player of a movement in stages: one slider for all of it, with a piece of track for each stage.</summary>
public class StageAnimFuntion(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    /// <summary>
    /// Taken from the width of each piece but the last, in the units of the slider's width.
    /// </summary>
    private const float Gap = 8;

    /// <summary>
    /// Null when the view is of another kind; there are then no pieces, and play, drag and loop
    /// have no effect.
    /// </summary>
    private readonly PhasesAnimationModelView? phasesAnimationModelView = view as PhasesAnimationModelView;
    private readonly List<StageTrack> tracks = [];
    private UIGcomponentAgent Slidebar = null!;
    private UiSlider gSlider = null!;
    private UiButton gButton = null!;

    /// <summary>What was told last: the place on the slider and the stage there.</summary>
    private (string Share, string Stage) moment = ("", "");

    /// <summary>The stage that plays alone.</summary>
    private string? chosen;

    protected virtual string PackageName => "AnimSlider";

    /// <summary>
    /// Read through Slidebar at each use, so it follows when UiInstance puts another panel there.
    /// </summary>
    private UiComponent gComponent => Slidebar.TargetPanel;

    public override void UiInstance(bool isHorizontal)
    {
        Slidebar = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "AnimSlider_H" : "AnimSlider_V", true, UIDisplayArea.Null, 20, AnchorPoint.Null);
        gSlider = (UiSlider)gComponent.GetChild("n23")!;
        gButton = (UiButton)gComponent.GetChild("n15")!;
        // Selected means playing, as PlayBtn and the AnimationState message also take it.
        gButton.IsSelected = true;
        gSlider.OnChanged.Set(DragMoveBtn);
        gButton.OnChanged.Set(PlayBtn);
        gComponent.Show("n34", false);
        gComponent.On("n16", LoopBtn);
        gComponent.On("n21", ResetBtn);
        gComponent.On("n33", BackBtn, mayLack: true);
        ((UiButton)gComponent.GetChild("n16")!).IsSelected = IsLooping;
        // Only the upright form is fitted to the bottom of the screen.
        if (!isHorizontal)
        {
            Slidebar.SetBottomAdapter();
        }
    }

    /// <summary>
    /// The pieces wait until here because they need both the slider, to be placed on it, and the
    /// stages' times, to be sized.
    /// </summary>
    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        InitIcon(phasesAnimationModelView?.GetPhaseTimeRatios() ?? []);
    }

    /// <summary>The movement plays on meanwhile.</summary>
    public override Action? PrepareNewForm()
    {
        // Captured now, while the old panel still stands. Inside the returned action gComponent is
        // looked up again and gives the panel of that moment, so state can be carried from one to
        // the other.
        UiComponent before = gComponent;
        int fold = gComponent.GetController("SliderAnim")!.SelectedIndex;
        return () =>
        {
            // The order counts: the pieces must exist before one can be chosen, and Choose decides
            // which of them may fill before RefreshProgress computes the fillings. Before the
            // first progress message the share does not parse, and RefreshProgress leaves the
            // slider alone.
            InitIcon(phasesAnimationModelView?.GetPhaseTimeRatios() ?? []);
            Choose(chosen);
            RefreshProgress(moment.Share, moment.Stage);
            PageState.Carry(before, gComponent);
            gComponent.SetControllerIndex("SliderAnim", fold);
        };
    }

    /// <summary>
    /// Slidebar is null until UiInstance has run; an earlier call passes without effect.
    /// </summary>
    public override void UiDisplay(bool visible) => Slidebar?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            // The text is a share of the whole and a stage name, such as "0.25#name". It must
            // split into exactly two parts, else the message is passed over; the name may be empty
            // where no stage covers the moment.
            case SceneMessageCMD.AnimationProgress when (para as string)?.Split('#') is [var share, var stage]:
                RefreshProgress(share, stage);
                break;
            case SceneMessageCMD.ChooseAnimationStage:
                Choose(para as string);
                break;
            // Sent by the reset button here and by the stage list when a stage is touched again.
            // The call to ResetPlay for both stands here, so neither sender starts the whole
            // movement itself.
            case SceneMessageCMD.UnChooseAnimationStage:
                Choose(null);
                phasesAnimationModelView?.ResetPlay();
                break;
            case SceneMessageCMD.AnimationState when para is bool isPlaying:
                gButton.IsSelected = isPlaying;
                break;
            case SceneMessageCMD.SliderAnim when para is bool isFolded:
                gComponent.SetControllerIndex("SliderAnim", isFolded ? 1 : 0);
                break;
        }
    }

    /// <summary>
    /// "y" and "Y" both count as yes; a missing view, relation or motion counts as no.
    /// </summary>
    private bool IsLooping => phasesAnimationModelView?.GetRelationDefinition()?.AnimInfoDefinition?.IsLoop.Equals("y", StringComparison.OrdinalIgnoreCase) ?? false;

    /// <summary>The pieces lie below the slider, so that its grip passes over the gaps.</summary>
    private void InitIcon(float[] num)
    {
        tracks.Clear();
        // A running sum places the pieces end to end: shares of 0.25, 0.5 and 0.25 give the ranges
        // 0 to 0.25, 0.25 to 0.75 and 0.75 to 1. GetPhaseTimeRatios yields one share for each
        // stage, so stages[i] stays in range.
        float from = 0;
        List<KeltoAnimRelationDefinition> stages = phasesAnimationModelView?.GetPhasesInfo() ?? [];
        for (int i = 0; i < num.Length; i++)
        {
            var piece = (UiComponent)UiPackage.Create("ui://86ny70nycl7n1l")!;
            // Inserting at the slider's own index puts the piece beneath it and moves the slider
            // up by one, which is why the index is asked for anew each time.
            gComponent.AddChildAt(piece, gComponent.GetChildIndex(gSlider));
            piece.TieTo(gSlider, UiTie.TopTop);
            tracks.Add(new StageTrack(piece, stages[i], from, from + num[i], i == num.Length - 1 ? 0 : Gap, isNamed: !UiManager.IsHorizontal));
            from += num[i];
        }

        Place();
        // Positions and widths are computed from the slider's, so they must be computed again when
        // its size changes.
        gSlider.OnSizeChanged.Add(Place);
        Slidebar.ChangeColor();
    }

    /// <summary>
    /// The fillings are a part of each piece's width, so they have to be redone after the pieces
    /// are resized.
    /// </summary>
    private void Place()
    {
        tracks.ForEach(track => track.Place(gSlider));
        ShowProgress();
    }

    /// <summary>
    /// The slider runs from 0 to 100, the tracks from 0 to 1. At 40 the progress is 0.4, and a
    /// piece from 0.25 to 0.75 is filled to (0.4 - 0.25) / 0.5 = 0.3 of its width.
    /// </summary>
    private void ShowProgress() => tracks.ForEach(track => track.Show((float)gSlider.Value / 100));

    /// <summary>
    /// Null lets all pieces fill again. The fillings are not redrawn here; they change with the
    /// next ShowProgress.
    /// </summary>
    private void Choose(string? stage)
    {
        chosen = stage;
        tracks.ForEach(track => track.Choose(stage));
    }

    private void RefreshProgress(string share, string stage)
    {
        // The view writes the share in the invariant culture, so it is read the same way. Text
        // that is no number leaves slider, fillings and remembered moment as they were.
        if (float.TryParse(share, CultureInfo.InvariantCulture, out float progress))
        {
            moment = (share, stage);
            gSlider.Value = progress * 100;
            ShowProgress();
            gComponent.Write("n31", stage, mayLack: true);
        }
    }

    /// <summary>
    /// The button has already changed when this runs, so its new state says what to do. Play goes
    /// on from the slider's place; at or behind the end of the range in force, the view starts that
    /// range from its beginning.
    /// </summary>
    private void PlayBtn()
    {
        Log.Info(gButton.IsSelected ? "播放" : "暂停");
        if (gButton.IsSelected)
        {
            phasesAnimationModelView?.AnimPlay((float)gSlider.Value / 100);
        }
        else
        {
            phasesAnimationModelView?.AnimPause();
        }
    }

    private void DragMoveBtn()
    {
        // Paused first, so that playback does not pull the slider away from the finger.
        // DragAnimProgress then shows the moment and reports it as AnimationProgress, by which the
        // fillings and the stage name follow.
        phasesAnimationModelView?.AnimPause();
        phasesAnimationModelView?.DragAnimProgress((float)gSlider.Value / 100);
    }

    private void LoopBtn()
    {
        bool isLoop = ((UiButton)gComponent.GetChild("n16")!).IsSelected;
        Log.Info(isLoop ? "开启循环" : "关闭循环");
        // The view keeps the choice for later ranges too, so it outlasts a change from one stage
        // to another or back to the whole.
        phasesAnimationModelView?.SetLoopState(isLoop);
    }

    /// <summary>Back to the whole movement, also when one stage was chosen.</summary>
    private void ResetBtn()
    {
        Log.Info("重置");
        gSlider.Value = 0;
        // The message does the rest: ReceiveMessage here frees the pieces and calls ResetPlay, and
        // the stage list drops its mark.
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.UnChooseAnimationStage, "");
    }

    private void BackBtn()
    {
        Log.Info("退出场景");
        SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);
    }
}
