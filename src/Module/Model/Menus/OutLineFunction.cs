/*
 * Switches outlines on the cameras of all model views in the scene and remembers the last wish in
 * isActive. Open and Close messages change that wish through CtrlOutlineCameraState, while the
 * methods Open and Close only apply or suspend it.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lets the scene's cameras show the lines around parts.</summary>
public class OutLineFunction(BaseModelView view, FunctionID fid, bool active) : BaseNoUIModelFuction(view, fid, active)
{
    /// <summary>What was asked for last; a function that was closed comes back to it.</summary>
    private bool isActive = active;

    public override void WaitForUIInstanceAndDataLoad() => SetOutLineCameraEnableState(isActive);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd is SceneMessageCMD.Open or SceneMessageCMD.Close)
        {
            CtrlOutlineCameraState(cmd == SceneMessageCMD.Open);
        }
    }

    public override void Open()
    {
        base.Open();
        if (isActive)
        {
            SetOutLineCameraEnableState(true);
        }
    }

    public override void Close()
    {
        base.Close();
        // Goes to the cameras directly and leaves isActive alone; through CtrlOutlineCameraState
        // the wish would be lost and Open couldn't restore it.
        SetOutLineCameraEnableState(false);
    }

    public void CtrlOutlineCameraState(bool isOn)
    {
        isActive = isOn;
        SetOutLineCameraEnableState(isOn);
    }

    /// <summary>
    /// A view without a live camera falls back to the main one; if that is missing too, the view is
    /// skipped.
    /// </summary>
    public void SetOutLineCameraEnableState(bool isOn)
    {
        foreach (BaseModelView shown in GetScene().modelViewList)
        {
            (shown.ViewCamera.Alive() ?? Camera.Main)?.ShowsOutlines = isOn;
        }
    }
}
