using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Has a film played. Its menu never stays chosen.</summary>
public sealed class VideoContent
{
    public bool active => false;

    public void initData(string address, Action<PEWAMenuItem?> callback)
    {
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.videoUrl, new JsonObject { ["videoUrl"] = address });
        callback(null);
    }
}
