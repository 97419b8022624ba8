using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Brings the scene's pages and panels into the form of a window that has turned wide or high. It waits while something
/// would be lost: a held finger, a cleared screen, or a function that has no answer to <see cref="BaseFunction.PrepareNewForm"/>.
/// </summary>
public sealed partial class SceneUIManager
{
    private const float SecondsBetweenTries = 0.2f;

    /// <summary>Functions whose new panels are still loading: the old ones serve until then.</summary>
    private readonly Dictionary<BaseFunction, (List<UniversalUIComponent> Old, Action Restore)> renewals = [];
    private bool awaitsForm;
    private bool isDisposed;

    /// <summary>All pages are new; panels may still be loading.</summary>
    public event Action? HasTurned;

    private bool FitsWindow => IsHorizontal == UIManager.IsHorizontal;

    private bool CanTurn => SceneManagement.instance.getCurrentScene() == Scene && Scene.isRuning() && !IsCleared
        && renewals.Count == 0 && !World.Current.Input.IsAnythingHeld;

    private void FollowForm()
    {
        if (!awaitsForm && !isDisposed && !FitsWindow && !isPortraitOnly)
        {
            awaitsForm = true;
            Tick.StartRoutineInvoke(TurnWhenPossible());
        }
    }

    private IEnumerator TurnWhenPossible()
    {
        yield return null; // the window has told everybody
        while (!isDisposed && !FitsWindow && !(CanTurn && Turn()))
        {
            yield return Wait.Seconds(SecondsBetweenTries);
        }

        awaitsForm = false;
    }

    /// <summary>False when a function can't let its pages go now.</summary>
    private bool Turn()
    {
        var old = new List<(BaseFunction Function, List<UniversalUIComponent> Panels, Action Restore)>();
        foreach (IGrouping<BaseFunction?, UniversalUIComponent> own in UniversalUIComponentList.GroupBy(static panel => panel.Function))
        {
            if (own.Key is { KeepsForm: true })
            {
                continue;
            }

            if (own.Key is not { State: FunctionState.Run } function || function.PrepareNewForm() is not { } restore)
            {
                return false;
            }

            old.Add((function, [.. own], restore));
        }

        BaseFunction?[] onTop = [.. AreaDisplayPanelList.Select(static shown => shown.LastOrDefault()?.Function)];
        EventController.Instance.ClearAnyTouchEvent();
        Sheet = null; // who has opened it opens it again
        IsHorizontal = UIManager.IsHorizontal;
        FitPages();
        foreach ((BaseFunction function, List<UniversalUIComponent> panels, Action restore) in old)
        {
            Renew(function, panels, restore);
        }

        LayOnTop(onTop);
        HasTurned?.Invoke();
        return true;
    }

    /// <summary>Whose pages covered others in their area do so again, though the others were made after them.</summary>
    private void LayOnTop(BaseFunction?[] functions)
    {
        foreach (List<UniversalUIComponent> shown in AreaDisplayPanelList)
        {
            if (shown.FindLast(panel => functions.Contains(panel.Function)) is { agent: { Active: true } page } covered && shown[^1] != covered)
            {
                Show(page, null);
            }
        }
    }

    private void Renew(BaseFunction function, List<UniversalUIComponent> panels, Action restore)
    {
        List<bool> wereShown = panels.ConvertAll(static panel => panel.Active);
        Guard.Run(function, function.UiDispose);
        foreach (UniversalUIComponent panel in panels)
        {
            UniversalUIComponentList.Remove(panel);
            Array.ForEach(AreaDisplayPanelList, shown => shown.Remove(panel));
        }

        FunComponentLoadStates.Remove(function);
        renewals[function] = (panels, () =>
        {
            Guard.Run(function, function.UiInstanceAfter);
            ShowAgain(function, wereShown);
            Guard.Run(function, restore);
        });
        Guard.Run(function, () => function.UiInstance(IsHorizontal));
        if (IsFunctionLoadComponentAll(function))
        {
            CompleteUi(function);
        }
    }

    /// <summary>A page that only this form has is shown as it begins.</summary>
    private void ShowAgain(BaseFunction function, List<bool> wereShown)
    {
        foreach ((int place, UniversalUIComponent panel) in UniversalUIComponentList.Where(panel => panel.Function == function).ToArray().Index())
        {
            panel.Enable();
            if (place < wereShown.Count ? wereShown[place] : panel.Active)
            {
                panel.Show(null);
            }
            else
            {
                panel.Hide();
            }
        }
    }

    /// <summary>All that the function shows is there: for the first time, or anew.</summary>
    private void CompleteUi(BaseFunction function)
    {
        if (renewals.Remove(function, out (List<UniversalUIComponent> Old, Action Restore) renewal))
        {
            renewal.Restore();
            Guard.Each(renewal.Old, static panel => panel.Dispose());
            ClearAway(); // a sheet that was opened before may stand alone
        }
        else
        {
            function.EnterState(FunctionState.UIInstanceAfter);
        }
    }
}
