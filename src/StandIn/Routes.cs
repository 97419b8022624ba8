using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Joins an address of the API with the code that answers it.</summary>
internal static class Routes
{
    public static void OnGet(this WebApplication app, string path, Func<Ask, JsonObject> answer) =>
        app.MapGet(path, context => Write(context, answer));

    public static void OnPost(this WebApplication app, string path, Func<Ask, JsonObject> answer) =>
        app.MapPost(path, context => Write(context, answer));

    public static void OnDelete(this WebApplication app, string path, Func<Ask, JsonObject> answer) =>
        app.MapDelete(path, context => Write(context, answer));

    /// <summary>For addresses that ask for a member: without a valid session the answer is "401".</summary>
    public static Func<Ask, JsonObject> ForMember(this Sample sample, Func<Ask, Member, JsonObject> answer) =>
        ask => sample.Members.OfToken(ask.Token) is { } member ? answer(ask, member) : Answer.Expired();

    private static async Task Write(HttpContext context, Func<Ask, JsonObject> answer)
    {
        Ask ask = await Ask.Read(context);
        context.Response.ContentType = "application/json; charset=utf-8";
        await context.Response.WriteAsync(answer(ask).ToJsonString(Answer.Json));
    }
}
