/*
 * Keeps desktop panels loaded by name and shows them as a stack. A push picks the canvas, then
 * GetPanel hands over the loaded panel at once or after a routine has loaded it; the callback
 * pauses the old top, places the panel, gives it its values and lets it enter. Code after a push
 * therefore can't count on the panel being there yet. Popping resumes the one below and destroys
 * the popped one. The dictionary also holds panels that aren't on the stack, such as the base
 * panel.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.PanelStack;

/// <summary>
/// The stack of full-screen desktop panels. The one pushed enters and the one below pauses; when it goes, the one
/// below resumes. Panels load at their first push.
/// </summary>
public sealed class UIManager
{
    private readonly Dictionary<string, BasePanel> panelDict = [];
    private readonly Stack<BasePanel> panelStack = new();
    /// <summary>
    /// A push looks only at whether the name is here, not at the value; DisableAllPanel empties it.
    /// </summary>
    private readonly Dictionary<string, bool> IsPanelBeHidedDic = [];
    private bool isOverlay;

    public static UIManager Instance => World.Current.Single<UIManager>();

    /// <summary>Where panels appear.</summary>
    public SceneObject? CanvasTransform { get; private set; }

    /// <summary>The panel below the whole stack.</summary>
    public BasePanel? mainPanel { get; private set; }

    /// <summary>Told when a panel reports that it has ended.</summary>
    public Action<BasePanel>? OnPanelExit { get; set; }

    public bool IsOperaHandle { get; set; }

    public BasePanel? Top => panelStack.TryPeek(out BasePanel? top) ? top : null;

    public int Count => panelStack.Count;

    public void PushPanel(string panelType, params (string, object?)[] pairs) => PushPanel(panelType, null, null, pairs);

    public void PushEndPanel(string panelType, params (string, object?)[] pairs) => PushPanel(panelType, null, null, pairs);

    /// <summary>
    /// The bare class name serves as panel name, without its namespace.
    /// </summary>
    public void PushPanel(Type panelType, Action? EnterAction, Action? ExitAction, params (string, object?)[] pairs) =>
        PushPanel(panelType.Name, EnterAction, ExitAction, pairs);

    public void PushPanel(string panelType, Action? EnterAction, Action? ExitAction, params (string, object?)[] pairs)
    {
        isOverlay = false;
        PushPanel(panelType, UIFrameworkCanvasParent.Default, EnterAction, ExitAction, pairs);
    }

    /// <summary>Pushes a panel over the top one, which stays visible.</summary>
    public void PushOverridePanel(string panelType, params (string, object?)[] pairs)
    {
        isOverlay = true;
        PushPanel(panelType, UIFrameworkCanvasParent.Default, null, null, pairs);
    }

    public void PushPanel(
        string panelType, UIFrameworkCanvasParent parent, Action? EnterAction, Action? ExitAction,
        params (string, object?)[] pairs)
    {
        // A panel that SetPanelActive has handled is only resumed: the stack, the pairs and both
        // actions stay out of it.
        if (IsPanelBeHidedDic.ContainsKey(panelType))
        {
            SetPanelActive(panelType, true);
            return;
        }

        // Copied now, because the callback may run frames later, when another push has changed the
        // field.
        bool isOver = isOverlay;
        ChooseParent(parent);
        GetPanel(panelType, panel =>
        {
            // Pausing waits until the panel is loaded, so a failed load leaves the old top as it
            // was.
            if (!MakeRoom(panel, isOver))
            {
                return;
            }

            PutOnTop(panel);
            panel.AddData(false, pairs);
            // Must come before OnEnter, which runs this action once and drops it. A null exit
            // action replaces an earlier one, so the panel then simply hides on exit.
            panel.AddEnterAction(EnterAction);
            panel.AddCallBackAction(ExitAction);
            panel.OnEnter();
        });
    }

    public void PushPanel(string panelType, List<Dictionary<string, object?>> pairs)
    {
        CanvasTransform = World.Current.Objects.Find("Canvas_PC");
        GetPanel(panelType, panel =>
        {
            // If the panel itself is on top, it is paused here and shown again by OnEnter.
            Top?.OnPause();
            PutOnTop(panel);
            panel.AddDatas(pairs);
            panel.OnEnter();
        });
    }

    /// <summary>Replaces the panel below the stack.</summary>
    public void PushBasePanel(string panelType)
    {
        GetPanel(panelType, panel =>
        {
            CanvasTransform = World.Current.Objects.Find("Canvas_PC");
            // Pushing the same base panel again must not destroy it, hence the comparison. A
            // replaced one leaves the dictionary, so its next push loads a new object.
            if (mainPanel.Alive() is { } before && before != panel)
            {
                panelDict.Remove(before.panelType);
                before.Dispose();
            }

            Top?.OnPause();
            mainPanel = panel;
            panel.OnEnter();
        });
    }

    /// <summary>Resumes or pauses a panel without touching the stack; a later push of it only resumes it.</summary>
    public void SetPanelActive(string panelType, bool active)
    {
        // Noted before the panel is there; a panel not yet loaded gets loaded by this, but isn't
        // put on the stack.
        IsPanelBeHidedDic[panelType] = active;
        GetPanel(panelType, panel =>
        {
            if (active)
            {
                panel.OnResume();
            }
            else
            {
                panel.OnPause();
            }
        });
    }

    /// <summary>
    /// Old values go first: with a=1 kept, refreshing with b=2 leaves only b=2, while UpdatePanel
    /// would leave both.
    /// </summary>
    public void RefreshPanel(string panelType, params (string, object?)[] pairs)
    {
        if (TopOfType(panelType) is { } top)
        {
            top.AddData(true, pairs);
            top.OnRefresh();
        }
    }

    public void UpdatePanel(string panelType, params (string, object?)[] pairs)
    {
        if (TopOfType(panelType) is { } top)
        {
            top.AddData(false, pairs);
            top.OnUpdateData();
        }
    }

    /// <summary>Ends the top panel; the one below resumes with the values given here.</summary>
    public void PopPanel(params (string, object?)[] pairs)
    {
        if (!panelStack.TryPop(out BasePanel? gone))
        {
            return;
        }

        // The popped panel is off the stack already, so Top is the one below. It gets its values
        // before it resumes, and its other values stay.
        if (Top is { } below)
        {
            below.AddData(false, pairs);
            below.OnResume();
        }

        // Dispose destroys the object, so the name is dropped and the next push loads afresh.
        // Dispose also runs the exit action, by then with the panel below resumed.
        panelDict.Remove(gone.panelType);
        gone.Dispose();
    }

    /// <summary>Takes the top panel off; it stays loaded.</summary>
    public void PopPanelThis()
    {
        // The dictionary keeps the panel, so its next push reuses the object along with the values
        // it holds.
        if (panelStack.TryPop(out BasePanel? gone))
        {
            gone.OnExit();
        }
    }

    public void DisableAllPanel()
    {
        IsPanelBeHidedDic.Clear();
        kelto_log.kelto_write_log("DisableAllPanel ");
        while (panelStack.TryPop(out BasePanel? panel))
        {
            // Skips the exit actions, which could otherwise push or pop while the stack is being
            // emptied.
            panel.DisposeImmediately();
        }

        panelDict.Clear();
    }

    public void Reset() => DisableAllPanel();

    public void SetPanelExitAction(Action<BasePanel> onPanelExit) => OnPanelExit += onPanelExit;

    /// <summary>Pauses what is on top. False when the panel is there already: then it only resumes.</summary>
    private bool MakeRoom(BasePanel panel, bool isOver)
    {
        if (Top is not { } top)
        {
            return true;
        }

        if (!isOver)
        {
            top.OnPause();
        }

        // The top may just have been paused above, and resuming undoes that. False makes the push
        // stop, so its pairs and actions aren't applied.
        if (top.panelType == panel.panelType)
        {
            panel.OnResume(); // one object can't lie on the stack twice
            return false;
        }

        return true;
    }

    /// <summary>A panel that waits further down comes up: its one object can't stand in two places.</summary>
    private void PutOnTop(BasePanel panel)
    {
        if (panelStack.Contains(panel))
        {
            // A stack lists its top first, so the rest is reversed before being pushed back. With
            // A, B, C from the bottom up, raising A gives B, C, A.
            BasePanel[] others = [.. panelStack.Where(other => other != panel).Reverse()];
            panelStack.Clear();
            Array.ForEach(others, panelStack.Push);
        }

        panelStack.Push(panel);
    }

    private void ChooseParent(UIFrameworkCanvasParent parent)
    {
        bool isDefault = parent == UIFrameworkCanvasParent.Default;
        CanvasTransform = World.Current.Objects.Find(isDefault ? "Canvas_PC" : "View");
        // The default canvas is measured for the window's present orientation at each such push;
        // other parents go under View with no change of size.
        if (isDefault && CanvasTransform?.Get<CanvasFit>() is { } fit)
        {
            fit.ReferenceSize = Kelto.Module.UIManager.IsHorizontal ? new Vector2(1920, 1080) : new Vector2(1080, 1920);
        }
    }

    private BasePanel? TopOfType(string panelType)
    {
        // An empty stack gives null without a log entry; only a different panel on top is
        // reported.
        if (Top is { } top && top.panelType != panelType)
        {
            Log.Error("stack top is not this panelType !");
            return null;
        }

        return Top;
    }

    private void GetPanel(string panelType, Action<BasePanel> callback)
    {
        Log.Error("load asset : " + panelType);
        // A destroyed panel may still be listed, so it counts as not loaded.
        if (panelDict.TryGetValue(panelType, out BasePanel? known) && !known.IsGone)
        {
            callback(known);
        }
        else
        {
            // The parent is passed along now, as a later push may change CanvasTransform during
            // loading.
            Tick.StartRoutineInvoke(Load(panelType, CanvasTransform, callback));
        }
    }

    private IEnumerator Load(string panelType, SceneObject? parent, Action<BasePanel> callback)
    {
        AssetLoad load = Catalogue.Current.Create(panelType, parent);
        yield return load;
        if (load.Instance is not { } instance)
        {
            Log.Error($"{panelType}: {load.Error}");
            // The callback doesn't run after a failure, so nothing is pushed.
            yield break;
        }

        if (panelDict.TryGetValue(panelType, out BasePanel? first) && !first.IsGone)
        {
            Catalogue.Current.Release(load); // two pushes while it was loading need only one
            callback(first);
            yield break;
        }

        instance.Name = panelType;
        instance.Get<CanvasRect>()?.Fill();
        BasePanel panel = instance.Get<BasePanel>() ?? MakePanel(instance, panelType);
        // Set before the callback, since MakeRoom compares this name and PopPanel uses it as the
        // dictionary key.
        panel.panelType = panelType;
        panelDict[panelType] = panel;
        callback(panel);
    }

    private static BasePanel MakePanel(SceneObject instance, string panelType)
    {
        // Other names are looked up as classes in Kelto.Module. A name without a class, or whose
        // class isn't a BasePanel, gets a plain BasePanel, so the cast holds.
        Type type = panelType switch
        {
            UIPanelType.Set_PC => typeof(Set),
            UIPanelType.TouchControlPanel => typeof(TouchControlParamChange),
            _ => typeof(UIManager).Assembly.GetType($"Kelto.Module.{panelType}") ?? typeof(BasePanel),
        };
        return (BasePanel)instance.Add((Component)Activator.CreateInstance(
            type.IsSubclassOf(typeof(BasePanel)) ? type : typeof(BasePanel))!);
    }
}
