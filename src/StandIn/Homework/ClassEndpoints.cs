using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Schools and classes: who leads them, who is in them, and how one joins.</summary>
internal static class ClassEndpoints
{
    private const string Start = "/v1/app/classinfo/";
    private const string Unknown = "没有找到这个班级";
    private const string NotAllowed = "只有班级的创建者和管理员可以这样做";

    public static void Map(WebApplication app, Sample sample, Kept<ClassBook> book)
    {
        app.OnGet(Start + "schoolList", sample.ForMember((_, _) =>
            Answer.Ok(new { schoolList = sample.Study["classes"]["schoolList"] })));
        app.OnGet(Start + "classList", sample.ForMember((_, member) => book.Look(all => ListOf(all, member))));
        app.OnGet(Start + "classListOptions", sample.ForMember((_, member) => book.Look(all => Answer.Ok(new { data = all.LedBy(member) }))));
        app.OnPost(Start + "classInfo", sample.ForMember((ask, member) => book.Look(all => InfoOf(all, ask["classId"], member))));
        app.OnPost(Start + "createClass", sample.ForMember((ask, member) => book.Change(all => Create(all, ask, member))));
        app.OnPost(Start + "joinClass", sample.ForMember((ask, member) => book.Change(all => Join(all, ask, member))));
        app.OnGet(Start + "classNotice", sample.ForMember((ask, _) => book.Look(all =>
            Answer.Ok(new { notice = new { status = all.Class(ask["classId"])?.Text("noticeStatus") ?? "0" } }))));

        Func<Ask, JsonObject> AsLeader(Action<ClassBook, Ask, JsonObject> change) => ForLeader(sample, book, change);
        app.OnPost(Start + "closeClassNotice", AsLeader((_, _, found) => found["noticeStatus"] = "0"));
        app.OnPost(Start + "updateClassName", AsLeader((_, ask, found) =>
        {
            found["className"] = ask["className"];
            found["courseName"] = ask["courseName"];
        }));
        app.OnPost(Start + "deleteClass", sample.ForMember((ask, member) => book.Change(all => Delete(all, ask["classId"], member))));

        const string people = "/v1/app/classmember/";
        app.OnPost(people + "updateMemberInfo", sample.ForMember((ask, member) => book.Change(all => ChangeMember(all, ask, member))));
        app.OnPost(people + "addAdmin", AsLeader((all, ask, _) => SetRole(all, ask, "2")));
        app.OnPost(people + "removeAdmin", AsLeader((all, ask, _) => SetRole(all, ask, "0")));
        app.OnPost(people + "deleteClassMember", AsLeader((all, ask, _) => Chosen(all, ask).ToList().ForEach(chosen => all.members.Remove(chosen))));
    }

    /// <summary>A change that only the creator and the administrators of the class may make.</summary>
    private static Func<Ask, JsonObject> ForLeader(Sample sample, Kept<ClassBook> book, Action<ClassBook, Ask, JsonObject> change) =>
        sample.ForMember((ask, member) => book.Change(all =>
        {
            if (all.Class(ask["classId"]) is not { } found)
            {
                return Answer.Fail(Unknown);
            }

            if (!all.Leads(member, ask["classId"]))
            {
                return Answer.Fail(NotAllowed);
            }

            change(all, ask, found);
            return Answer.Ok();
        }));

    private static JsonObject ListOf(ClassBook all, Member member)
    {
        IEnumerable<JsonObject> joined = all.classes.Where(known => all.Membership(known.Text("id"), member) is { } own && ClassBook.Learns(own));
        return Answer.Ok(new
        {
            createClass = all.LedBy(member),
            joinClass = joined.Select(known =>
            {
                JsonObject row = known.DeepClone().AsObject();
                row["isJob"] = all.works.Exists(work => work.Is("classId", known.Text("id"))) ? "true" : "false";
                return row;
            }),
        });
    }

