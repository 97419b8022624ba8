using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The operator's notices and the answers to the user's feedback, as the server keeps them.</summary>
public sealed class MessageCenterDefined : SingletonBase<MessageCenterDefined>
{
    private const string Unread = "unread";
    private readonly AnswerOrder order = new();

    /// <summary>The notices with "title", "list" and "unread"; empty before the first answer.</summary>
    public JsonObject systemObj { get; private set; } = Stream("系统通知", []);

    public JsonObject replyObj { get; private set; } = Stream("系统回复", []);

    /// <summary>They are for the person who was signed in.</summary>
    public void Forget() => (systemObj, replyObj) = (Stream("系统通知", []), Stream("系统回复", []));

    /// <summary>Why the last question had no answer, so that an empty stream says nothing; none when it had one.</summary>
    public string? Failure { get; private set; }

    /// <summary>Asks for both streams; after a failure the last ones stay.</summary>
    public async Task RequestSystemMsgInfo()
    {
        string session = UserSystem.Instance.Token;
        Func<bool> isNewest = order.Ask();
        string address = Api.BaseUrlJiePou + NewNetInterface.Common.GetSystemMsgList + NetInterface.business;
        JsonAnswer reply = await HttpHelper.HTTPJsonGet(address);
        JsonNode? answer = reply.Read();
        Failure = answer.TextOf("code") == "0" ? null : reply.Refusal();
        if (Failure is not null)
        {
            kelto_log.error_log("服务器开小差了");
            return;
        }

        if (session != UserSystem.Instance.Token || !isNewest())
        {
            return;
        }

        systemObj = Stream("系统通知", Dated(answer.ListOf("system"), "release_time"));
        replyObj = Stream("系统回复", Dated(answer.ListOf("reply"), "add_time"));
    }

    /// <summary>Whether anything is unread, after asking the server.</summary>
    public async Task<bool> HasMsg()
    {
        await RequestSystemMsgInfo();
        return IsUnread(systemObj) || IsUnread(replyObj);
    }

    public static bool IsUnread(JsonNode stream) => stream.TextOf(Unread).Equals("true", StringComparison.OrdinalIgnoreCase);

    /// <summary>Tells the server that all answers have been read.</summary>
    public void ReplyMsgList() => HttpTool.HttpGetWithHeaderToken(NewNetInterface.Common.replyRead, null, null);

    /// <summary>Tells the server that a notice has been read, and gives the notice back whatever comes of it.</summary>
    public async Task<JsonNode> RequestModelLibData(JsonNode message)
    {
        await WaitReadPost(message);
        return message;
    }

    public Task<bool> WaitReadPost(JsonNode message)
    {
        var done = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        var body = new JsonObject { ["msgId"] = message["message_id"]?.DeepClone(), ["readType"] = "message" };
        HttpTool.HttpPostWithUrlToken(
            NewNetInterface.Common.UpdateMsgRead,
            _ =>
            {
                message["state"] = "read";
                done.TrySetResult(true);
            },
            _ => done.TrySetResult(false),
            body.ToJsonString());
        return done.Task;
    }

    /// <summary>Month and day, and the year when it has passed.</summary>
    public string FormatTime(string time)
    {
        string[] date = time.Split(' ')[0].Split('-');
        if (date.Length != 3 || !int.TryParse(date[0], CultureInfo.InvariantCulture, out int year))
        {
            return time;
        }

        return year >= DateTime.Now.Year ? $"{date[1]}月{date[2]}日" : $"{date[0]}年{date[1]}月{date[2]}日";
    }

    private static JsonObject Stream(string title, JsonArray list) => new()
    {
        ["title"] = title,
        [Unread] = list.Any(entry => entry.TextOf("state") == Unread),
        ["list"] = list,
    };

    private JsonArray Dated(JsonArray list, string timeKey)
    {
        var entries = new JsonArray([.. list.OfType<JsonObject>().Select(entry => entry.DeepClone())]);
        foreach (JsonObject entry in entries.OfType<JsonObject>())
        {
            entry[timeKey] = FormatTime(entry.TextOf(timeKey));
        }

        return entries;
    }
}
