/*
 * Wraps a tap's details in a JSON object and passes it to EngineMessageManager, which sends it to
 * the host.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Reports what was tapped to the host, one message a tap.</summary>
public sealed class ALiLogDefined : SingletonBase<ALiLogDefined>
{
    /// <summary>
    /// Page "A" and event "b" go out as "A场景" and "Engine场景点击-b"; the two ids go unchanged.
    /// </summary>
    public void SendALiLog(string pageName, string eventStr, string appId, string actionId) =>
        SendMessageToRn(SceneInnerMessage.ALiLogSend, new JsonObject
        {
            ["pageName"] = pageName + "场景",
            ["event"] = "Engine场景点击-" + eventStr,
            ["extra_appId"] = appId,
            ["extra_actionId"] = actionId,
        });

    public void SendMessageToRn(SceneInnerMessage message, JsonObject dataObj) =>
        EngineMessageManager.SendMessageToRn(message, dataObj);
}
