using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Which meridian belongs to which double hour of the day, from the server or from the copy of its last answer.</summary>
internal static class MeridianHours
{
    /// <summary>Beside the content database.</summary>
    public static string LocalHourDataPath => PublicData.instance.dbPath + "AcuHourDataPath.json";

    private static string Address => ServerAddresses.Current.Content + "acu/AcuHours.json";

    /// <summary>Gives the entries whose double hour it is now; none when neither answer nor copy can be read.</summary>
    public static void Ask(Action<JsonNode[]> take)
    {
        void Read(string? answer) => take(Current(
            OfflineCopy.Read(answer, LocalHourDataPath, text => Json.Read(text).In("list") as JsonArray) ?? [], DateTime.Now.Hour));
        HttpTool.HttpGetQiNiuUrl(Address, Read, error =>
        {
            kelto_log.error_log(error);
            Read(null);
        });
    }

    /// <summary>An entry that begins at 23 lasts until 0:59. One without a readable time is passed over.</summary>
    public static JsonNode[] Current(JsonArray entries, int hour) =>
    [
        .. entries.OfType<JsonNode>().Where(entry =>
            DateTime.TryParse(entry.TextOf("hours"), CultureInfo.InvariantCulture, out DateTime start)
            && (hour == start.Hour || hour == (start.Hour + 1) % 24)),
    ];
}
