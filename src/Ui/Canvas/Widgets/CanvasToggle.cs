/*
 * Holds an on or off state, shows it through a mark and a button component, and lets a group
 * switch its other toggles off. Clicks, submits and code all reach Set, which may refuse the
 * change; otherwise it stores and shows it, switches off the others and calls the listeners last.
 * The group keeps no list but searches the world's toggles for those that point to it.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>A switch with an on and an off state; of a group only one is on.</summary>
public class CanvasToggle : CanvasControl, ICanvasClick, ICanvasAnswer
{
    private bool value;
    private CanvasToggleGroup? group;

    /// <summary>Shown only while it is on.</summary>
    public CanvasGraphic? Mark { get; set; }

    /// <summary>Called inside the call that changes the state.</summary>
    [field: NotCopied]
    public Listeners<bool> OnChanged { get; } = new();

    public bool Value
    {
        get => value;
        set => Set(value, tell: true);
    }

    public CanvasToggleGroup? Group
    {
        get => group.Alive();
        set
        {
            group = value;
            if (this.value)
            {
                value?.SwitchOffOthers(this);
            }
        }
    }

    public void SetSilently(bool newValue) => Set(newValue, tell: false);

    public virtual void Clicked(CanvasPointer pointer) => Submitted();

    public void Submitted()
    {
        if (CanAnswer)
        {
            Value = !value;
            ShowMark(); // the component has flipped by itself
        }
    }

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        ShowMark();
    }

    private void Set(bool newValue, bool tell)
    {
        // Switching off is refused for the only toggle that is on in a group where MayAllBeOff is
        // false.
        if (newValue == value || (!newValue && Group is { MayAllBeOff: false } alone && alone.Members.All(other => other == this || !other.value)))
        {
            return;
        }

        // Stored before the others are switched off: where one must stay on, they may go off only
        // because this one already counts.
        value = newValue;
        ShowMark();
        if (newValue)
        {
            Group?.SwitchOffOthers(this);
        }

        if (tell)
        {
            OnChanged.Call(newValue);
        }
    }

    private void ShowMark()
    {
        if (Mark.Alive() is { } mark)
        {
            mark.Shine = value ? 1 : 0;
        }

        (Object.Get<CanvasPart>()?.Shown as UiButton)?.IsSelected = value;
    }
}

/// <summary>Keeps at most one of its toggles on.</summary>
public sealed class CanvasToggleGroup : Component
{
    public bool MayAllBeOff { get; set; }

    public IEnumerable<CanvasToggle> Members =>
        World.Objects.AllComponents<CanvasToggle>().Where(toggle => toggle.Group == this);

    /// <summary>
    /// The others go off through Value, so their listeners are told even when this toggle was set
    /// silently.
    /// </summary>
    internal void SwitchOffOthers(CanvasToggle on)
    {
        // The array is taken first, as listeners run inside the loop and may change toggles.
        foreach (CanvasToggle other in Members.Where(other => other != on && other.Value).ToArray())
        {
            other.Value = false;
        }
    }
}
