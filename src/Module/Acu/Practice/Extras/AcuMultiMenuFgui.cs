/*
 * Connects the buttons and the point list of a menu to its AcuMultiMenuFunction. The choice
 * belongs to the function, so this panel only displays it and hands it over when the user
 * confirms. The function calls Opened whenever the menu is opened, and the points are then fetched
 * if there are none yet.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The menu of several points. What was chosen stays until it is reset.</summary>
[CustomGComponent("firstPage", "SelectAcuMenu_V")]
[CustomGComponent("firstPage", "SelectAcuMenu_H")]
public sealed class AcuMultiMenuFgui : GPanel<AcuMultiMenuFunction>
{
    [BindingPath("Back")]
    private readonly UiObject _back = null!;

    [BindingPath("sure")]
    private readonly UiObject _sure = null!;

    [BindingPath("reset")]
    private readonly UiObject _reset = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        PointChoice choice = BindingFunction.Choice;
        choice.StandIn(this);
        _back.OnClick.Set(BindingFunction.GotoBack);
        _sure.OnClick.Set(() => BindingFunction.OnClickSure(choice.Chosen));
        _reset.OnClick.Set(() =>
        {
            choice.Clear();
            BindingFunction.ResetMunt();
            Log.Info("已重置所有选择项。");
        });
        // Set, not added: a panel built later replaces the callback of the one before.
        BindingFunction.Opened = () =>
        {
            if (choice.IsEmpty)
            {
                Load(); // the server didn't answer before
            }
        };
        // Also asks right away, without waiting for the next opening.
        BindingFunction.Opened();
    }

    /// <summary>Points that aren't needled can be shown, too.</summary>
    private void Load() => AcuPracticeDefined.Instance.GetChooseAcuPoint(QuestionType.AcuPuncture, answer =>
    {
        // The answer may come after the panel is gone.
        if (!IsDisposed)
        {
            BindingFunction.Choice.Offer(answer);
        }
    });
}
