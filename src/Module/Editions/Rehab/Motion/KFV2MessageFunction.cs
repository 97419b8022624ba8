using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Tells about the muscle that was tapped, and hides it or all others of the motion.</summary>
public sealed class KFV2MessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active)
{
    private List<string> muscles = [];
    private string chooseModelName = "";
    private bool isHide;
    private UiButton HideSelectJR = null!;
    private UiButton HideOtherJR = null!;

    /// <summary>What is hidden stands on its buttons alone.</summary>
    public override Action? PrepareNewForm() => null;

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        HideSelectJR = (UiButton)ui.GetChild("hideSelectMuscle")!;
        HideOtherJR = (UiButton)ui.GetChild("hideOtherMuscle")!;
        HideSelectJR.OnClick.Set(() =>
        {
            isHide = HideSelectJR.IsSelected;
            _mv?.SetModelVisible(chooseModelName, !isHide);
        });
        HideOtherJR.OnClick.Set(HideOthers);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.SimpleSelectModelRMUpdate when para is not null:
                chooseModelName = SelectedParts.NamesOf(para).FirstOrDefault() ?? "";
                ResetButtons();
                setMenuModeChangeCtrlType(MenuModeChangeCtrlType.kfV2Anim);
                break;
            case SceneMessageCMD.KFV2Data when para is kevr_kf_anim_info row:
                muscles = [.. $"{row.yanchangji_list},{row.suoduanji_list}".Split(',', StringSplitOptions.RemoveEmptyEntries).Distinct()];
                ResetButtons();
                Reset();
                break;
            case SceneMessageCMD.KFShowDye:
                ResetButtons();
                break;
        }
    }

    private void ResetButtons() => isHide = HideSelectJR.IsSelected = HideOtherJR.IsSelected = false;

    /// <summary>The other muscles of this motion. A hidden chosen one shows until these come back.</summary>
    private void HideOthers()
    {
        List<string> others = [.. muscles.Where(name => name != chooseModelName)];
        _mv?.SetModelsVisible(others, !HideOtherJR.IsSelected);
        HideSelectJR.IsSelected = isHide && !HideOtherJR.IsSelected;
        _mv?.SetModelVisible(chooseModelName, !HideSelectJR.IsSelected);
    }
}
