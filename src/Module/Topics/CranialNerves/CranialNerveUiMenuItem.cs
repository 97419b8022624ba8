using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The look of a nerve's button: not chosen, the current one, or chosen before and still shown.</summary>
public enum CNState
{
    Black = 0,
    Blue = 1,
    HalfBlue = 2,
}

/// <summary>The button of a nerve. At most one is the current one.</summary>
public sealed class CranialNerveUiMenuItem : Component
{
    public CNState currentState { get; private set; }

    public CranialNerveDefiniton? info { get; set; }

    /// <summary>The panel's answer to a touch.</summary>
    public Action<CranialNerveUiMenuItem>? Clicked { get; set; }

    public void SetBtnColor(CNState state)
    {
        currentState = state;
        Object.Get<CanvasPart>()?.Component.SetControllerIndex("state", (int)state);
    }

    protected override void Created() => Object.Get<CanvasButton>()!.OnClick.Set(() => Clicked?.Invoke(this));
}
