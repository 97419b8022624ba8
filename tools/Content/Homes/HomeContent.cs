using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Content;

/// <summary>Draws what the records of the editions' homes name, and writes them with the addresses of the pictures.</summary>
public sealed class HomeContent(string root, string target, StudyPictures pictures)
{
    private static readonly string[] drawn = ["picture", "ground", "text", "height"];
    private static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Build(string root, string target)
    {
        var pictures = new StudyPictures(root, target);
        JsonNode records = JsonNode.Parse(File.ReadAllText(Path.Combine(root, "content/server/data/homes.json")))!;
        new HomeContent(root, target, pictures).Complete(records);
        pictures.DrawAll();
        File.WriteAllText(Path.Combine(target, "study/study-homes.json"), records.ToJsonString(readable));
    }

    private void Complete(JsonNode? node)
    {
        if (node is JsonArray list)
        {
            foreach (JsonNode? entry in list)
            {
                Complete(entry);
            }
        }
        else if (node is JsonObject record)
        {
            Complete(record);
        }
    }

    private void Complete(JsonObject record)
    {
        if (record["ground"] is not null)
        {
            HomeBanner.Draw(record, Path.Combine(root, "content/ui/Pictures"), pictures, $"{target}/served/study/{record["sPicUrl"] ?? record["icon"]}");
            Array.ForEach(drawn, key => record.Remove(key));
        }

        foreach ((string key, JsonNode? value) in record.ToArray())
        {
            if (value is JsonValue && value.GetValueKind() == JsonValueKind.String && pictures.AddressOf(value.ToString()) is { } address)
            {
                record[key] = address;
            }
            else
            {
                Complete(value);
            }
        }
    }
}
