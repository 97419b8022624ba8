using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Asks the host to speak a text, or to be quiet.</summary>
internal static class ReadAloud
{
    public static void Start(string text) => EngineMessageManager.SendMessageToRn(
        SceneInnerMessage.fayin, new JsonObject { ["content"] = Kelto_DirFiles.ToSixteen(text) });

    public static void Stop() => EngineMessageManager.SendMessageToRn("stopfayin");
}
