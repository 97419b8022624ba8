using System.Text.Json.Nodes;

namespace Kelto.Module;

public sealed partial class UserSystem
{
    private readonly AnswerOrder records = new();

    /// <summary>
    /// Fetches the member record. One of the two callbacks runs. A record that was asked for in another session counts
    /// no longer, and an older one doesn't replace a newer one.
    /// </summary>
    public void GetMemberInfo(Action? onComplete, Action? onFailed = null)
    {
        string session = Token;
        Func<bool> isNewest = records.Ask();
        HttpTool.HttpGetWithHeaderToken(
            NewNetInterface.HEVO.GetUserInfo,
            text =>
            {
                if (session != Token || Json.Read(text).In("member") is not JsonObject member)
                {
                    kelto_log.error_log("更新用户信息失败：" + (session == Token ? "the answer has no member" : "the session has changed"));
                    onFailed?.Invoke();
                    return;
                }

                if (!isNewest())
                {
                    onComplete?.Invoke();
                    return;
                }

                kelto_log.kelto_write_log("获取用户信息成功：");
                MemberInfo = member.DeepClone();
                onComplete?.Invoke();
                OnUpdateMemberInfoEvent?.Invoke();
            },
            error =>
            {
                kelto_log.error_log("更新用户信息失败：" + error);
                onFailed?.Invoke();
            });
    }

    /// <summary>Those of the values that differ from the member record: only they are worth sending.</summary>
    public Dictionary<string, string> ChangedOf(Dictionary<string, string> shown) =>
        shown.Where(entry => entry.Value != Member(entry.Key)).ToDictionary();

    /// <summary>Sends changed values and fetches the record again; the map also gets the member's id.</summary>
    public void UpdateMemberInfo(Dictionary<string, string> form, Action? onComplete, Action? onFailed = null)
    {
        form["mbId"] = Member("mbId");
        form["business"] = NetInterface.business;
        FormWait.Send(
            "member",
            (done, failed) => HttpTool.HttpPostWithHeaderToken(NewNetInterface.HEVO.UpdateUserInfo, done, failed, form),
            _ =>
            {
                kelto_log.kelto_write_log("更新用户信息成功：");
                GetMemberInfo(
                    () =>
                    {
                        onComplete?.Invoke();
                        OnUpdateMemberInfoEvent?.Invoke();
                    },
                    onFailed);
            },
            error =>
            {
                kelto_log.error_log("更新用户信息失败：" + error);
                SessionEnd.Tell(error);
                onFailed?.Invoke();
            });
    }

    public void GetAllIdentity(Action<JsonArray?>? onComplete, Action<string>? onFailed = null) => HttpTool.HttpGetWithHeaderToken(
        HttpUtility.AppendParams(
            NewNetInterface.HEVO.GetAllIdentity, ("state", "enabled"), ("business", NetInterface.business)),
        text =>
        {
            ALLIdentityList = Json.Read(text).In("List") as JsonArray;
            onComplete?.Invoke(ALLIdentityList);
        },
        onFailed);
}
