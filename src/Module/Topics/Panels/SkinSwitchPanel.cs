/*
 * Base for panels whose tiles switch layers of a model. BaseAwake finds the tiles and must run
 * before Init or GoOnFrom, which use them. Init starts from a message, GoOnFrom from the panel of
 * the former form; taps on the skin tile reach the subclass through Tell.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Tiles that show and hide muscles, skin and pain area over a topic's model. A class below says which of them it has.</summary>
public abstract class SkinSwitchPanel : BasePanel, ITurningPanel
{
    protected PanelSwitch muscle { get; private set; } = null!;

    protected PanelSwitch skin { get; private set; } = null!;

    protected PanelSwitch tengtongqu { get; private set; } = null!;

    protected bool isShowSkin { get; private set; }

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
        // Matches only an array of exactly these three items; other data just leads to the
        // refresh. The view is set first, so that it is there when the message is handled.
        if (data is object?[] and [BaseModelView view, SceneMessageCMD cmd, var para])
        {
            modelView = view;
            ReceiveMessage(cmd, para);
        }

        RefreshUI();
    }

    public virtual void GoOnFrom(BasePanel before, BaseModelView view)
    {
        // The former panel must be a SkinSwitchPanel too, or the cast throws. Only state and looks
        // are copied; Tell is not called.
        var same = (SkinSwitchPanel)before;
        (modelView, isShowSkin) = (view, same.isShowSkin);
        muscle.LookLike(same.muscle);
        skin.LookLike(same.skin);
        tengtongqu.LookLike(same.tengtongqu);
    }

    protected void MarkSkin(bool isShown) => skin.HasSelectedLook = isShowSkin = isShown;

    protected abstract void Tell(SceneMessageCMD cmd, bool isShown);

    private void ShowSkinEvent()
    {
        // Flips the field first, so Tell passes on the new state.
        MarkSkin(!isShowSkin);
        Tell(SceneMessageCMD.CFDShowSkin, isShowSkin);
    }
}
