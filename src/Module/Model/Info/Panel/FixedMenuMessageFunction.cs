/*
 * Serves as the base of panels that receive their menus through ShowMenus instead of from a
 * selection. Messages are cut down to the two about the font size, and the panel counts as telling
 * once modelMenus is set.
 */
namespace Kelto.Module;

/// <summary>An information panel whose menus belong to the scene: a selection leaves them as they are.</summary>
public abstract class FixedMenuMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active)
{
    protected override bool IsTelling => modelMenus is not null;

    protected override bool HasCross => false;

    protected virtual string PortraitPage => "DetailLeftMenuV";

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd is SceneMessageCMD.ClickFontBtn or SceneMessageCMD.ChangeInfoFontSize)
        {
            TakeFontMessage(cmd, para);
        }
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Header?.HideFayin();
        // The size button moves to the height of the hidden read-aloud button. That button's Y
        // counts from the head, so the head's own Y is added: 20 and 8 give 28.
        if (isHorizontal && Header?.GetChild("audioBtn") is { } gone && ui.GetChild("fontChoose") is { } size)
        {
            size.Y = Header.Y + gone.Y;
        }
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    protected override UIGcomponentAgent CreatePage() => UiManager.CreateGcomponentAgent(
        this, PackageName, isHorizontal ? "DetailLeftMenuH" : PortraitPage, !isHorizontal && EventActive,
        isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Bottom, 30, AnchorPoint.Null);

    /// <summary>
    /// Names and menus are assigned first, so that the refresh works with the new ones.
    /// </summary>
    protected void ShowMenus(string name, List<ModelMenu> menus)
    {
        (ChineseStr, EnglishStr, modelMenus) = (name, "", menus);
        RefreshNormalMessageTypeUI();
    }
}
