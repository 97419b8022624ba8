using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Opens the member's marks.</summary>
public sealed class LoadMarker
{
    public static LoadMarker Instance => World.Current.Single<LoadMarker>();

    /// <summary>The mark that was opened last.</summary>
    public MarkerEntity? currentShowMarker { get; private set; }

    public void ShowNewMarker(string mkNo) => NoteDefined.GetMarkDetail(mkNo, Open);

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

    private void Open(string text)
    {
        if (Read(text) is not { } mark)
        {
            HttpTool.ToastMsg("视图没有打开，请稍后再试");
            return;
        }

        currentShowMarker = mark;
        if (KeltoSceneFactory.GetKeltoSceneByMarker(mark, null, PPTRkeyMode.CopyPTT, "").Scene is { } scene)
        {
            EngineMessageManager.Instance.OpenScene(scene, AddScentType.Overlay);
        }
        else
        {
            EngineMessageManager.Instance.changeSubmodel(mark.nounNo, AddScentType.Overlay, PPTRkeyMode.CopyPTT);
        }
    }
}
