using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>One stage of the challenge game as the server describes it.</summary>
public sealed class GameDataJson
{
    public List<JsonObject> questions { get; set; } = [];

    public JsonObject? challengeTollgate { get; set; }
}
