using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows and hides the muscles, the skin and the pain area of the chosen trigger points.</summary>
public sealed class CFDRightMenuPanel : BasePanel
{
    private PanelSwitch muscle = null!;
    private PanelSwitch skin = null!;
    private PanelSwitch tengtongqu = null!;
    private ShowCfdType _showCfdType;
    private bool isShowTTQ = true;
    private bool isShowMuscle;
    private bool isShowSkin;

    public override void BaseAwake()
    {
        base.BaseAwake();
        SceneObject tiles = Object.Children[0];
        muscle = new PanelSwitch(tiles.Find("Button-muscle")!);
        skin = new PanelSwitch(tiles.Find("Button-Skin")!);
        tengtongqu = new PanelSwitch(tiles.Find("Button-Tengtongqu")!);
        muscle.Button.OnClick.Set(ShowMuscleEvent);
        skin.Button.OnClick.Set(ShowSkinEvent);
        tengtongqu.Button.OnClick.Set(ShowTengTongQUEvent);
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is object?[] and [BaseModelView view, SceneMessageCMD cmd, var para])
        {
            modelView = view;
            ReceiveMessage(cmd, para);
        }

        RefreshUI();
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(cmd, para);
        switch (cmd)
        {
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

    public void SetInitBtnStatus(ShowCfdType type)
    {
        if (type == ShowCfdType.None)
        {
            return;
        }

        bool isMulti = type == ShowCfdType.Multi;
        (isShowSkin, isShowTTQ, isShowMuscle) = (isMulti, true, false);
        muscle.IsShown = tengtongqu.IsShown = !isMulti;
        skin.HasSelectedLook = isMulti;
        muscle.HasSelectedLook = tengtongqu.HasSelectedLook = false;
    }

    private void ShowMuscleEvent()
    {
        muscle.HasSelectedLook = isShowMuscle = !isShowMuscle;
        Tell(SceneMessageCMD.CFDShowMuscle, isShowMuscle);
    }

    private void ShowSkinEvent()
    {
        skin.HasSelectedLook = isShowSkin = !isShowSkin;
        Tell(SceneMessageCMD.CFDShowSkin, isShowSkin);
    }

    /// <summary>The tile is drawn the other way round: it looks filled until it is selected.</summary>
    private void ShowTengTongQUEvent()
    {
        tengtongqu.HasSelectedLook = isShowTTQ;
        isShowTTQ = !isShowTTQ;
        Tell(SceneMessageCMD.CFDShowTengTongQU, isShowTTQ);
    }

    private void Tell(SceneMessageCMD cmd, bool isShown) =>
        modelView?.SendMessageInModelView(FunctionID.CFDRightMenuFunction, FunctionID.All, cmd, isShown);
}
