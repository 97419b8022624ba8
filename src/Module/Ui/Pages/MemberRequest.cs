namespace Kelto.Module;

/// <summary>Asks the server as the member. Whoever doesn't deal with a failure has the member told when the session has ended.</summary>
internal static class MemberRequest
{
    public static void Get(string path, Action<string>? done, Action<string>? failed) => HttpTool.HttpGetWithHeaderToken(
        path,
        done,
        error =>
        {
            kelto_log.error_log(error);
            (failed ?? SessionEnd.Tell)(error);
        });
}
