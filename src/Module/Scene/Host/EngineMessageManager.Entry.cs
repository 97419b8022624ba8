using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Reads the host's messages: a marker, then a JSON envelope with id, seq, name and data.</summary>
public sealed partial class EngineMessageManager
{
    private HostCommands? commands;

    private HostCommands Commands => commands ??= new HostCommands(this);

    /// <summary>Every message of the host arrives here. Data may hold tokens, so logs tell names and lengths only.</summary>
    public void onRNMessage(string message)
    {
        if (!message.StartsWith(MessagePrefix, StringComparison.Ordinal))
        {
            kelto_log.kelto_write_log($"! message.StartsWith(MessagePrefix)-----{message.Length}");
            return;
        }

        string text = message.Replace(MessagePrefix, "", StringComparison.Ordinal);
        if (Json.Read(text) is not JsonObject envelope)
        {
            return;
        }

        string name = TextOf(envelope["name"]);
        string data = TextOf(envelope["data"]);
        if (TextOf(envelope["seq"]) == "end")
        {
            TakeReply(TextOf(envelope["id"]), data);
            kelto_log.kelto_write_log($"end.Equals(handler.seq)-----{name} {data.Length}");
            return;
        }

        kelto_log.kelto_write_log($"get react message :{name}data:{data.Length}");
        if (Enum.TryParse(name, out SceneReactMessage command) && command.ToString() == name)
        {
            Commands.Run(command, data);
        }
    }

    private static string TextOf(JsonNode? node) => node?.ToString() ?? "";

    private void TakeReply(string id, string data)
    {
        if (int.TryParse(id, out int number) && waitCallbackMessageMap.Remove(number, out EngineMessage? waiting))
        {
            waiting.callBack?.Invoke(data);
        }
    }
}
