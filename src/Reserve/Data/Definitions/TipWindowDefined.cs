/*
 * Asks the server for a pop-up message and keeps its title and text on the instance that the
 * current world holds. GetWindowMessage starts the request as a routine; when an answer comes,
 * Take reads it, stores the texts and hands its verdict to the callback. Read title and content
 * only after the callback got true, since until then they are empty or belong to an earlier
 * message.
 */
using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The newest message that the server wants to pop up.</summary>
public sealed class TipWindowDefined
{
    public string title { get; private set; } = "";

    public string content { get; private set; } = "";

    public bool isPopup { get; }

    public static TipWindowDefined GetInstance() => World.Current.Single<TipWindowDefined>();

    /// <summary>Tells whether there is a message; after a failed request nothing is told.</summary>
    public void GetWindowMessage(Action<bool>? callBack) => Tick.StartRoutineInvoke(GetWindowMessageS(callBack));

    public IEnumerator GetWindowMessageS(Action<bool>? callBack) =>
        HttpTool.HttpGetWithHeaderTokenAsync(
            NetInterface.GetWindowTip,
            answer => callBack?.Invoke(Take(Json.Read(answer))),
            failure => Log.Error("GetWindowTip 请求错误：" + failure),
            new Dictionary<string, string>
            {
                ["softVersion"] = InitConfigHandler._currAppInfo?.AppVersion ?? "",
                ["aaa"] = "000",
            });

    private bool Take(JsonNode? answer)
    {
        kelto_log.kelto_write_log("------res==" + answer?.ToJsonString());
        // Only a JSON true counts: a missing field, the text "true" or an answer that is no object
        // gives false, and the earlier title and content stay.
        if ((answer as JsonObject)?["isPopup"]?.GetValueKind() != JsonValueKind.True)
        {
            return false;
        }

        title = answer!["message"].PlainOf("title");
        content = answer!["message"].PlainOf("content");
        return true;
    }
}
