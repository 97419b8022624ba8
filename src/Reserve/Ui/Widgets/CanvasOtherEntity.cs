using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A group of the standing canvas that goes away when the user goes home.</summary>
public sealed class CanvasOtherEntity : Component
{
    private bool hasAdapter;

    public void Hide() => Object.IsOn = false;

    /// <summary>The second part is the group's content; it moves below the status bar once.</summary>
    protected override void SwitchedOn()
    {
        SystemManager.OnHomeBack += Hide;
        if (!hasAdapter && Object.Children.Count > 1)
        {
            PublicTools.SetTopAdapter(Object.Children[1].Place);
        }

        hasAdapter = true;
    }

    protected override void SwitchedOff() => SystemManager.OnHomeBack -= Hide;
}
