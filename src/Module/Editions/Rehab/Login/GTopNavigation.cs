using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page's bar with its way back.</summary>
public abstract class GTopNavigation : CustomGLabel
{
    public UiObject? _btnBack { get; private set; }

    /// <summary>What back does; it leaves the page unless that is set.</summary>
    public Action GoBack { get; set; } = () => SceneManagement.instance.GoBack();

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnBack = GetChild("back");
        _btnBack?.OnClick.Add(() => GoBack());
    }
}

[CustomGComponent("Login(KF)", "style_topnav")]
[CustomGComponent("Login(GuanHuai)", "style_topnav")]
public sealed class TopNavigationStyle1 : GTopNavigation;

[CustomGComponent("Login(KF)", "style_topnav(1)")]
public sealed class TopNavigationStyle2 : GTopNavigation;
