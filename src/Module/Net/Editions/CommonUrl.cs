namespace Kelto.Module;

/// <summary>Addresses of the user's inbox, the same in every edition.</summary>
public sealed class CommonUrl
{
    /// <summary>The edition identifier follows.</summary>
    public string GetSystemMsgList { get; } = "/ultimate/app/personalCenter/getMsgList?business=";

    public string replyRead { get; } = "/v1/app/msg/readMsg?readType=reply&business=" + NetInterface.business;

    public string UpdateMsgRead { get; } =
        "/ultimate/app/personalCenter/addAlreadyReadMsg?business=" + NetInterface.business;
}
