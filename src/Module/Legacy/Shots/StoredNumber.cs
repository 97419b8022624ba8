using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kelto.Module;

/// <summary>
/// Numbers as stored views and cameras write them: seven digits when they read back to the same value, else nine,
/// and whole numbers with ".0".
/// </summary>
internal sealed class StoredNumber : JsonConverter<float>
{
    public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetSingle();

    public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
        writer.WriteRawValue(TextOf(value));

    public static string TextOf(float value)
    {
        if (!float.IsFinite(value))
        {
            return "0.0"; // JSON has no such number
        }

        string text = value.ToString("G7", CultureInfo.InvariantCulture);
        if (float.Parse(text, CultureInfo.InvariantCulture) != value)
        {
            text = value.ToString("G9", CultureInfo.InvariantCulture);
        }

        return text.AsSpan().IndexOfAny('.', 'E') < 0 ? text + ".0" : text;
    }
}
