using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tick box of the agreement, with links to its two pages.</summary>
[CustomGComponent("CommonLogin", "ButtonAgree")]
public sealed class ButtonAgree : CustomGButton
{
    [BindingPath]
    private readonly UiObject btn_policy = null!;

    [BindingPath]
    private readonly UiObject btn_agreement = null!;

    [BindingPath]
    private readonly UiObject tip = null!;

    public UiEvent OnClickPolicy => btn_policy.OnClick;

    public UiEvent OnClickAgreement => btn_agreement.OnClick;

    /// <summary>Shows or hides the reminder to tick the box.</summary>
    public void ShowTip(bool isShown) => tip.IsVisible = isShown;

    /// <summary>Ties the tick to the page's state; taps on the links leave it as it is.</summary>
    public void Join(AgreementFunction function)
    {
        function.OnChangeIsAgree = () => IsSelected = function.IsAgree;
        function.OnNotAgree = () => ShowTip(true);
        OnChanged.Add(() => function.IsAgree = IsSelected);
        OnClickPolicy.Add(context => Follow(context, function.GotoH5Policy));
        OnClickAgreement.Add(context => Follow(context, function.GotoH5Agreement));
        IsSelected = function.IsAgree;
    }

    internal static void Follow(UiEventContext context, Action open)
    {
        context.StopPropagation();
        open();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        ShowTip(false);
        OnChanged.Add(() => tip.IsVisible &= !IsSelected);
    }
}
