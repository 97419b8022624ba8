/*
 * Serves the lists of micro-courses, single courses with their chapters, and the member's own
 * progress. The recommendation lists and myWkList hold course ids in the samples, which Courses
 * turns into records. Own picks a member's part by the token and is empty for an unknown one.
 * Lists come without chapters; Info asks for them.
 */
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
        app.OnGet(Root + "sysRecommendList", _ => Answer.Ok(new { sysRecommendList = Courses(sample, Of("sysRecommendList")) }));
        app.OnGet(Root + "hotRecommendPageList", ask => Answer.Page(Courses(sample, Of("hotRecommendList")), ask));
        // Without a wkType all courses stay. The filter runs before the paging, so totalCount
        // counts the matching courses only.
        app.OnGet(Root + "pageList", ask => Answer.Page(
            Courses(sample, null).Where(course => ask["wkType"].Length == 0 || course["wkType"]!.ToString() == ask["wkType"]), ask));
        // Answer.Page builds a whole answer with code and msg, of which just the page object
        // belongs below myWkList.
        app.OnGet(Root + "myWkList", ask => Answer.Ok(new { myWkList = Answer.Page(Courses(sample, Own(sample, ask, "myWkList")), ask)["page"] }));
        app.OnGet("/corvalis/v4/app/homepagelayout/moreWk", _ => Answer.Ok(new { wkList = Courses(sample, null) }));
        app.OnGet(Root + "infoV2", ask => Info(sample, ask["id"]));
        app.OnGet("/v5/app/wkmbhistory/historyPlayback", ask => Answer.Ok(new { wkMbHistory = Own(sample, ask, "wkMbHistory").FirstOrDefault() }));
        app.OnGet("/corvalis/banner/v250/wkBanner.json", _ => Answer.Ok(new { result = new { wklist = Of("wkBanner") } }));
    }

    /// <summary>The member of the samples has begun some courses, others none.</summary>
    private static JsonArray Own(Sample sample, Ask ask, string key) =>
        sample.Study["courses"][key]![$"{sample.Members.OfToken(ask.Token)?.mbId}"]?.AsArray() ?? [];

    private static JsonObject Info(Sample sample, string id)
    {
        JsonObject[] all = Courses(sample, null, withChapters: true);
        if (all.FirstOrDefault(course => course["id"]!.ToString() == id) is not { } found)
        {
            return Answer.Fail("没有找到相关课程");
        }

        // The chapters are copied out before Remove drops them, because the answer has them beside
        // the course, not inside it.
        JsonNode? chapters = found["chapterList"]?.DeepClone();
        found.Remove("chapterList");
        // In the recommendations false sorts before true, so courses of the same wkType come
        // first. OrderBy is stable, so both groups keep their order.
        return Answer.Ok(new
        {
            wkCouseInfo = found,
            customRecommend = Courses(sample, null).Where(course => course["id"]!.ToString() != id)
                .OrderBy(course => course["wkType"]!.ToString() != found["wkType"]!.ToString()),
            chapterList = chapters,
        });
    }

    /// <summary>All courses, or those with these numbers, in their order.</summary>
    public static JsonObject[] Courses(Sample sample, JsonArray? ids, bool withChapters = false)
    {
        JsonObject[] all = [.. sample.Study["courses"]["wkCourseList"]!.AsArray().Select(course => course!.AsObject())];
        foreach (JsonObject course in all.Where(_ => !withChapters))
        {
            course.Remove("chapterList");
        }

        // First throws for an id that no course has, so each id in the sample lists needs its
        // course.
        return ids is null
            ? all
            : [.. ids.Select(id => all.First(course => course["id"]!.ToString() == id!.ToString()))];
    }
}
