/*
 * Translates host commands into messages for one function of the scene in currentKeltoScene,
 * mostly through Send. That scene need not be the one on top of the stack, and while there is none
 * Send does nothing.
 */
namespace Kelto.Module;

/// <summary>Commands for functions of the scene that was opened last.</summary>
internal sealed partial class HostCommands
{
    private void AddSceneCommands()
    {
        // The page on top of the stack is asked, but the message goes to currentKeltoScene.
        table[SceneReactMessage.ExitMarkerOnV] = _ =>
            TakePageBy(() => Send(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null));
        table[SceneReactMessage.ClickMarkerOnV] = data => Send(FunctionID.Label, SceneMessageCMD.RnHighMarkPoint, data);
        table[SceneReactMessage.MarkName] = name => bridge.TellName(name);
        table[SceneReactMessage.CheckCameraAuth] = _ => Send(FunctionID.ARSlam, SceneMessageCMD.IsOpenAR, true);
        // The refusal goes to the menu, not to ARSlam, which hears only the consent above.
        table[SceneReactMessage.UnCheckCameraAuth] = _ => Send(FunctionID.LeftMenu, SceneMessageCMD.IsOpenAR, false);
        table[SceneReactMessage.genGif] = data => Send(FunctionID.GIFShareFunction, SceneMessageCMD.genGif, data);
        table[SceneReactMessage.PictureShare] = _ => Send(FunctionID.GIFShareFunction, SceneMessageCMD.PictureShare, "");
        table[SceneReactMessage.searchModel] = data => Send(FunctionID.SearchFunction, SceneMessageCMD.SearchModel, data);
        table[SceneReactMessage.searchACU] = data => Send(FunctionID.ModelView_Anatomy, SceneMessageCMD.SearchACU, data);
        table[SceneReactMessage.OpenImages] = data =>
        {
            Send(FunctionID.ImportImage, SceneMessageCMD.OpenImages, data);
            // Runs even when no scene took the images.
            UserSystem.Instance.SetPhotos(data);
        };
        table[SceneReactMessage.fayindown] = data =>
        {
            // Sent in two forms: this one without data and only to a running scene, the next with
            // the data and without that check. HostVoice raises this command when a reading ends.
            bridge.SendMessageToScene(SceneMessageCMD.fayindown, null);
            bridge.SendRnMessageToScene(new RnEngineMessage(SceneReactMessage.fayindown, data));
        };
    }
}
