/*
 * Turns part positions, keyed by name, into JSON and back, giving an empty dictionary for blank or
 * malformed text.
 */
using System.Text.Json;

namespace Kelto.Module;

/// <summary>The places of parts that were pulled apart, as marks store them.</summary>
internal static class SplitPositions
{
    public static Dictionary<string, vector3> Read(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            return [];
        }

        try
        {
            // The JSON text "null" is valid but deserializes to null, hence the fallback.
            Dictionary<string, vector3?> read = JsonSerializer.Deserialize<Dictionary<string, vector3?>>(text) ?? [];
            // Names stored with a null position are dropped, so callers get only real values.
            return read.Where(entry => entry.Value is not null).ToDictionary(entry => entry.Key, entry => entry.Value!);
        }
        catch (JsonException failure)
        {
            kelto_log.error_log($"Split positions can't be read: {failure.Message}");
            return [];
        }
    }

    public static string Write(Dictionary<string, vector3> positions) => JsonSerializer.Serialize(positions, PartCodes.Plain);
}
