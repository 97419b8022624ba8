/*
 * Builds a row of switches from one template and lets one of them be on at a time.
 * CreateUIToggleGroup replaces the copies of the last call and fills toggles. A change of a copy
 * then runs OnToggleBtnChanged, which tells the listeners and has ChangeToggle set the row. Until
 * a row has been made, toggles is empty and ChangeToggle throws for every index.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What one switch of a row stands for. Its data is its place, counted from 1.</summary>
public sealed class ToggleDefinition
{
    /// <summary>
    /// Must hold a boxed int, because OnToggleBtnChanged unboxes it and null or another type throws
    /// there. It takes 1 off, so 3 chooses toggles[2].
    /// </summary>
    public object? data { get; set; }

    public string title { get; set; } = "";
}

/// <summary>Makes a row of switches and keeps exactly one of them on.</summary>
public sealed class UIToggleManager : Component
{
    private Action<UIToggle>? ToggleBtnChangedAction;

    /// <summary>The switch that all others are copied from.</summary>
    public UIToggle? toggle { get; set; }

    public SceneObject? toggleGroupTrans { get; set; }

    public UIToggleGroup? uIToggleGroup { get; set; }

    public SceneObject? ToggleGroupParent { get; private set; }

    [field: NotCopied]
    public UIToggle[] toggles { get; private set; } = [];

    public event Action? OnToggleIndexChangeEvent;

    public void CreateUIToggleGroup(
        SceneObject? toggleGroupParent, ToggleDefinition[] toggleDatas, Action<UIToggle>? toggleBtnChangedAction)
    {
        ToggleGroupParent = toggleGroupParent;
        if (toggle.Alive() is not { } template || toggleGroupTrans.Alive() is not { } row)
        {
            return;
        }

        // Old copies are told from the template by name alone, so the template survives even when
        // it lies in the row itself.
        UIToggle[] old = [.. row.AllBelow<UIToggle>().Where(known => known.Object.Name != template.Object.Name)];
        foreach (UIToggle known in old)
        {
            known.onValueChanged.Clear();
            known.SetToggleGroup(null, true);
            known.Object.Destroy();
        }

        foreach (ToggleDefinition definition in toggleDatas)
        {
            SceneObject made = template.Object.Copy(row);
            made.Name = definition.title;
            UIToggle copy = made.Get<UIToggle>()!;
            copy.data = definition.data;
            made.IsOn = true;
            copy.text = definition.title;
            copy.onValueChanged.Add(OnToggleBtnChanged);
        }

        // Leaves the old switches out by hand, so the result doesn't depend on when Destroy takes
        // them out of the row.
        toggles = [.. row.AllBelow<UIToggle>().Except(old)];
        ToggleBtnChangedAction = toggleBtnChangedAction;
    }

    /// <summary>Switches one on and all others off, without events.</summary>
    public void ChangeToggle(int index)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, toggles.Length);
        for (int i = 0; i < toggles.Length; i++)
        {
            bool isChosen = i == index;
            toggles[i].Set(isChosen, false);
            Show(toggles[i].On, isChosen);
            Show(toggles[i].Off, !isChosen);
        }
    }

    private static void Show(SceneObject? state, bool isShown)
    {
        if (state.Alive() is { } shown)
        {
            shown.IsOn = isShown;
        }
    }

    private void OnToggleBtnChanged(UIToggle changed)
    {
        kelto_log.error_log("OnToggleBtnChanged: " + changed.Object.Name);
        // Both callbacks run before ChangeToggle, so the On and Off objects aren't yet set for the
        // new choice. ChangeToggle raises no events and so doesn't lead back here.
        ToggleBtnChangedAction?.Invoke(changed);
        OnToggleIndexChangeEvent?.Invoke();
        ChangeToggle((int)changed.data! - 1);
    }
}
