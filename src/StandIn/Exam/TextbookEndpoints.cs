namespace Kelto.StandIn;

/// <summary>The chapters of the textbook.</summary>
internal static class TextbookEndpoints
{
    public static void Map(WebApplication app, Sample sample) =>
        app.OnGet("/v6/app/digitalbookchapter/treeList/{appId}", ask =>
            sample.Study["courses"]["digitalBook"] is { } book && book["appId"]!.ToString() == ask["appId"]
                ? Answer.Ok(new { bookName = book["bookName"], treeList = book["treeList"] })
                : Answer.Fail("没有找到这本教材"));
}
