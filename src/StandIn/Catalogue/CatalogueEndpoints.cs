/*
 * Serves the home chapters, the module trees and the case categories from the samples. For
 * structList, SignedQuery first reads the request, and one that it can't read gets an error. Below
 * then picks the records of the wanted group and its subgroups, whose ids Groups collects, and
 * SignedQuery writes the result.
 */
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The chapters, the model library and the trees of its modules, and the cases of the discovery channel.</summary>
internal static class CatalogueEndpoints
{
    public static void Map(WebApplication app, Sample sample)
    {
        JsonNode Of(string key) => sample.Study["courses"][key]!;
        app.OnGet("/v6/app/homev6new", _ => Answer.Ok(new
        {
            homemenu = Of("homemenu"),
            specialColumn = Of("specialColumn"),
            exam = new[] { Of("exam") },
            searchPlaceholder = Of("searchPlaceholder"),
            selectionWkCourse = CourseEndpoints.Courses(sample, Of("sysRecommendList").AsArray()),
        }));
        var signed = new SignedQuery(sample);
        app.OnGet("/v7/app/structList", ask => signed.Read(ask) is { } query
            ? Answer.Ok(new { structs = signed.Write(ask, Below(sample.Study["courses"], query["cateId"]?.ToString() ?? "")) })
            : Answer.Fail("签名错误"));
        app.OnGet("/acu/AcuHours.json", _ => Answer.Ok(new { list = Of("acuHours") }));
        app.OnGet("/corvalis/v2/app/corvalisview/list", _ => Answer.Ok(new { List = Of("zaviruviewList") }));
        // Looks among the course samples first, then among the modules of the homes; an unknown
        // partClassify gets an empty array, not null.
        app.OnGet("/corvalis/app/kevrAnimation/treeList", ask => Answer.Ok(new
        {
            treeList = Of("kevrAnimationTree")[ask["partClassify"]] ?? sample.Study["homes"]["modules"]![ask["partClassify"]] ?? new JsonArray(),
        }));
        app.OnGet("/v1/app/caselibrary/categoryTreeList", _ => Answer.Ok(new { data = new[] { new { childrenList = Of("caseCategory") } } }));
    }

    /// <summary>The entries of a group and of all groups below it.</summary>
    private static JsonArray Below(JsonObject records, string group)
    {
        HashSet<string> groups = [.. Groups(records["homemenu"]!.AsArray(), group, isInside: false)];
        // A JsonNode can have only one parent, so the entries are cloned before they go into the
        // new array.
        return [.. records["structs"]!.AsArray().Where(entry => groups.Contains(entry!["cate_id"]!.ToString())).Select(entry => entry!.DeepClone())];
    }

    private static IEnumerable<string> Groups(JsonArray nodes, string wanted, bool isInside) => nodes.SelectMany(node =>
    {
        string id = node!["cate_id"]?.ToString() ?? "";
        bool belongs = isInside || id == wanted;
        // Passing belongs down takes in the whole subtree, and below a node that doesn't match the
        // search goes on. With 1 holding 2 and 2 holding 3, wanting 2 yields 2 and 3 but not 1.
        IEnumerable<string> inner = Groups(node["children"] as JsonArray ?? [], wanted, belongs);
        return belongs ? inner.Prepend(id) : inner;
    });
}
