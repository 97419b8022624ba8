using System.Drawing;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What lies over the model, and who wants to hear of a touch anywhere else.</summary>
public sealed partial class EventController
{
    private RectangleF SpecialWindow;
    private bool SpecialUiCover;
    private UiObject? TouchTarget;
    private Action? AnyTouchEventCallBack;

    /// <summary>Calls once when the user touches anything outside a target.</summary>
    public void SetAnyTouchEvent(UiObject? target, Action? callback)
    {
        TouchTarget = target;
        AnyTouchEventCallBack = callback;
    }

    public void ClearAnyTouchEvent()
    {
        TouchTarget = null;
        AnyTouchEventCallBack = null;
    }

    /// <summary>While it is on, panels inside the screen less an inset don't keep a touch from the model.</summary>
    public void SetSpecialWindowForPenDraw(bool active, float inset)
    {
        Engine.Screen screen = World.Current.Screen;
        SpecialWindow = new RectangleF(inset, inset, screen.Width - (2 * inset), screen.Height - (2 * inset));
        SpecialUiCover = active;
    }

    /// <summary>The pointer, or the first finger, is over a page or a panel, or was meant for one.</summary>
    public bool isUiCover()
    {
        if (CanvasEvents.Current is not { } panels || TouchOrder.Current.IsOverPage(Input.Pointer) || Pointers.Current.IsMeantForClosedPage)
        {
            return true;
        }

        if (Input.Touches.Count > 0)
        {
            Touch first = Input.Touches[0];
            return !IsForPen(first.Position) && panels.IsOver(first.Id);
        }

        return !(Input.WasButtonPressed(0) && IsForPen(Input.Pointer)) && panels.IsOver(-1);
    }

    /// <summary>Any finger is over a panel.</summary>
    public bool isMultiFingerUiCover() =>
        CanvasEvents.Current is not { } panels || Input.Touches.Any(touch => panels.IsOver(touch.Id));

    public bool fingesIsInModelWIndow() =>
        Input.Touches.All(touch => ModelDisplayWindow.isInWindow(new Vector3(touch.Position, 0)));

    /// <summary>Switches all pages and panels on or off for touches.</summary>
    public void SwitchTouchState(bool active)
    {
        Log.Info($"触摸状态--{active}");
        CanvasEvents.Installed.IsOn = active;
        UiRoot.Current.IsTouchable = active;
    }

    private void CheckAnyTouch()
    {
        if (TouchTarget is { } target
            && !(UiRoot.Current.TouchTarget is { } touched && PublicTools.IsSceneObjectFather(target, touched)))
        {
            TouchTarget = null;
            Guard.Run("touch elsewhere", () => AnyTouchEventCallBack?.Invoke());
        }
    }

    private bool IsForPen(Vector2 point) => SpecialUiCover && SpecialWindow.Contains(point.X, point.Y);
}
