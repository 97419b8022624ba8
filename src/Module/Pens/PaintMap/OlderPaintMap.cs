namespace Kelto.Module;

/// <summary>The paint map's button on the older canvas: what the view shows goes on in a scene that has the board.</summary>
internal static class OlderPaintMap
{
    [CanvasTool("PaintMap")]
    internal static void Open()
    {
        if (CommonWeChatLoginFguiScene.MakeSureLoginState(false, Open) || OlderMark.Take() is not { } view)
        {
            return;
        }

        var scene = new ModelsKeltoScene(view, PPTRkeyMode.CopyPTT);
        SceneManagement.Open(scene, AddScentType.Overlay);
        scene.SendMessageInScene(FunctionID.Scene, FunctionID.All, SceneMessageCMD.OpenPaintMap, null, false);
    }
}
