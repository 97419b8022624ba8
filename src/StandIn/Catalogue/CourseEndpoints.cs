using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The micro-courses: their lists, their lessons, and where the member stopped.</summary>
internal static class CourseEndpoints
{
    public static void Map(WebApplication app, Sample sample)
    {
        JsonArray Of(string key) => sample.Study["courses"][key]!.AsArray();
        const string Root = "/v5/app/wkcourse/";
        app.OnGet(Root + "getWkTypeList", _ => Answer.Ok(new { wkTypeList = Of("wkTypeList") }));
        app.OnGet(Root + "sysRecommendList", _ => Answer.Ok(new { sysRecommendList = Courses(sample, "sysRecommendList") }));
        app.OnGet(Root + "hotRecommendPageList", ask => Answer.Page(Courses(sample, "hotRecommendList"), ask));
        app.OnGet(Root + "pageList", ask => Answer.Page(
            Courses(sample, null).Where(course => ask["wkType"].Length == 0 || course["wkType"]!.ToString() == ask["wkType"]), ask));
        app.OnGet(Root + "myWkList", ask => Answer.Ok(new { myWkList = Answer.Page(Courses(sample, "myWkList"), ask)["page"] }));
        app.OnGet("/corvalis/v4/app/homepagelayout/moreWk", _ => Answer.Ok(new { wkList = Courses(sample, null) }));
        app.OnGet(Root + "infoV2", ask => Info(sample, ask["id"]));
        app.OnGet("/v5/app/wkmbhistory/historyPlayback", _ => Answer.Ok(new { wkMbHistory = Of("wkMbHistory")[0] }));
        app.OnGet("/corvalis/banner/v250/wkBanner.json", _ => Answer.Ok(new { result = new { wklist = Of("wkBanner") } }));
    }

    private static JsonObject Info(Sample sample, string id)
    {
        JsonObject[] all = Courses(sample, null, withChapters: true);
        if (all.FirstOrDefault(course => course["id"]!.ToString() == id) is not { } found)
        {
            return Answer.Fail("没有找到相关课程");
        }

        JsonNode? chapters = found["chapterList"]?.DeepClone();
        found.Remove("chapterList");
        return Answer.Ok(new
        {
            wkCouseInfo = found,
            customRecommend = Courses(sample, null).Where(course => course["id"]!.ToString() != id)
                .OrderBy(course => course["wkType"]!.ToString() != found["wkType"]!.ToString()),
            chapterList = chapters,
        });
    }

    /// <summary>All courses, or those whose numbers stand in a list, in its order.</summary>
    public static JsonObject[] Courses(Sample sample, string? list, bool withChapters = false)
    {
        JsonObject records = sample.Study["courses"];
        JsonObject[] all = [.. records["wkCourseList"]!.AsArray().Select(course => course!.AsObject())];
        foreach (JsonObject course in all.Where(_ => !withChapters))
        {
            course.Remove("chapterList");
        }

        return list is null
            ? all
            : [.. records[list]!.AsArray().Select(id => all.First(course => course["id"]!.ToString() == id!.ToString()))];
    }
}
