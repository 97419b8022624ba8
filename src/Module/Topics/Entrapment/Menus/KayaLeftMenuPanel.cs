using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows and hides the skin over the points of a nerve.</summary>
public sealed class KayaLeftMenuPanel : BasePanel
{
    private PanelSwitch muscle = null!;
    private PanelSwitch skin = null!;
    private PanelSwitch tengtongqu = null!;
    private bool isShowSkin;

    public override void BaseAwake()
    {
        base.BaseAwake();
        SceneObject tiles = Object.Children[0];
        muscle = new PanelSwitch(tiles.Find("Button-muscle")!);
        skin = new PanelSwitch(tiles.Find("Button-Skin")!);
        tengtongqu = new PanelSwitch(tiles.Find("Button-Tengtongqu")!);
        skin.Button.OnClick.Set(ShowSkinEvent);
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
        if (cmd is SceneMessageCMD.Reset or SceneMessageCMD.Init || (cmd == SceneMessageCMD.KayaJieGou && para is true))
        {
            SetInitBtnStatus();
        }
    }

    /// <summary>The other two tiles belong to trigger points.</summary>
    private void SetInitBtnStatus()
    {
        muscle.IsShown = tengtongqu.IsShown = false;
        skin.HasSelectedLook = isShowSkin = false;
    }

    private void ShowSkinEvent()
    {
        skin.HasSelectedLook = isShowSkin = !isShowSkin;
        modelView?.SendMessageInModelView(FunctionID.LeftMenu, FunctionID.All_Exclude_Myself, SceneMessageCMD.CFDShowSkin, isShowSkin);
    }
}
