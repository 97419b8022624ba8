using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Fills a scene with one canvas panel. There is no landscape form.</summary>
public sealed class BaseCanvasFunction<T>(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
    where T : BasePanel
{
    private new UIPanelProxy? _uiAgent;

    /// <summary>What the panel gets.</summary>
    public JsonNode? Data { get; set; }

    public override void UiInstance(bool isHorizontal)
    {
        if (isHorizontal)
        {
            Log.Info("横版界面暂不支持");
            return;
        }

        _uiAgent = UiManager.CreateUComponentAgent<T>(this, Data, true, UIDisplayArea.Right, -1);
    }

    /// <summary>The panel follows its scene by itself.</summary>
    public override void UiDisplay(bool visible)
    {
    }
}
