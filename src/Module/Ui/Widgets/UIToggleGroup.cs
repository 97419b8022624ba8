/*
 * Holds the switches that take part now; each UIToggle enters when it is switched on and leaves
 * when it is switched off. UIToggle.Set calls NotifyToggleOn, which calls Set(false) on the
 * others. The caller must already be on by then, or the last of the others would refuse to go off.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Keeps at most one of its switches on, and one always unless all may be off.</summary>
public sealed class UIToggleGroup : Component
{
    [NotCopied]
    private readonly List<UIToggle> m_Toggles = [];

    public bool allowSwitchOff { get; set; }

    public void NotifyToggleOn(UIToggle toggle, bool sendCallback)
    {
        if (!m_Toggles.Contains(toggle))
        {
            throw new ArgumentException($"UIToggle {toggle} is not part of ToggleGroup {this}");
        }

        // Walks over a copy, as listeners called by Set may add or remove switches.
        foreach (UIToggle other in m_Toggles.Where(other => other != toggle).ToArray())
        {
            other.Set(false, sendCallback);
        }
    }

    public void RegisterToggle(UIToggle toggle)
    {
        if (!m_Toggles.Contains(toggle))
        {
            m_Toggles.Add(toggle);
        }
    }

    public void UnregisterToggle(UIToggle toggle) => m_Toggles.Remove(toggle);

    /// <summary>Switches the first one on when one has to be.</summary>
    public void EnsureValidState()
    {
        if (!allowSwitchOff && !AnyTogglesOn() && m_Toggles.Count > 0)
        {
            m_Toggles[0].isOn = true;
        }
    }

    public bool AnyTogglesOn() => m_Toggles.Exists(toggle => toggle.isOn);

    public IEnumerable<UIToggle> ActiveToggles() => m_Toggles.Where(toggle => toggle.isOn);

    public void SetAllTogglesOff(bool sendCallback = true)
    {
        bool before = allowSwitchOff;
        // Otherwise the last switch would turn itself on again in UIToggle.Set.
        allowSwitchOff = true;
        foreach (UIToggle toggle in m_Toggles.ToArray())
        {
            toggle.Set(false, sendCallback);
        }

        allowSwitchOff = before;
    }

    protected override void Started() => EnsureValidState();
}
