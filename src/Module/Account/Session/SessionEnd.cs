namespace Kelto.Module;

/// <summary>
/// The request client tells users every reason of a failure but one: that the server has ended their session. Whoever
/// acts for the user says it here.
/// </summary>
public static class SessionEnd
{
    public const string Code = "401";
    public const string Notice = "登录已失效，请重新登录";

    /// <summary>For work on a page that somebody else has opened.</summary>
    public const string OtherMember = "这一页属于另一个账号，请用原来的账号登录后再提交";

    public static bool Is(string error) => error == Code;

    /// <summary>Why nothing of the current page can be sent as whoever uses the program now.</summary>
    internal static string OfPage =>
        UserSystem.Instance.IsTourists || LoginOver.IsOwnerOf(ScenePlaced.FindQuietly<SceneManagement>()?.CurrentPage) ? Notice : OtherMember;

    public static void Tell(string error)
    {
        if (Is(error))
        {
            HttpTool.ToastMsg(OfPage);
        }
    }

    /// <summary>Tells any error, for requests of the older client, which tells none.</summary>
    public static void TellAny(string error) => HttpTool.ToastMsg(Reason(error));

    /// <summary>The error in words.</summary>
    public static string Reason(string error) => Is(error) ? OfPage : error;
}
