using System.Globalization;

namespace Kelto.Module;

/// <summary>The player of a motion: slider, value, and the groups of muscles, each shown, dyed or hidden.</summary>
public class AnimPanel : BasePanel
{
    private const int FirstGroup = 4;
    private const int Antagonists = 6;

    /// <summary>From one tool to the next, more in large print, and from the last one to the next column.</summary>
    private const float ToolStep = 108;
    private const float CareStep = 132;
    private const float ToolEnds = 28;

    private AnimationModelView? anatomyModelView;
    private CanvasAnimEntity canvasAnimEntity = null!;

    /// <summary>What was told last: the place on the slider, what is measured, its value.</summary>
    private string[] moment = [];

    public override void BaseAwake()
    {
        base.BaseAwake();
        canvasAnimEntity = Object.GetOrAdd<CanvasAnimEntity>();
        canvasAnimEntity.BackBtn?.OnClick.Set(() => SceneManagement.instance.RemoveScene());
    }

    /// <summary>The groups of muscles come first in the column of tools, the pens below them.</summary>
    public static void StandAbove(TeachSubSceneFunction pens, AnimationModelView view)
    {
        int tools = view.GetDyeMenuDataList().Count(menu => menu.DyeId is >= 1 and <= Antagonists);
        float step = CareMode.IsOn ? CareStep : ToolStep;
        pens.menuType = TeachSubMenuType.Default; // the panel has the way back
        pens.Lowered = tools == 0 ? 0 : (tools * step) + ToolEnds;
    }

    /// <summary>Starts with a view whose content is loaded.</summary>
    /// <param name="view">Whose motion it plays.</param>
    /// <param name="isWithoutSlider">Only the groups of muscles show.</param>
    /// <param name="before">The panel in its other form, from which this one goes on.</param>
    public void Follow(AnimationModelView view, bool isWithoutSlider, AnimPanel? before = null)
    {
        anatomyModelView = view;
        KeltoAnimInfoDefinition? motion = view.GetAnimInfoDefinition();
        canvasAnimEntity.BottomUI.IsOn = !isWithoutSlider && motion is not null;
        canvasAnimEntity.SetRangeText(motion?.YunDongGuanJie ?? "", motion?.Range ?? "");
        canvasAnimEntity.Dyes.IsOn = before?.canvasAnimEntity.Dyes.IsOn ?? view.GetDyeMenuDataList().Count > 0;
        view.GetDyeMenuDataList().ForEach(menu => CreateMenuItem(menu, before));
        RefreshProgress(before?.moment ?? []);
        canvasAnimEntity.SetAnimSliderHandler(AnimPause, Drag);
        canvasAnimEntity.SetPlayPauseHandler(() => view.AnimPlay(canvasAnimEntity.animslider.Value), AnimPause);
        canvasAnimEntity.SetPlayOrPause(!view.IsPlaying);
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.AnimationProgress when para is string progress:
                RefreshProgress(progress.Split('#'));
                break;
            case SceneMessageCMD.AnimationState when para is bool isPlaying:
                canvasAnimEntity.SetPlayOrPause(!isPlaying);
                break;
            case SceneMessageCMD.SetDyeMenuActive when para is bool isShown:
                canvasAnimEntity.Dyes.IsOn = isShown;
                break;
        }
    }

    public void OnMenuClick(string btnTitle) => EngineMessageManager.SendMessageToRn(btnTitle switch
    {
        "原动肌" => BuryKey.num_engine_rn_menu_kevr_animation_yuandongji,
        "协同肌" => BuryKey.num_engine_rn_menu_kevr_animation_xietongji,
        "拮抗肌" => BuryKey.num_engine_rn_menu_kevr_animation_jiekangji,
        "延长肌" => BuryKey.num_engine_rn_menu_kevr_animation_yanchangji,
        "缩短肌" => BuryKey.num_engine_rn_menu_kevr_animation_suoduanji,
        "稳定肌" => BuryKey.num_engine_rn_menu_kevr_animation_wendingji,
        _ => BuryKey.Null,
    });

    private void AnimPause() => anatomyModelView?.AnimPause();

    private void Drag()
    {
        AnimPause();
        anatomyModelView?.DragAnimProgress(canvasAnimEntity.animslider.Value);
    }

    private void RefreshProgress(string[] fields)
    {
        if (fields.Length == 3 && float.TryParse(fields[0], CultureInfo.InvariantCulture, out float progress))
        {
            moment = fields;
            canvasAnimEntity.animslider.SetSilently(progress);
            canvasAnimEntity.SetRangeTextDynamic(fields[1], fields[2]);
        }
    }

    /// <summary>The first three groups are dyed or not, the others can also be hidden.</summary>
    private void CreateMenuItem(KeltoAnimDyeMenuDefinition menu, AnimPanel? before)
    {
        if (ButtonOf(menu) is not { } button)
        {
            return;
        }

        button.Object.IsOn = true;
        if (before?.ButtonOf(menu) is { } same)
        {
            button.SetBtnSprite(same.layer); // the muscles are as they were
        }
        else
        {
            ChangeJrsColor(button, menu, menu.DyeId == Antagonists ? JRAnimBtnElement.Hidden : JRAnimBtnElement.Shown);
        }

        int last = IsSwitch(menu) ? JRAnimBtnElement.Dyed : JRAnimBtnElement.Hidden;
        button.Button.OnClick.Set(() =>
        {
            OnMenuClick(menu.DyeName);
            ChangeJrsColor(button, menu, (button.layer + 1) % (last + 1));
        });
    }

    private static bool IsSwitch(KeltoAnimDyeMenuDefinition menu) => menu.DyeId < FirstGroup;

    private JRAnimBtnElement? ButtonOf(KeltoAnimDyeMenuDefinition menu) => IsSwitch(menu)
        ? canvasAnimEntity.YogaAnimBtnElements.ElementAtOrDefault(menu.DyeId - 1)
        : canvasAnimEntity.jrAnimBtnElements.ElementAtOrDefault(menu.DyeId - FirstGroup);

    private void ChangeJrsColor(JRAnimBtnElement button, KeltoAnimDyeMenuDefinition menu, int state)
    {
        AnimationModelView view = anatomyModelView!;
        button.SetBtnSprite(state);
        switch (state)
        {
            case JRAnimBtnElement.Shown:
                view.SetModelsVisible(menu.ModelNameList, true);
                view.ApplyModels(menu.ModelNameList, ModelOperaType.CancelDye);
                break;
            case JRAnimBtnElement.Dyed:
                view.SetModelsDye(menu.ModelNameList, menu.DyeModelMatSuffix);
                break;
            default:
                List<string> selected = view.SelectManager.GetCurrentSelectionInformation()?.SelectionModelNameList ?? [];
                view.SetModelsVisible([.. menu.ModelNameList.Except(selected)], false);
                break;
        }

        view.SendMessageInModelView(view.Id, FunctionID.ModelMessage, SceneMessageCMD.UpdateJrRightMenuState, canvasAnimEntity);
    }
}
