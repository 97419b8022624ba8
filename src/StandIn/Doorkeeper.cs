using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>
/// Lets in only who knows the secret that stands before every path, so that neither other users of the machine nor web
/// pages reach the accounts that are kept here. Players and browsers come with another one, which others can read in their
/// arguments: it opens files and pages only.
/// </summary>
internal sealed class Doorkeeper(string secret, string open, bool isOnTrial)
{
    /// <summary>The first part of every path; empty where anybody may come in.</summary>
    private readonly PathString start = secret.Length > 0 ? "/" + secret : PathString.Empty;

    /// <summary>Marks what has no accounts in it.</summary>
    public static object File { get; } = new FileMark();

    public static string NewSecret() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public Task Check(HttpContext context, RequestDelegate next)
    {
        string site = context.Request.Headers["Sec-Fetch-Site"].ToString();
        bool isOpen = open.Length > 0 && context.Request.Path.StartsWithSegments("/" + open, StringComparison.Ordinal, out _);
        if (isOpen)
        {
            context.Features.Set(new FileMark());
        }

        if (site is "cross-site" or "same-site"
            || !context.Request.Path.StartsWithSegments(isOpen ? "/" + open : start, StringComparison.Ordinal, out PathString path))
        {
            return Refuse(context, StatusCodes.Status403Forbidden, "没有权限访问");
        }

        if (path.StartsWithSegments("/trial") && !isOnTrial)
        {
            return Refuse(context, StatusCodes.Status404NotFound, "线上不存在此内容");
        }

        context.Request.Path = path;
        return next(context);
    }

    public static Task KeepToFiles(HttpContext context, RequestDelegate next) =>
        context.Features.Get<FileMark>() is not null && context.GetEndpoint()?.Metadata.GetMetadata<FileMark>() is null
            ? Refuse(context, StatusCodes.Status403Forbidden, "没有权限访问")
            : next(context);

    /// <summary>As ordinary servers do, so that a client's fault shows here and not only there.</summary>
    public static async Task RefuseUnclear(HttpContext context, RequestDelegate next)
    {
        if (context.Request.Headers.ContentType.Count > 1)
        {
            await Refuse(context, StatusCodes.Status415UnsupportedMediaType, "请求的内容类型不明确");
            return;
        }

        try
        {
            await next(context);
        }
        catch (Exception fault) when (!context.Response.HasStarted && fault is BadHttpRequestException or InvalidDataException
            or ArgumentException or FormatException or OverflowException or InvalidOperationException)
        {
            await Refuse(context, StatusCodes.Status400BadRequest, "请求无法理解");
        }
    }

    private sealed class FileMark;

    private static Task Refuse(HttpContext context, int status, string word)
    {
        context.Response.StatusCode = status;
        context.Response.ContentType = "application/json; charset=utf-8";
        return context.Response.WriteAsync(new JsonObject { ["code"] = status, ["msg"] = word }.ToJsonString(Answer.Json));
    }
}
