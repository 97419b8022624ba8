/*
 * Shows the scene's name beside the buttons for the way back, help and settings. Bind connects the
 * buttons, Fit places them in a wide window, and InitData may run again to replace the page.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The title row while nothing is selected.</summary>
[CustomGComponent("LeftDetailMenu", "MainPageView")]
[CustomGComponent("GuanHuai_LeftDetailMenu", "MainPageView")]
public sealed class MainPageView : CustomGComponent
{
    private MainPageData data = new();

    public void Bind(Action showHelp, Action showSetting)
    {
        // Reads data at the tap, so a later InitData also changes where the button leads.
        GetChild("firstPage")!.OnClick.Set(() => data.GoBack?.Invoke());
        GetChild("Help")!.OnClick.Set(showHelp);
        // The only button here that may be missing.
        GetChild("Setting")?.OnClick.Set(showSetting);
    }

    /// <summary>In a wide window the tools stand at the right, and most of their bars name the scene.</summary>
    public void Fit(BaseModelFunction owner)
    {
        if (!owner.UiManager.IsHorizontal)
        {
            return;
        }

        UiObject back = GetChild("firstPage")!;
        UiObject help = GetChild("Help")!;
        help.UntieAll();
        // A back button at 10 with a width of 40 puts help at 50.
        help.X = back.X + back.Width;
        GetChild("title")!.IsVisible = !owner.ModelView.Functions.Exists(static bar => bar is LeftMenuFunction or (AcuLeftMenuFunction and not AcuLeftMenuFunctionGH));
    }

    public void InitData(MainPageData page)
    {
        data = page;
        GetChild("title")!.Text = page.appName;
        GetChild("Help")!.IsVisible = !page.isHideMainPageHelpBtn;
    }

    public void SetSettingActive() => this.SetControllerIndex("productCtrl", 1);
}
