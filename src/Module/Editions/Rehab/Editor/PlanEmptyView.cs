/*
 * Offers two buttons in place of an empty action list and passes their presses to the owner's
 * callbacks. These are looked up at the press, so EditPlan can set them after this view is built.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A plan without actions: two ways to add some.</summary>
[CustomGComponent("CustomPlan", "EmptyView")]
public sealed class PlanEmptyView : CustomGComponent
{
    [BindingPath]
    private readonly UiObject addBtn = null!;

    [BindingPath]
    private readonly UiObject aiBtn = null!;

    public Action? OnAddAction { get; set; }

    public Action? OnAiAddAction { get; set; }

    public bool isShow
    {
        set => IsVisible = value;
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        addBtn.OnClick.Set(() => OnAddAction?.Invoke());
        aiBtn.OnClick.Set(() => OnAiAddAction?.Invoke());
    }
}
