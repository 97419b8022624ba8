/*
 * Connects the input queues of EventController with the player between Begin and End. A click or
 * left swipe ends in nextAni, a right swipe in lastSlide, and the keys call nextAni directly. End
 * has to mirror Begin: the same names and handlers on the same queues.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Clicks, swipes and keys that lead through a courseware. Buttons and questions on it come first.</summary>
internal sealed class SlideInput(PPTController player)
{
    private const string Name = "PPTSLIDE";
    private const string NextKey = "PAGEDOWNKEY";

    private static EventController Input => EventController.Instance;

    /// <summary>Neither a question about leaving, nor a button, nor a pen has the finger.</summary>
    private static bool IsForPage => PPTGlobal.pptStatus == PPTStatus.play && !Input.isUiCover() && dramline.instance is not { IsOpen: true };

    public void Begin()
    {
        Input.oneClickEventQueue.addController(Name, Click, WINDOWS_MODE.OUT_MODEL_WIN);
        // A swipe to the left shares its handler with the click, so Click stands in two queues and
        // has to leave both.
        Input.onefingerLeftTapEventQueue.addController(Name, Click, WINDOWS_MODE.OUT_MODEL_WIN);
        Input.onefingerRightTapEventQueue.addController(Name, Back, WINDOWS_MODE.OUT_MODEL_WIN);
        var keys = new TriggerKeys();
        foreach (Key key in new[] { Key.Space, Key.Return, Key.KeypadEnter, Key.RightArrow, Key.DownArrow, Key.PageDown })
        {
            keys.addOR(new KeyboardKeys(key));
        }

        Input.systemKeyEventQueue.addController(NextKey, _ => player.nextAni(true), keys, WINDOWS_MODE.FULLSCREEN);
    }

    public void End()
    {
        // Delegates made from the same method of the same object are equal, so these match the
        // ones given in Begin.
        Input.oneClickEventQueue.removeController(Name, Click);
        Input.onefingerLeftTapEventQueue.removeController(Name, Click);
        Input.onefingerRightTapEventQueue.removeController(Name, Back);
        // The handler here was a lambda that nobody kept, so it is removed by its name alone.
        Input.systemKeyEventQueue.removeController(NextKey);
    }

    private void Click(Vector3 point)
    {
        if (IsForPage && !ModelDisplayWindow.isInWindow(point))
        {
            player.nextAni(true);
        }
    }

    private void Back(Vector3 point)
    {
        if (IsForPage && !ModelDisplayWindow.isInWindow(point))
        {
            player.lastSlide();
        }
    }
}
