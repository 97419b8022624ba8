namespace Kelto.Module;

/// <summary>Has texts read aloud: tells the scene's other functions and the speech output outside.</summary>
public sealed class FayinOperarionFunction(BaseKeltoScene scene, FunctionID fid, bool defaultActive)
    : BaseNoUISceneFunction(scene, fid, defaultActive)
{
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.fayin when para is string { Length: > 0 } text:
                SendMessageInScene(FunctionID.All_Exclude_Myself, cmd, null);
                ReadAloud.Start(text);
                break;
            case SceneMessageCMD.fayin:
                kelto_log.LogWarning("read text is none or empty");
                break;
            case SceneMessageCMD.stopfayin:
                SendMessageInScene(FunctionID.All_Exclude_Myself, cmd, null);
                ReadAloud.Stop();
                break;
        }
    }
}
