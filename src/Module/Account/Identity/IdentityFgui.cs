/*
 * Shows the page where a member picks an identity: a title, a list and a confirm button. Both
 * panels work on one IdentityFguiFunction, which holds the list and the choice; the outer panel
 * hands it to the inner one through SharedData. Clicks go to the function, and its OnChangedData
 * makes each panel refresh itself.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("Identity", "Identity")]
[CustomGComponent("Login(KF)", "identity_first")]
[CustomGComponent("Login(GuanHuai)", "identity_first")]
public sealed class IdentityFgui : GPanel<IdentityFguiFunction>
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiObject _title = null!;

    [BindingPath]
    private readonly IdentityFguiPart _identityPart = null!;

    [BindingPath]
    private readonly UiObject _btnConfirm = null!;

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _title.Text = "欢迎来到" + BindingFunction.GetProcedureName();
        _identityPart.SharedData = BindingFunction;
        _btnConfirm.OnClick.Add(BindingFunction.Confirm);
        // An event raised before this subscription would be missed, so Refresh also runs once by
        // hand.
        BindingFunction.OnChangedData += Refresh;
        Refresh();
    }

    /// <summary>Without a choice there is nothing to confirm.</summary>
    private void Refresh()
    {
        if (!IsDisposed)
        {
            _btnConfirm.Text = BindingFunction.HasFailed ? "重试" : "确定";
            // After a failed load the button is enabled with nothing chosen, because Confirm then
            // loads again.
            _btnConfirm.IsEnabled = BindingFunction.HasChosen || BindingFunction.HasFailed;
        }
    }
}

[CustomGComponent("Identity", "IdentityPart")]
public sealed class IdentityFguiPart : GPanel<IdentityFguiFunction>
{
    [BindingPath]
    private readonly UiList _list = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _list.ItemRenderer = (index, item) => item.Text = BindingFunction.GetIdentityData(index).Title;
        _list.OnClickItem.Add(() => BindingFunction.SelectIdentity(_list.SelectedIndex));
        BindingFunction.OnChangedData += Refresh;
        Refresh();
    }

    private void Refresh()
    {
        // A choice raises the same event without changing the count, so the list is left alone
        // then.
        if (!IsDisposed && _list.ItemCount != BindingFunction.Count)
        {
            _list.ItemCount = BindingFunction.Count;
        }
    }
}
