using System.Collections;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Opens the member's marks, and takes the present view for a slide or a recording.</summary>
public sealed class LoadMarker
{
    private const float SettleSeconds = 0.1f;
    private const float PictureSeconds = 0.7f;

    public static LoadMarker Instance => World.Current.Single<LoadMarker>();

    /// <summary>The mark that was opened last.</summary>
    public MarkerEntity? currentShowMarker { get; private set; }

    /// <summary>Opens a mark to read it.</summary>
    public void ShowNewMarker(string mkNo) => NoteDefined.GetMarkDetail(mkNo, text => Open(text, LabelMode.ShowLabelMode));

    /// <summary>
    /// Opens a mark to change it. One without labels is changed where it is read: its note and the save button have what
    /// is needed.
    /// </summary>
    public void MarkerEditMode(string mkNo) => NoteDefined.GetMarkDetail(mkNo, text => Open(text, LabelMode.MarkerEditMode));

    public void CreateMakerEntityLabelScene(MarkerEntity mark, LabelMode mode, AddScentType type, PPTRkeyMode pptRkeyMode)
    {
        string own = mark.KevrNoun?.sceneType is "BONE_SIGN" or "BONE_STRUCTRURE" or "BONE_Form" ? mark.KevrNoun.sceneType : "";
        EngineMessageManager.Instance.OpenScene(new LabelKeltoScene(mark, mode, own, pptRkeyMode), type);
    }

    /// <summary>The present view as a record, with a picture of it unless the path is empty.</summary>
    public IEnumerator ReturnShotItem(string filePath, Action<ShotItem> callback)
    {
        yield return Wait.Seconds(filePath.Length == 0 ? SettleSeconds : PictureSeconds);
        if (filePath.Length > 0)
        {
            yield return ScreenPicture.Write(filePath, [], static _ => { });
        }

        BaseKeltoScene? scene = SceneManagement.instance.getCurrentScene();
        BaseModelView? view = scene?.modelViewList.FirstOrDefault();
        kevr_noun? noun = view?._kevrNoun ?? PublicData.instance.kevrNoun;
        callback(new ShotItem
        {
            ShotCutPath = filePath,
            mkdata = JsonSerializer.Serialize(ScenePlaced.Of<ShotManager>().SavePPTShot()),
            sceneType = scene?.SceneType is { Length: > 0 } type ? type : noun?.sceneType ?? "",
            nounNo = noun?.nounNo ?? "",
            content = noun?.nounNo ?? "",
            MarkerEntity = view is null ? null : BaseMarkerFunction.GetMarkerData(view),
        });
    }

    /// <summary>An older view can't show what was drawn on the paint map.</summary>
    private static ModelsKeltoScene? DrawnScene(MarkerEntity mark) =>
        mark.markerDraws.Count > 0 ? new ModelsKeltoScene(mark, PPTRkeyMode.CopyPTT) : null;

    private static MarkerEntity? Read(string text)
    {
        try
        {
            return string.IsNullOrWhiteSpace(text) ? null : JsonHelper.Read<MarkerEntity>(text);
        }
        catch (JsonException failure)
        {
            kelto_log.error_log($"A mark can't be read: {failure.Message}");
            return null;
        }
    }

    private void Open(string text, LabelMode mode)
    {
        if (Read(text) is not { } mark || (mark.markerViews.Count == 0 && string.IsNullOrWhiteSpace(mark.nounNo)))
        {
            HttpTool.ToastMsg("视图没有打开，请稍后再试");
            return;
        }

        Open(mark, mode, AddScentType.Overlay);
    }

    /// <summary>Content that can't restore the view opens all the same, and takes its pose when it stands.</summary>
    internal void Open(MarkerEntity mark, LabelMode mode, AddScentType type)
    {
        currentShowMarker = mark;
        if (mark.markerViews.Count > 0)
        {
            CreateMakerEntityLabelScene(mark, mode, type, PPTRkeyMode.CopyPTT);
            return;
        }

        BookMarkManager.instance.Expect(mark);
        BaseKeltoScene? own = KeltoSceneFactory.GetKeltoSceneByMarker(mark, null, PPTRkeyMode.CopyPTT, "").Scene;
        if ((own ?? DrawnScene(mark)) is { } scene)
        {
            EngineMessageManager.Instance.OpenScene(scene, type);
        }
        else
        {
            EngineMessageManager.Instance.changeSubmodel(mark.nounNo, type, PPTRkeyMode.CopyPTT);
        }
    }
}
