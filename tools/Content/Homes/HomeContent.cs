using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Content;

/// <summary>Draws what the records of the editions' homes name, and writes them with the addresses of the pictures.</summary>
public static class HomeContent
{
    private static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Build(string root, string target)
    {
        var pictures = new StudyPictures(root, target);
        JsonNode records = JsonNode.Parse(File.ReadAllText(Path.Combine(root, "content/server/data/homes.json")))!;
        Complete(records, pictures);
        pictures.DrawAll();
        File.WriteAllText(Path.Combine(target, "study/study-homes.json"), records.ToJsonString(readable));
    }

    private static void Complete(JsonNode? node, StudyPictures pictures)
    {
        if (node is JsonArray list)
        {
            foreach (JsonNode? entry in list)
            {
                Complete(entry, pictures);
            }
        }
        else if (node is JsonObject record)
        {
            Complete(record, pictures);
        }
    }

    private static void Complete(JsonObject record, StudyPictures pictures)
    {
        if (record["sPicUrl"]?.ToString() is { } file)
        {
            JsonObject banner = record.DeepClone().AsObject();
            (banner["picUrl"], banner["padPicUrl"]) = (file, file);
            pictures.DrawBanner(banner);
            record.Remove("picture");
            record.Remove("ground");
        }

        foreach ((string key, JsonNode? value) in record.ToArray())
        {
            if (value is JsonValue && value.GetValueKind() == JsonValueKind.String && pictures.AddressOf(value.ToString()) is { } address)
            {
                record[key] = address;
            }
            else
            {
                Complete(value, pictures);
            }
        }
    }
}
