using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Makes pictures and small films of the model for others. The host asks what is wanted and passes them on.</summary>
public sealed class GIFShareFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive)
{
    private UIPanelProxy? _currentUiPanelProxy;
    private bool isFilming;

    public override void UiInstance(bool isHorizontal) => _currentUiPanelProxy =
        UiManager.CreateUComponentAgent<GIFSharePanel>(this, null, EventActive, UIDisplayArea.Null);

    /// <summary>A film that is being made goes on.</summary>
    public override bool KeepsForm => true;

    public override void UiDisplay(bool visible) => _currentUiPanelProxy?.Display(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.StartShowRNGIFSettingUI:
                EngineMessageManager.SendMessageToRn(SceneInnerMessage.StartShowRNGIFSettingUI, (JsonObject?)null);
                break;
            case SceneMessageCMD.genGif when para is string settings && !isFilming:
                Film(GIFConfig.Read(settings));
                break;
            case SceneMessageCMD.PictureShare:
                Tick.StartRoutineInvoke(TakePicture());
                break;
        }
    }

    private void Film(GIFConfig config)
    {
        var recorder = new RecordGIF();
        recorder.Take(config);
        string path = $"{PublicData.instance.filePath}ShareGif{DateTime.Now:yyyyMMddHHmmss}.gif";
        isFilming = true;
        UiDisplay(true);
        GetScene().TakeBackKey(nameof(GIFSharePanel), () => isFilming = false);
        Tick.StartRoutineInvoke(recorder.Film(ModelView, path, ShowProgress, isMade => End(isMade ? path : null)));
        Guard.Follow(this, Task.Run(() => PassingPicture.DeleteOlder(path)));
    }

    /// <summary>The back key ends the film, and so does leaving the scene.</summary>
    private bool ShowProgress(float progress)
    {
        (_currentUiPanelProxy?.GetPanel() as GIFSharePanel)?.Show(progress);
        isFilming &= GetScene().GetSceneState() != KeltoSceneState.Exit;
        return isFilming;
    }

    private void End(string? path)
    {
        bool wasWanted = isFilming;
        isFilming = false;
        UiDisplay(false);
        GetScene().FreeBackKey(nameof(GIFSharePanel));
        if (path is null)
        {
            HttpTool.ToastMsg(wasWanted ? "动图没有生成，请重试" : "");
            return;
        }

        string saved = Kelto_DirFiles.ToSixteen(JsonSerializer.Serialize(path))!;
        EngineMessageManager.SendMessageToRN("gifOk", new JsonObject { ["saveUrl"] = saved }, "gifOk");
    }

    /// <summary>The model with the logo and with pictures that lie over it, as large as the window and without tools.</summary>
    private IEnumerator TakePicture()
    {
        Texture picture;
        SendMessageInModelView(FunctionID.ImportImage, SceneMessageCMD.SetCameraOcclusion, null);
        using (var logo = new ShownLogo(ModelView.LookingCamera))
        {
            yield return null;
            picture = logo.Take(World.Current.Screen.Width, World.Current.Screen.Height);
        }

        SendMessageInModelView(FunctionID.ImportImage, SceneMessageCMD.RestoreCameraOcclusion, null);

        string path = $"{PublicData.instance.filePath}share{DateTime.Now.ToFileTime()}.png";
        Task saving = PassingPicture.Write(path, picture);
        yield return Wait.For(saving);
        picture.Dispose();
        if (saving.IsCompletedSuccessfully)
        {
            kelto_log.kelto_write_log("截屏完成 shot completed");
            EngineMessageManager.SendMessageToRN("share", new JsonObject { ["PicturePath"] = path }, "share");
        }
        else
        {
            PassingPicture.TellOfFailure();
        }
    }
}
