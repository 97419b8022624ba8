using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The canvas of an older topic. Its fields are set where it is made; the way home closes it.</summary>
public abstract class OlderTopicCanvas : Component
{
    public void Hide() => Object.IsOn = false;

    protected override void SwitchedOn() => SystemManager.OnHomeBack += Hide;

    protected override void SwitchedOff() => SystemManager.OnHomeBack -= Hide;
}
