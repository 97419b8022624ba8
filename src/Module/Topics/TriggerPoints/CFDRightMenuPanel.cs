/*
 * Turns taps on the muscle and pain tiles into show or hide messages, and shows the tiles that
 * suit the scene. The Init message brings the ShowCfdType and sets the start state, which has to
 * agree with what CFDModelViewV2 shows at first. From then on isShowTTQ and isShowMuscle flip with
 * each tap, and GoOnFrom carries them over to a new panel.
 */
namespace Kelto.Module;

/// <summary>Shows and hides the muscles, the skin and the pain area of the chosen trigger points.</summary>
public sealed class CFDRightMenuPanel : SkinSwitchPanel
{
    private ShowCfdType _showCfdType;
    private bool isShowTTQ = true;
    private bool isShowMuscle;

    public override void BaseAwake()
    {
        base.BaseAwake();
        muscle.Button.OnClick.Set(ShowMuscleEvent);
        tengtongqu.Button.OnClick.Set(ShowTengTongQUEvent);
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(cmd, para);
        switch (cmd)
        {
            // The view sets its own pain flag back to true on the same message, so both must
            // change together.
            case SceneMessageCMD.CancelSelect when _showCfdType == ShowCfdType.Multi:
                tengtongqu.IsShown = false;
                isShowTTQ = true;
                tengtongqu.HasSelectedLook = false;
                break;
            case SceneMessageCMD.SelectOneCfd:
                tengtongqu.IsShown = true;
                break;
            case SceneMessageCMD.Init when para is ShowCfdType type:
                _showCfdType = type;
                SetInitBtnStatus(type);
                break;
        }
    }

    public override void GoOnFrom(BasePanel before, BaseModelView view)
    {
        base.GoOnFrom(before, view);
        // The former panel must be of this same type, or the cast throws.
        var same = (CFDRightMenuPanel)before;
        (_showCfdType, isShowTTQ, isShowMuscle) = (same._showCfdType, same.isShowTTQ, same.isShowMuscle);
    }

    public void SetInitBtnStatus(ShowCfdType type)
    {
        if (type == ShowCfdType.None)
        {
            return;
        }

        bool isMulti = type == ShowCfdType.Multi;
        (isShowTTQ, isShowMuscle) = (true, false);
        muscle.IsShown = tengtongqu.IsShown = !isMulti;
        // Several points start with the skin on and a single one without it, just as ShowCfdList
        // and ShowOneCfd leave the model.
        MarkSkin(isMulti);
        muscle.HasSelectedLook = tengtongqu.HasSelectedLook = false;
    }

    protected override void Tell(SceneMessageCMD cmd, bool isShown) =>
        modelView?.SendMessageInModelView(FunctionID.CFDRightMenuFunction, FunctionID.All, cmd, isShown);

    private void ShowMuscleEvent()
    {
        muscle.HasSelectedLook = isShowMuscle = !isShowMuscle;
        Tell(SceneMessageCMD.CFDShowMuscle, isShowMuscle);
    }

    /// <summary>The tile is drawn the other way round: it looks filled until it is selected.</summary>
    private void ShowTengTongQUEvent()
    {
        // The look is taken from the flag before it flips: on the first tap isShowTTQ is true, so
        // the tile becomes selected, then the flag turns false and the area is hidden.
        tengtongqu.HasSelectedLook = isShowTTQ;
        isShowTTQ = !isShowTTQ;
        Tell(SceneMessageCMD.CFDShowTengTongQU, isShowTTQ);
    }
}
