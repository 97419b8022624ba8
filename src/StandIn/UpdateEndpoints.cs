/*
 * Serves two lists that start empty and that tests fill through /trial addresses: published
 * versions and changed content rows. Clients ask for rows by table names and the time of their
 * last update, and get the later ones, oldest first. Both lists are kept by the sample's drawer
 * and are reached only through Look for reading and Change for writing.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Newer versions of the program, and rows of the content database that changed since a client asked last.</summary>
internal static class UpdateEndpoints
{
    public sealed class Row
    {
        public string id = "";
        public string type = "";
        public string database = "kelto";
        public string table = "";
        public string data = "";
        public string old = "";
        public string updateTime = "";
        public string dbVersions = "";
        public string dataId = "";
    }

    public sealed class Version
    {
        public string must_update = "";
        public string description = "";
    }

    public static void Map(WebApplication app, Sample sample)
    {
        MapVersions(app, sample.Drawer.KeepForAll("versions", () => new List<Version>()));
        Kept<List<Row>> rows = sample.Drawer.KeepForAll("updates", () => new List<Row>());
        app.OnPost("/v5/app/maxwelldata/list", ask =>
        {
            string[] tables = ask["tables"].Split(',');
            // Times are compared as text, which gives the right order only while they share the
            // form yyyy-MM-dd HH:mm:ss. A row whose time equals the one asked is left out, so a
            // client can send back the last time it got.
            return Answer.Ok(new
            {
                list = rows.Look(all => all
                    .Where(row => tables.Contains(row.table) && string.CompareOrdinal(row.updateTime, ask["updateTime"]) > 0)
                    .OrderBy(row => row.updateTime, StringComparer.Ordinal)
                    .ToArray()),
            });
        });

        // Puts a changed row in line, as the office of a real server does.
        app.OnPost("/trial/update", ask => Answer.Ok(rows.Change(all =>
        {
            // The id is the count plus one, so the first row gets "1". A time that was sent is
            // stored unchecked and has to sort as text with the others; without one the local
            // clock is used.
            var row = new Row
            {
                id = (all.Count + 1).ToString(CultureInfo.InvariantCulture),
                type = ask["type"],
                table = ask["table"],
                data = (ask.Body["data"] ?? new JsonObject()).ToJsonString(Answer.Json),
                dataId = ask["dataId"],
                updateTime = ask["updateTime"] is { Length: > 0 } time ? time : DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss"),
            };
            all.Add(row);
            return row;
        })));
    }

    /// <summary>There is none until a test publishes it.</summary>
    private static void MapVersions(WebApplication app, Kept<List<Version>> versions)
    {
        app.OnGet("/v1/app/member/getAppVersion", _ =>
        {
            JsonNode newest = versions.Look(all => JsonSerializer.SerializeToNode(all, Answer.Json)!);
            // A JsonNode can have only one parent, so putting the same node under both names would
            // throw.
            return Answer.Ok(new JsonObject { ["List"] = newest, ["list"] = newest.DeepClone() }); // editions read either
        });
        app.OnGet("/trial/version", ask => Answer.Ok(versions.Change(all =>
        {
            // New versions go to the front, so the list runs from newest to oldest.
            all.Insert(0, new Version { must_update = ask["must"], description = ask["text"] });
            return all;
        })));
    }
}
