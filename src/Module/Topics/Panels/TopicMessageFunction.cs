using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The information panel of a topic whose entries are chosen in a list: it names the content, and shows the menus of the
/// chosen entry. In a wide window the way back stands on a bar of its own.
/// </summary>
public abstract class TopicMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active)
{
    private const string BackIcon = "ui://jelx89x3sic61a";

    protected override bool HasTitle => true;

    protected override bool IsTelling => modelMenus is not null && currentChooseType is ModeChooseType.SimpleAllMenu or ModeChooseType.SimpleInfo;

    /// <summary>A part of the body can be let go; the topic's own entry stays.</summary>
    protected override bool HasCross => currentChooseType == ModeChooseType.SimpleInfo;

    /// <summary>The bar with the way back; none in portrait.</summary>
    protected UIGcomponentAgent? firstPageCom { get; private set; }

    /// <summary>Opened from another level of the topic, and leads back there.</summary>
    protected abstract bool IsDeeper { get; }

    protected override UIGcomponentAgent CreatePage()
    {
        firstPageCom = null;
        if (!isHorizontal)
        {
            return UiManager.CreateGcomponentAgent(
                this, PackageName, "DetailLeftMenuV", true, UIDisplayArea.Bottom, 30, AnchorPoint.Low_Left);
        }

        UIGcomponentAgent page = UiManager.CreateGcomponentAgent(
            this, PackageName, "CfdDetailLeftMenuH", true, UIDisplayArea.Left, 10, AnchorPoint.UP_Left);
        firstPageCom = UiManager.CreateGcomponentAgent(
            this, "3DRightMenu", "MainPageRightMenu_H", true, UIDisplayArea.Bottom, 10, AnchorPoint.Low_Left);
        return page;
    }

    protected override void CreateTopInfo()
    {
    }

    public override void UiInstanceAfter()
    {
        ui.Write("MainPageText", ModelView.GetNounName() ?? "", mayLack: true);
        firstPageCom?.TargetPanel.SetControllerIndex("ChooseMode", IsDeeper ? 1 : 0);
        firstPageCom?.AddEvent(IsDeeper ? "back" : "firstPage", PanelEventType.Onclick, ExitScene);
        base.UiInstanceAfter();
    }

    protected override void InitSettingBtnState()
    {
        ui.SetControllerIndex("product", 0);
        if (!isHorizontal && ui.GetChild("Setting") is { } setting && ui.GetChild("Help") is { } help)
        {
            setting.IsVisible = false;
            help.X = setting.X;
        }
    }

    /// <summary>What deeper levels show before anything is chosen: not even a name.</summary>
    protected void InitDetailMenu()
    {
        SetMessageMode(ModeChooseType.Null);
        ui.Write("MainPageText", "", mayLack: true);
    }

    protected void RefreshDetailInfo(List<ModelMenu> menus, string chinese, string english)
    {
        (modelMenus, ChineseStr, EnglishStr) = (menus, chinese, english);
        RefreshNormalMessageTypeUI();
    }

    /// <summary>In portrait the first menu leads back.</summary>
    protected override void RefreshNormalMessageTypeUI()
    {
        base.RefreshNormalMessageTypeUI();
        if (!isHorizontal)
        {
            AddBackItem();
        }
    }

    private void AddBackItem()
    {
        var button = (UiButton)MenuContentList.AddItemFromPool()!;
        button.IsVisible = true;
        (button.Data, button.DataB) = ("GP:Normal-Select", null);
        (button.Icon, button.Text, button.Name) = (BackIcon, "返回", "返回");
        button.OnClick.Set(ExitScene);
        CurrentGcomponent.DisableAndFade(button, true);
        CurrentGcomponent.SetBtnState(button, false);
        MenuContentList.SetChildIndex(button, 0);
    }
}
