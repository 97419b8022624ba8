/*
 * Ties the muscle button and its clear button to the page's function, which answers through
 * filterChooseResultAction, so the display and the rows change only after the function has stored
 * the choice.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The page of exercises: a muscle, filters, and the rows that fit them.</summary>
[CustomGComponent("Chapter", "Chapter4V")]
public sealed class SarnModelMenuSceneFgui() : MovementPage<SarnModelMenuFunction>("amName", "buwei", SarnMenuDefined.Instance.limit)
{
    [BindingPath]
    private readonly UiButton _chooseMus = null!;

    [BindingPath]
    private readonly UiObject _cancelFilter = null!;

    [BindingPath]
    private readonly UiController _filterCtrl = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _chooseMus.OnClick.Set(BindingFunction.ClickFilter);
        _cancelFilter.OnClick.Set(BindingFunction.ClearMuscleFilterData);
        BindingFunction.filterChooseResultAction = muscle =>
        {
            ShowMuscle(muscle);
            // Comes after the function has stored the muscle, so pages requested from here on
            // carry the new choice.
            Rows.LoadOther();
        };
        // Only the display needs setting here: the function's constructor has already stored this
        // muscle for the requests.
        ShowMuscle(BindingFunction.FirstMuscle);
    }

    private void ShowMuscle(StudyTreeNode? muscle)
    {
        _filterCtrl.SelectedIndex = muscle is null ? 0 : 1;
        _chooseMus.SetControllerIndex("set", _filterCtrl.SelectedIndex);
        _chooseMus.Text = muscle?.ChName ?? "暂无选择";
    }
}