    private static JsonObject InfoOf(ClassBook all, string id, Member member)
    {
        if (all.Class(id) is not { } found || all.Membership(id, member) is null)
        {
            return Answer.Fail(Unknown);
        }

        JsonObject[] people = [.. all.MembersOf(id)];
        return Answer.Ok(new
        {
            classInfo = found,
            adminList = people.Where(known => !known.Is("roleType", "0")).OrderBy(known => known.Text("roleType")),
            memberList = people.Where(known => !known.Is("roleType", "1")).OrderBy(known => known.Text("roleType")),
            totalNumber = $"{people.Length}",
        });
    }

    private static JsonObject Create(ClassBook all, Ask ask, Member member)
    {
        if (member.IsGuest)
        {
            return Answer.Fail("请先登录");
        }

        var made = new JsonObject
        {
            ["id"] = ++all.lastId,
            ["className"] = ask["className"],
            ["courseName"] = ask["courseName"],
            ["schoolName"] = ask["schoolName"],
            ["schoolCode"] = ask["schoolCode"],
            ["creatorName"] = ask["name"],
            ["creatorMbId"] = member.mbId,
            ["noticeStatus"] = "1",
        };
        all.classes.Add(made);
        AddMember(all, made.Text("id"), ask, member, "1");
        return Answer.Ok(new { classInfo = made });
    }

    private static JsonObject Join(ClassBook all, Ask ask, Member member)
    {
        if (member.IsGuest)
        {
            return Answer.Fail("请先登录");
        }

        if (all.Class(ask["classId"]) is null)
        {
            return Answer.Fail(Unknown);
        }

        if (all.Membership(ask["classId"], member) is not null)
        {
            return Answer.Fail("您已经在这个班级里了");
        }

        AddMember(all, ask["classId"], ask, member, "0");
        return Answer.Ok();
    }

    private static void AddMember(ClassBook all, string classId, Ask ask, Member member, string role) => all.members.Add(new JsonObject
    {
        ["id"] = ++all.lastId,
        ["mbId"] = member.mbId,
        ["classId"] = int.Parse(classId),
        ["name"] = ask["name"],
        ["sex"] = ask["sex"],
        ["studentNumber"] = ask["studentNumber"],
        ["roleType"] = role,
        ["identityType"] = ask["identityType"],
    });

    private static JsonObject Delete(ClassBook all, string id, Member member)
    {
        if (all.Class(id) is not { } found)
        {
            return Answer.Fail(Unknown);
        }

        if (!found.Is("creatorMbId", $"{member.mbId}"))
        {
            return Answer.Fail("只有创建者可以删除班级");
        }

        all.RemoveClass(found);
        return Answer.Ok();
    }

    /// <summary>The administrators change everybody's data, a member its own.</summary>
    private static JsonObject ChangeMember(ClassBook all, Ask ask, Member member)
    {
        JsonObject? changed = all.MembersOf(ask["classId"]).FirstOrDefault(known => known.Is("id", ask["id"]));
        if (changed is null || !(changed.Is("mbId", $"{member.mbId}") || all.Leads(member, ask["classId"])))
        {
            return Answer.Fail(changed is null ? "没有找到这位成员" : NotAllowed);
        }

        foreach (string name in new[] { "name", "studentNumber", "sex", "identityType" })
        {
            changed[name] = ask[name];
        }

        return Answer.Ok();
    }

    private static void SetRole(ClassBook all, Ask ask, string role)
    {
        foreach (JsonObject chosen in Chosen(all, ask))
        {
            chosen["roleType"] = role;
        }
    }

    /// <summary>The members whose ids were sent; the creator always stays what he is.</summary>
    private static IEnumerable<JsonObject> Chosen(ClassBook all, Ask ask)
    {
        string[] ids = ask.Ids("id");
        return all.MembersOf(ask["classId"]).Where(known => ids.Contains(known.Text("id")) && !known.Is("roleType", "1"));
    }
}
