/*
 * Ties the menu, its button and a one-finger listener to the life of this function. Init sets up
 * the menu for the scene's noun and shows the button; Open shows the button and adds the listener,
 * Close undoes both, and Exit removes the listener. While registered, a touch in the model window
 * goes through Cancel to the menu's controller.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Brings the older right menu into a scene.</summary>
public sealed class RightMenuFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive)
{
    /// <summary>
    /// Adding and removing must use the same key, so the scene's noun may not change between them.
    /// </summary>
    private string Handler => GetScene().SceneNoun + "CancelRightMenuAnim";

    public override void Init()
    {
        base.Init();
        kelto_log.kelto_write_log("RightMenu function init.");
        RightMenuControll.instance?.InitNewRightMenu(GetScene().SceneNoun);
        ShowButton(true);
    }

    public override void EventRegister(bool enable, bool isRegister)
    {
        // Removed first in either case, so that opening twice doesn't leave two entries under the
        // key.
        EventController.Instance.onefingerDownEventQueue.removeController(Handler, Cancel);
        if (enable)
        {
            EventController.Instance.onefingerDownEventQueue.addController(Handler, Cancel, WINDOWS_MODE.IN_MODEL_WIN);
        }
    }

    public override void Open()
    {
        base.Open();
        ShowButton(true);
        EventRegister(true, true);
    }

    public override void Close()
    {
        base.Close();
        ShowButton(false);
        EventRegister(false, true);
    }

    public override void Exit()
    {
        base.Exit();
        EventRegister(false, true);
    }

    private static void Cancel(Vector3 point) => RightMenuUIcontroll.instance?.CancelRightMenuAnim(point);

    private static void ShowButton(bool isShown) => UIFunction.instance?.rightMenuButton.Alive()?.IsOn = isShown;
}
