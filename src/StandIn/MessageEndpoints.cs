using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Notices of the operator and answers to feedback, with what each member has read.</summary>
internal static class MessageEndpoints
{
    public sealed class Inbox
    {
        public HashSet<string> readNotices = [];
        public bool readSampleReplies;
        public List<Feedback> feedback = [];
    }

    public sealed class Feedback
    {
        public string content = "";
        public string contact = "";
        public string questionType = "";
        public string deviceInfo = "";
        public string imgJson = "[]";
        public string add_time = "";
        public bool isRead;
    }

    public static void Map(WebApplication app, Sample sample)
    {
        Kept<ByMember<Inbox>> inboxes = sample.Drawer.Keep("inboxes", () => new ByMember<Inbox>());
        app.OnGet("/ultimate/app/personalCenter/getMsgList", ask => List(sample, ask, inboxes));
        app.OnPost("/ultimate/app/personalCenter/addAlreadyReadMsg", ask =>
            Change(sample, inboxes, ask, inbox => inbox.readNotices.Add(ask["msgId"])));
        int Unread(Ask ask) => CountUnread(List(sample, ask, inboxes));
        app.OnGet("/v1/app/msg/getUnreadMsgCount", ask => Answer.Ok(new { unreadMessageCount = Unread(ask) }));
        app.OnGet("/corvalis/v4/app/homepagelayout/unreadCount", ask => Answer.Ok(new { data = Unread(ask) }));
        app.OnGet("/v1/app/msg/getMessageSingleDetail", ask =>
            sample.Seed("messages")["system"]!.AsArray().FirstOrDefault(notice => notice!["message_id"]!.ToString() == ask["messageId"]) is { } found
                ? Answer.Ok(new { detail = new { title = found["title"], content = found["content"] } })
                : Answer.Fail("没有找到相关内容"));
        app.OnGet("/v1/app/msg/readMsg", ask => Change(sample, inboxes, ask, inbox =>
        {
            inbox.readSampleReplies = true;
            inbox.feedback.ForEach(entry => entry.isRead = true);
        }));
        app.OnGet("/v1/app/message/messagePopup", _ => Answer.Ok(new { isPopup = false }));
        app.OnPost("/ultimate/app/personalCenter/pushMsg", ask => ask["content"].Length == 0
            ? Answer.Fail("请填写详细意见")
            : Change(sample, inboxes, ask, inbox => inbox.feedback.Insert(0, new Feedback
            {
                content = ask["content"],
                contact = ask["contact"],
                questionType = ask["questionType"],
                deviceInfo = ask["deviceInfo"],
                imgJson = ask["imgJson"],
                add_time = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss"),
            })));
    }

    private static string Owner(Sample sample, Ask ask) => sample.Members.OfToken(ask.Token)?.mbId.ToString() ?? "";

    private static int CountUnread(JsonObject inbox) => new[] { "system", "reply" }
        .Sum(stream => inbox[stream]!.AsArray().Count(message => message!["state"]!.ToString() == "unread"));

    private static JsonObject Change(
        Sample sample, Kept<ByMember<Inbox>> inboxes, Ask ask, Action<Inbox> change)
    {
        string owner = Owner(sample, ask);
        if (owner.Length == 0)
        {
            return Answer.Expired();
        }

        inboxes.Change(all =>
        {
            all.TryAdd(owner, new Inbox());
            change(all[owner]);
            return true;
        });
        return Answer.Ok();
    }

    private static JsonObject List(Sample sample, Ask ask, Kept<ByMember<Inbox>> inboxes)
    {
        Member? member = sample.Members.OfToken(ask.Token);
        return inboxes.Look(all => List(sample, ask, member, all.GetValueOrDefault($"{member?.mbId}") ?? new Inbox()));
    }

    private static JsonObject List(Sample sample, Ask ask, Member? member, Inbox inbox)
    {
        JsonObject seed = sample.Seed("messages");
        JsonObject[] replies = seed["replyTo"]!.ToString() == member?.mbName ? [.. EditionEntries.Of(seed["reply"], ask["business"])] : [];
        JsonObject[] notices = [.. EditionEntries.Of(seed["system"], ask["business"])];
        foreach (JsonObject notice in notices)
        {
            notice["message_icon"] = Sample.Address(notice["message_icon"]!.ToString());
            notice["state"] = inbox.readNotices.Contains(notice["message_id"]!.ToString()) ? "read" : notice["state"]!.ToString();
        }

        foreach (JsonObject reply in replies)
        {
            reply["state"] = inbox.readSampleReplies ? "read" : reply["state"]!.ToString();
        }

        IEnumerable<object> own = inbox.feedback.Select(entry => new
        {
            entry.content,
            reply_content = seed["autoReply"]!.ToString(),
            state = entry.isRead ? "read" : "unread",
            entry.add_time,
        });
        return Answer.Ok(new { system = notices, reply = own.Concat(replies) });
    }
}
