/*
 * Passes the clicks of two child buttons on as events of the bar, so that a page can subscribe
 * without knowing the buttons.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The library's bar with a back and a right button.</summary>
public sealed class TopBarView : UiComponent
{
    private UiButton? rightBtn;
    private UiButton? backBtn;

    public UiEvent OnRightMenuClick => Event("onRightMenuClick");

    public UiEvent OnBackBtnClick => Event("onLeftBackClick");

    public void ChangeRightMenuColor(int normal, int selected)
    {
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        ComLibUtil.SetWidthFully(this);
        rightBtn = GetChild("rightBtn") as UiButton;
        backBtn = GetChild("Back") as UiButton;
        // A resource that lacks one of the buttons still loads; that button's event is just not
        // fired from here.
        rightBtn?.OnClick.Add(() => OnRightMenuClick.Fire());
        backBtn?.OnClick.Add(() => OnBackBtnClick.Fire());
        ComLibUtil.RefreshColor(this);
    }
}
