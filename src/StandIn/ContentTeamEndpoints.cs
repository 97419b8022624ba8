/*
 * Looks up content rows and their relations by number in the nouns samples, and keeps the remarks
 * that are sent in about models.
 */
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>For the tools of the content team: content rows that a device may lack, and remarks on faulty models.</summary>
internal static class ContentTeamEndpoints
{
    /// <summary>
    /// Its members are fields, which System.Text.Json passes over unless IncludeFields is set.
    /// </summary>
    public sealed class Remark
    {
        public string sm_name = "";
        public string remark = "";
    }

    public static void Map(WebApplication app, Sample sample)
    {
        Kept<List<Remark>> remarks = sample.Drawer.KeepForAll("remarks", () => new List<Remark>());
        app.OnGet("/v5/app/kevrnoun/info", ask => Info(sample.Seed("nouns"), ask["nounNo"]));
        app.OnPost("/v1/app/xml/insertCheckError", ask =>
        {
            // Just the remark is required; a missing sm_name is kept as empty text.
            if (ask["remark"].Length == 0)
            {
                return Answer.Fail("请输入备注!");
            }

            remarks.Change(all =>
            {
                all.Add(new Remark { sm_name = ask["sm_name"], remark = ask["remark"] });
                return true;
            });
            return Answer.Ok();
        });
    }

    /// <summary>The row itself, or where another number leads.</summary>
    private static JsonObject Info(JsonObject seed, string nounNo)
    {
        JsonNode[] relations = [.. Of(seed, "relations", nounNo)];
        JsonNode? noun = Of(seed, "nouns", nounNo).FirstOrDefault();
        // Either part is enough: a number with relations but no row of its own answers with a null
        // kevrNoun, and only one found in neither list fails.
        return relations.Length == 0 && noun is null
            ? Answer.Fail("没有这个内容")
            : Answer.Ok(new { kevrNoun = noun, nounRelations = relations });
    }

    /// <summary>
    /// A row without a nounNo doesn't match even when the request has none, since null isn't equal
    /// to empty text.
    /// </summary>
    private static IEnumerable<JsonNode> Of(JsonObject seed, string list, string nounNo) =>
        seed[list]!.AsArray().OfType<JsonNode>().Where(row => row["nounNo"]?.ToString() == nounNo);
}
