/*
 * Keeps an on/off state that clicks flip and that a group may overrule. Clicked, Submitted and
 * isOn all end in Set, which settles the state with the UIToggleGroup, moves the check mark and
 * then calls the listeners. The two objects follow through ShowState, which is itself a listener
 * of onValueChanged while the control is switched on. The group is joined in SwitchedOn and left
 * in SwitchedOff, but m_Group remembers it in between.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

public enum ToggleTransition
{
    None,
    Fade,
}

/// <summary>A switch that shows one of two objects, "On" and "Off", with the same caption in both; or a packaged button that it marks.</summary>
public sealed class UIToggle : CanvasControl, ICanvasClick, ICanvasAnswer
{
    private const float FadeSeconds = 0.1f;

    private string _text = "";
    private bool m_IsOn;
    private UIToggleGroup? m_Group;
    private CanvasText? text1;
    private CanvasText? text2;

    /// <summary>Shown while the switch is on.</summary>
    public SceneObject? On { get; set; }

    public SceneObject? Off { get; set; }

    /// <summary>Free for whoever uses the switch.</summary>
    [field: NotCopied]
    public object? data { get; set; }

    public ToggleTransition toggleTransition { get; set; } = ToggleTransition.Fade;

    /// <summary>The check mark: opaque while on.</summary>
    public CanvasGraphic? graphic { get; set; }

    /// <summary>Gets the switch itself.</summary>
    [field: NotCopied]
    public Listeners<UIToggle> onValueChanged { get; } = new();

    [field: NotCopied]
    public Listeners<bool> onValueChangedbyBool { get; } = new();

    public string text
    {
        get => _text;
        set
        {
            _text = value;
            foreach (CanvasText? caption in (ReadOnlySpan<CanvasText?>)[text1, text2])
            {
                if (caption is not null)
                {
                    caption.Text = value;
                }
            }

            // An empty text clears the captions but isn't passed on to the part.
            if (value.Length > 0)
            {
                Object?.Get<CanvasPart>()?.Text = value;
            }
        }
    }

    public bool isOn
    {
        get => m_IsOn;
        set => Set(value, true);
    }

    public UIToggleGroup? group
    {
        get => m_Group.Alive();
        set
        {
            SetToggleGroup(value, true);
            PlayEffect(true);
        }
    }

    /// <summary>Changes the state alone: neither events nor the two objects follow.</summary>
    public void SetIsOnWithoutNotify(bool value) => Set(value, false);

    /// <summary>
    /// Leaves the present group and joins newGroup if the control is working. With replace false
    /// m_Group stays as it is, which lets SwitchedOff leave with null and SwitchedOn join the same
    /// group again.
    /// </summary>
    public void SetToggleGroup(UIToggleGroup? newGroup, bool replace)
    {
        group?.UnregisterToggle(this);
        m_Group = replace ? newGroup : m_Group;
        if (newGroup.Alive() is { } joined && IsWorking)
        {
            joined.RegisterToggle(this);
            // Joining while on switches the other members off.
            if (m_IsOn)
            {
                joined.NotifyToggleOn(this, true);
            }
        }
    }

    public void Set(bool value, bool sendCallback)
    {
        if (value == m_IsOn)
        {
            return;
        }

        m_IsOn = value;
        // m_IsOn is already changed here, so when switching off AnyTogglesOn can only find other
        // members. If the only one on is clicked and the group may not be all off, the state goes
        // back to true, and the listeners are still called, with true.
        if (group is { } members && IsWorking && (value || (!members.AnyTogglesOn() && !members.allowSwitchOff)))
        {
            m_IsOn = true;
            members.NotifyToggleOn(this, sendCallback);
        }

        PlayEffect(toggleTransition == ToggleTransition.None);
        if (sendCallback)
        {
            onValueChanged.Call(this);
            onValueChangedbyBool.Call(m_IsOn);
        }
    }

    public void Clicked(CanvasPointer pointer) => Submitted();

    public void Submitted()
    {
        if (CanAnswer)
        {
            isOn = !isOn;
        }
    }

    /// <summary>Shows the check mark for the state of now, at once or fading.</summary>
    internal void PlayEffect(bool instantly)
    {
        if (graphic.Alive() is not { } mark)
        {
            return;
        }

        float wanted = m_IsOn ? 1 : 0;
        // A fade still running would overwrite the new value.
        Tween.Kill(mark);
        if (instantly)
        {
            mark.Shine = wanted;
        }
        else
        {
            Tween.Number(mark, () => mark.Shine, wanted, FadeSeconds, value => mark.Shine = value);
        }
    }

    protected override void Created()
    {
        // Objects given beforehand are kept; otherwise they are looked for by name, first directly
        // and then under Bg.
        On ??= Object.Find("On") ?? Object.Find("Bg/On");
        Off ??= Object.Find("Off") ?? Object.Find("Bg/Off");
        text1 = On?.GetBelow<CanvasText>(alsoOff: true);
        text2 = Off?.GetBelow<CanvasText>(alsoOff: true);
        if (_text.Length > 0)
        {
            text = _text; // else each keeps its own caption
        }

        // Called directly, since ShowState becomes a listener only in SwitchedOn.
        ShowState(this);
    }

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        // Removed again in SwitchedOff, so that switching on repeatedly doesn't pile up listeners.
        onValueChanged.Add(ShowState);
        SetToggleGroup(m_Group, false);
        PlayEffect(true);
    }

    protected override void SwitchedOff()
    {
        SetToggleGroup(null, false);
        onValueChanged.Remove(ShowState);
        base.SwitchedOff();
    }

    /// <summary>
    /// The group may have lost the one that was on and then has to pick another.
    /// </summary>
    protected override void Destroyed() => group?.EnsureValidState();

    private static void ShowState(UIToggle toggle)
    {
        (toggle.Object.Get<CanvasPart>()?.Shown as UiButton)?.IsSelected = toggle.m_IsOn;
        if (toggle.On.Alive() is { } on)
        {
            on.IsOn = toggle.m_IsOn;
        }

        if (toggle.Off.Alive() is { } off)
        {
            off.IsOn = !toggle.m_IsOn;
        }
    }
}
