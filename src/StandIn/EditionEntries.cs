using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Help and notices, which name what stands on the screen: an entry says "for" which editions it is, or it is for all.</summary>
internal static class EditionEntries
{
    /// <param name="entries">A list of the sample data.</param>
    /// <param name="edition">As the program names itself, or as the help's address does; without one every entry counts.</param>
    public static IEnumerable<JsonObject> Of(JsonNode? entries, string edition)
    {
        string name = edition.ToLowerInvariant() is "hevo" ? "kangfu" : edition.ToLowerInvariant();
        return entries!.AsArray().OfType<JsonObject>()
            .Where(entry => name.Length == 0 || entry["for"] is not JsonArray editions || editions.Any(one => one!.ToString() == name));
    }
}
