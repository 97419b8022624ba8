/*
 * Adds two buttons to the message about a selected muscle: one hides that muscle, the other hides
 * the rest of the motion's muscles. Selecting another muscle, changing the motion or changing the
 * dye resets both. The two buttons depend on each other, which HideOthers settles.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Tells about the muscle that was tapped, and hides it or all others of the motion.</summary>
public sealed class KFV2MessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active)
{
    private readonly OtherMuscles others = new(view as AnatomyModelView);
    /// <summary>
    /// The first name in the selection, or empty when it holds none; both buttons act on it.
    /// </summary>
    private string chooseModelName = "";
    /// <summary>
    /// The user's wish to hide the chosen muscle. It is kept apart from the button, because
    /// HideOthers switches the button off while the wish still stands.
    /// </summary>
    private bool isHide;
    private UiButton HideSelectJR = null!;
    private UiButton HideOtherJR = null!;

    public override Action? PrepareNewForm()
    {
        (Action? tellAgain, bool hidesOthers, bool hidesSelected) = (base.PrepareNewForm(), HideOtherJR.IsSelected, HideSelectJR.IsSelected);
        return () =>
        {
            tellAgain?.Invoke();
            (HideOtherJR.IsSelected, HideSelectJR.IsSelected) = (hidesOthers, hidesSelected);
        };
    }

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
            case SceneMessageCMD.KFV2Data when para is kevr_kf_anim_info:
                others.Forget();
                ResetButtons();
                Reset();
                break;
            case SceneMessageCMD.KFShowDye:
                ResetButtons();
                break;
        }
    }

    private void ResetButtons()
    {
        others.ShowAgain();
        isHide = HideSelectJR.IsSelected = HideOtherJR.IsSelected = false;
    }

    /// <summary>A hidden chosen muscle shows until the others come back.</summary>
    private void HideOthers()
    {
        if (HideOtherJR.IsSelected)
        {
            others.Hide([chooseModelName]);
        }
        else
        {
            others.ShowAgain();
        }

        // Example: the muscle is hidden, so isHide is true. Hiding the others turns this button
        // off and shows the muscle, so that something remains to be seen; bringing them back turns
        // the button on and hides the muscle again, as isHide never changed.
        HideSelectJR.IsSelected = isHide && !HideOtherJR.IsSelected;
        _mv?.SetModelVisible(chooseModelName, !HideSelectJR.IsSelected);
    }
}
