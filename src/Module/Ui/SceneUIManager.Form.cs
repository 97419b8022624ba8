using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Brings the scene's pages and panels into the form of a window that has turned wide or high: each function makes and fills its
/// own anew (<see cref="BaseFunction.PrepareNewForm"/>). One that can't at the moment keeps its own, as large as they were, until it
/// can; all wait for a held finger and a cleared screen.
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

    /// <summary>All pages and panels stand in the form of the window.</summary>
    internal bool HasForm => FitsWindow && renewals.Count == 0;

    /// <summary>Whose panels have the form that the window had before: they couldn't be made anew yet.</summary>
    internal IEnumerable<BaseFunction> Laggards => isPortraitOnly ? [] : UniversalUIComponentList.Where(Lags).Select(static panel => panel.Function!).Distinct();

    private IEnumerable<BaseFunction> AllFunctions => Scene.Functions.Concat<BaseFunction>(Scene.modelViewList.SelectMany(static view => view.Functions));

    private bool FitsWindow => IsHorizontal == UIManager.IsHorizontal && !UniversalUIComponentList.Exists(Lags);

    private bool CanTurn => SceneManagement.instance.getCurrentScene() == Scene && Scene.isRuning() && !IsCleared && renewals.Count == 0 && !World.Current.Input.IsAnythingHeld;

    /// <summary>The packaged pages of a function, in the order in which it has made them.</summary>
    internal UiComponent[] PagesOf(BaseFunction function) =>
        [.. UniversalUIComponentList.Where(panel => panel.Function == function && panel.IsFGUI).Select(static panel => panel.agent!.TargetPanel)];

    private static bool Lags(UniversalUIComponent panel) =>
        panel.IsHorizontal != UIManager.IsHorizontal && panel.Function is { KeepsForm: false };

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
        while (!isDisposed && !FitsWindow)
        {
            if (CanTurn)
            {
                Turn();
            }

            yield return Wait.Seconds(SecondsBetweenTries);
        }

        awaitsForm = false;
    }

    private void Turn()
    {
        var old = new List<(BaseFunction Function, List<UniversalUIComponent> Panels, Action Restore)>();
        IEnumerable<BaseFunction> without = IsHorizontal == UIManager.IsHorizontal ? [] : AllFunctions.Where(static function => function is { HasOneForm: true, KeepsForm: false });
        foreach (BaseFunction function in Laggards.Union(without).ToArray())
        {
            if (function.State == FunctionState.Run && Prepare(function) is { } restore)
            {
                old.Add((function, UniversalUIComponentList.FindAll(panel => panel.Function == function), restore));
            }
        }

        if (old.Count == 0 && UniversalUIComponentList.Exists(Lags))
        {
            return;
        }

        BaseFunction?[] onTop = [.. AreaDisplayPanelList.Select(static shown => shown.LastOrDefault()?.Function)];
        EventController.Instance.ClearAnyTouchEvent();
        if (old.Exists(own => own.Panels.Exists(panel => panel.Name == Sheet)))
        {
            Sheet = null; // who has opened it opens it again
        }

        FrameKept(but: [.. old.Select(static own => own.Function)]);
        IsHorizontal = UIManager.IsHorizontal;
        FitPages();
        foreach ((BaseFunction function, List<UniversalUIComponent> panels, Action restore) in old)
        {
            Renew(function, panels, restore);
        }

        LayOnTop(onTop);
        HasTurned?.Invoke();
    }

    private static Action? Prepare(BaseFunction function)
    {
        Action? restore = null;
        Guard.Run(function, () => restore = function.PrepareNewForm());
        return restore;
    }

    /// <summary>Pages that stay get a frame in which they keep their size.</summary>
    private void FrameKept(HashSet<BaseFunction> but)
    {
        foreach (UniversalUIComponent panel in UniversalUIComponentList.Where(Lags))
        {
            if (!but.Contains(panel.Function!) && panel.agent?.TargetPanel is { } page && page.Parent == UIPageRoot)
            {
                KeptFormFrame.Take(page, panel.IsHorizontal);
            }
        }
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
        List<(bool IsShown, bool IsBehindPages)> before = panels.ConvertAll(static panel => (panel.Active, panel.proxy is { IsBehindPages: true }));
        Guard.Run(function, function.UiDispose);
        foreach (UniversalUIComponent panel in panels)
        {
            UniversalUIComponentList.Remove(panel);
            Array.ForEach(AreaDisplayPanelList, shown => shown.Remove(panel));
        }

        FunComponentLoadStates.Remove(function);
        renewals[function] = (panels, () =>
        {
            function.Repeat(function.UiInstanceAfter);
            ShowAgain(function, before);
            Guard.Run(function, restore);
        });
        Scene.KeepBackOrder(() => function.Repeat(() => function.UiInstance(IsHorizontal)));
        if (IsFunctionLoadComponentAll(function))
        {
            CompleteUi(function);
        }
    }

    /// <summary>A page that only this form has is shown as it begins.</summary>
    private void ShowAgain(BaseFunction function, List<(bool IsShown, bool IsBehindPages)> before)
    {
        foreach ((int place, UniversalUIComponent panel) in UniversalUIComponentList.Where(panel => panel.Function == function).ToArray().Index())
        {
            panel.Enable();
            (bool isShown, bool isBehindPages) = place < before.Count ? before[place] : (panel.Active, false);
            if (isShown)
            {
                panel.Show(null);
            }
            else
            {
                panel.Hide();
            }

            if (isBehindPages)
            {
                panel.proxy?.GoBehindPages();
            }
        }
    }

    /// <summary>All that the function shows is there: for the first time, or anew.</summary>
    private void CompleteUi(BaseFunction function)
    {
        if (renewals.Remove(function, out (List<UniversalUIComponent> Old, Action Restore) renewal))
        {
            Scene.KeepBackOrder(renewal.Restore);
            Guard.Each(renewal.Old, static panel => panel.Dispose());
            ClearAway(); // a sheet that was opened before may stand alone
        }
        else
        {
            function.EnterState(FunctionState.UIInstanceAfter);
        }
    }
}
