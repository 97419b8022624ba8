using System.Text.Json;

namespace Kelto.Module;

/// <summary>The JSON writer that the cloud storage client uses.</summary>
public sealed class AnotherJsonSerializer
{
    public string Serialize<T>(T value) => JsonSerializer.Serialize(value);
}

/// <summary>The JSON reader that the cloud storage client uses; it never fails.</summary>
public sealed class AnotherJsonDeserializer
{
    public bool Deserialize<T>(string text, out T? value)
    {
        value = default;
        try
        {
            value = JsonSerializer.Deserialize<T>(text);
            return true;
        }
        catch (Exception failure) when (failure is JsonException or NotSupportedException or ArgumentNullException)
        {
            return false;
        }
    }
}
