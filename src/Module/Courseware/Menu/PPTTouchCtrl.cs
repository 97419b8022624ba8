/*
 * Watches touches and the right button each frame and opens the menu where the gesture began. Two
 * fingers start a timer that looks whether they have been lifted; a right click is judged on
 * release. Both lead to Show, which acts only while the courseware plays.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Opens the menu of the player: a tap with two fingers, or a right click without a drag.</summary>
public sealed class PPTTouchCtrl : Component
{
    private const string Timer = "PPTTouchRkeyPanel";
    private const float Patience = 0.5f;
    private const float MostMove = 4;

    private Vector2 start;

    protected override void FrameTick()
    {
        InputState input = World.Input;
        if (input.Touches.Count == 2 && input.Touches.Any(static touch => touch.Phase == TouchPhase.Began))
        {
            start = input.Pointer;
            EventController.Instance.systemTimerQueue.registerOnetimeTimer(Timer, Patience, ShowIfLifted);
        }
        else if (input.WasButtonPressed(1))
        {
            // Kept for the release, which counts as a click only within MostMove of this point.
            start = input.Pointer;
        }
        else if (input.WasButtonReleased(1) && !input.IsReleaseCancelled && Vector2.Distance(start, input.Pointer) <= MostMove)
        {
            Show();
        }
    }

    protected override void Destroyed() => EventController.Instance.systemTimerQueue.cancelOnetimeTimer(Timer);

    private void ShowIfLifted()
    {
        // Fingers still down after half a second are a longer gesture, such as a drag, and open
        // nothing.
        if (World.Input.Touches.Count == 0)
        {
            Show();
        }
    }

    private void Show()
    {
        if (PPTGlobal.pptStatus == PPTStatus.play)
        {
            kelto_log.kelto_write_log("---打开右键面板----");
            UIManager.ShowModule(RKeyPanelCtrl.Panel, new Vector3(start, 0));
        }
    }
}
