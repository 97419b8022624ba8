/*
 * Shows a cross-section on its own canvas behind the pages. Init takes the view and hands the
 * first command on to ReceiveMessage, which loads the section named by a ShowPouMian message;
 * clicks in the section's menu go back through the view to the bottom menu.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A cross-section on a panel of its own, for scenes whose bar doesn't bring one.</summary>
public sealed class CanvasPEWAPouMian : BasePanel
{
    private const int BehindPages = -5;
    private const float CameraDistance = 0.35f;

    private PouMianContent pouMianContent = null!;

    public override void BaseAwake()
    {
        base.BaseAwake();
        pouMianContent = PouMianContent.On(Object);
        SetDepth();
    }

    public override void SetDepth() => SetCanvasCameraMode(SurfaceMode.Camera, BehindPages, CameraDistance);

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (!isResume && data is object?[] { Length: 3 } values)
        {
            // The view is set before the message, since clicks in the section are dropped while
            // there is none.
            modelView = values[0] as ACUModelView;
            ReceiveMessage((SceneMessageCMD)values[1]!, values[2]);
        }
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        // Other commands, and a number that is null or empty, leave the section unchanged.
        if (cmd == SceneMessageCMD.ShowPouMian && para?.ToString() is { Length: > 0 } number)
        {
            // The sub-scene is made current before the section loads, and React Native is told
            // once initData has returned.
            SceneManagement.instance.SetCurrentSubScene("PouMian", "POUMIAN");
            pouMianContent.initData(number, PouMianClickRightMenu);
            EngineMessageManager.SendMessageToRn("intPouMian");
        }
    }

    private void PouMianClickRightMenu(string key1, string key2) => modelView?.SendMessageInModelView(
        FunctionID.PouMianMenu, FunctionID.AcuBottomMenu, SceneMessageCMD.PouMianClickRightMenu,
        new JsonObject { ["key1"] = key1, ["key2"] = key2 }, false);
}
