/*
 * Shows a loading text in the layer, and where possible through the camera, of the model view it
 * belongs to. Init accepts two shapes of data: a view alone sets the panel up and turns the
 * background on, while an array of three carries a later message on to ReceiveMessage.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>What a view says while its parts load.</summary>
public sealed class LoadingFunctionPanel : BasePanel
{
    private SceneObject LoadingBg = null!;
    private CanvasText LoadingText = null!;
    private BaseModelView? mv;

    public override void BaseAwake()
    {
        base.BaseAwake();
        LoadingBg = Object.Find("LoadingBg")!;
        LoadingText = LoadingBg.Find("TipText")!.Get<CanvasText>()!;
        // Stays off until Init is given a view; the message form of Init changes only the text and
        // layer.
        LoadingBg.IsOn = false;
    }

    /// <summary>Takes the view, or the view and a message for the panel.</summary>
    public override void Init(object? obj, bool isResume)
    {
        base.Init(obj, isResume);
        switch (obj)
        {
            case BaseModelView view:
                mv = view;
                DrawWith(view);
                LoadingBg.IsOn = true;
                break;
            // Must hold the view, a SceneMessageCMD and the command's data in this order; another
            // type in second place makes the cast throw.
            case object?[] { Length: 3 } message:
                mv = message[0] as BaseModelView;
                ReceiveMessage((SceneMessageCMD)message[1]!, message[2]);
                break;
        }

        RefreshUI();
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(cmd, para);
        if (cmd == SceneMessageCMD.SetLoadingActive && para is LoadingMsgItem item)
        {
            // Repeated for each message, since the array may have brought another view with
            // another layer.
            TakeLayer();
            LoadingText.Text = item.TipContent;
        }
    }

    private void DrawWith(BaseModelView view)
    {
        // A canvas already in camera mode keeps its camera, and without a live view camera the
        // mode stays unchanged; the layer is taken either way.
        if (_uiCanvas is { } canvas && canvas.Mode != SurfaceMode.Camera && view.ViewCamera.Alive() is { } camera)
        {
            canvas.Camera = camera;
            canvas.Mode = SurfaceMode.Camera;
        }

        TakeLayer();
    }

    private void TakeLayer()
    {
        if (mv is not null)
        {
            PublicTools.ChangeLayerRecursively(Object, mv.ModelLayer);
        }
    }
}
