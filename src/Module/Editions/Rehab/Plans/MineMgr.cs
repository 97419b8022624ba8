/*
 * Asks the server for one page of the member's collection, with the login token among the
 * parameters, and logs a failure before passing it to the caller's handler, which may be null.
 */
namespace Kelto.Module;

/// <summary>The plans that a member has collected.</summary>
public static class MineMgr
{
    public static void GetMyCollection(string page, string limit, Action<string>? Sucess, Action<string>? failed) => HttpTool.HttpGetWithHeaderToken(
        HttpUtility.AppendParams(
            NewNetInterface.HEVO.myCollection, ("token", HttpHelper.getToken()), ("page", page), ("limit", limit)),
        Sucess,
        error =>
        {
            kelto_log.error_log(error);
            failed?.Invoke(error);
        });
}
