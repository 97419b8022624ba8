namespace Kelto.Module;

/// <summary>The title row while nothing is selected.</summary>
[CustomGComponent("LeftDetailMenu", "MainPageView")]
[CustomGComponent("GuanHuai_LeftDetailMenu", "MainPageView")]
public sealed class MainPageView : CustomGComponent
{
    private MainPageData data = new();

    public void Bind(Action showHelp, Action showSetting)
    {
        GetChild("firstPage")!.OnClick.Set(() => data.GoBack?.Invoke());
        GetChild("Help")!.OnClick.Set(showHelp);
        GetChild("Setting")?.OnClick.Set(showSetting);
    }

    public void InitData(MainPageData page)
    {
        data = page;
        GetChild("title")!.Text = page.appName;
        GetChild("Help")!.IsVisible = !page.isHideMainPageHelpBtn;
    }

    public void SetSettingActive() => this.SetControllerIndex("productCtrl", 1);
}
