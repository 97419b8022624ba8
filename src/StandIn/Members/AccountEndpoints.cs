using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>What a member sees and changes of the own account.</summary>
internal static class AccountEndpoints
{
    private const int AsksFirst = 100401;

    public static void Map(WebApplication app, Sample sample)
    {
        app.OnGet("/v1/app/membertoken/checkToken", ask => Answer.Ok(new { state = sample.Members.OfToken(ask.Token) is null }));
        app.OnGet("/v1/app/member/memberInfo", sample.ForMember((_, member) => Answer.Ok(new { member = member.Shown })));
        app.OnGet("/v1/app/member/isBoundTellNumber", sample.ForMember((_, member) =>
            Answer.Ok(new { result = member.IsGuest || member.mbTell.Length > 0 ? "yes" : "no" })));
        foreach (string path in new[] { "/v1/app/member/getAllIdentity", "/v1/app/pewa/international/member/getAllIdentity" })
        {
            app.OnGet(path, _ => Answer.Ok(sample.Seed("identities")));
        }

        foreach (string path in new[]
        {
            "/v7/app/member/updateMemberInfo",
            "/v1/app/member/updateMemberInfo",
            "/v1/app/pewa/international/member/updateMemberInfo",
        })
        {
            app.OnPost(path, sample.ForMember((ask, member) => Update(sample, ask, member)));
        }

        app.OnPost("/v1/app/member/forgetPwd", ask => ChangePassword(sample, ask));
        app.OnPost("/ultimate/app/member/changeTellNumber", sample.ForMember((ask, member) =>
            ChangeNumber(sample, ask, member, ask["oldTell"], ask["newTell"])));
        app.OnPost("/v2/app/pewa/personalCenter/changeEmail", sample.ForMember((ask, member) =>
            ChangeNumber(sample, ask, member, ask["oldEmail"], ask["newEmail"])));
        app.OnPost("/v1/app/member/boundTellNumberAndPassword", sample.ForMember((ask, member) => Bind(sample, ask, member)));
        app.OnGet("/v2/app/member/logOff", sample.ForMember((ask, member) => Close(sample, ask, member)));
    }

    /// <summary>Only what was sent changes.</summary>
    private static JsonObject Update(Sample sample, Ask ask, Member member)
    {
        JsonArray identities = sample.Seed("identities")["List"]!.AsArray();
        sample.Members.Change(member, known =>
        {
            known.mbName = ask.Body.ContainsKey("mbName") ? ask["mbName"] : known.mbName;
            known.mbSex = ask.Body.ContainsKey("mbSex") ? ask["mbSex"] : known.mbSex;
            known.mbHeadUrl = ask.Body.ContainsKey("mbHeadUrl") ? ask["mbHeadUrl"] : known.mbHeadUrl;
            JsonNode? identity = identities.FirstOrDefault(entry => entry!["identityId"]!.ToString() == ask["mbIdentity"]);
            known.mbIdentity = identity?["identityId"]!.ToString() ?? known.mbIdentity;
            known.identityTitle = identity?["identityTitle"]!.ToString() ?? known.identityTitle;
        });
        return Answer.Ok(new { member = member.Shown });
    }

    private static JsonObject ChangePassword(Sample sample, Ask ask)
    {
        if (!Codes.IsRight(ask))
        {
            return Answer.Fail(Codes.Wrong);
        }

        if (sample.Members.OfAccount(ask["tellAndEmail"]) is not { } member)
        {
            return Answer.Fail("该账号未注册");
        }

        sample.Members.Change(member, known => known.SetPassword(ask["password"]));
        return Answer.Ok();
    }

    private static JsonObject ChangeNumber(Sample sample, Ask ask, Member member, string old, string next)
    {
        string? refusal = !Codes.IsRight(ask) ? Codes.Wrong
            : member.mbTell != old ? "原手机号不正确"
            : next.Length == 0 ? "请输入新手机号"
            : sample.Members.OfAccount(next) is not null ? "该手机号已被使用" : null;
        if (refusal is not null)
        {
            return Answer.Fail(refusal);
        }

        sample.Members.Change(member, known => known.mbTell = next);
        return Answer.Ok();
    }

    private static JsonObject Bind(Sample sample, Ask ask, Member member)
    {
        if (!Codes.IsRight(ask))
        {
            return Answer.Fail(Codes.Wrong);
        }

        if (sample.Members.OfAccount(ask["tell"]) is { } other && other != member)
        {
            return Answer.Fail("该手机号已被使用");
        }

        sample.Members.Change(member, known =>
        {
            known.mbTell = ask["tell"];
            known.SetPassword(ask["password"]);
        });
        return Answer.Ok();
    }

    /// <summary>The first request only asks; the forced one deletes.</summary>
    private static JsonObject Close(Sample sample, Ask ask, Member member)
    {
        if (member.IsGuest)
        {
            return Answer.Fail("游客没有可以注销的账号");
        }

        if (!string.Equals(ask["force"], "true", StringComparison.OrdinalIgnoreCase))
        {
            return Answer.Fail("注销后，账号里保存的内容会一起删除，不能恢复。确定要注销吗？", AsksFirst);
        }

        sample.Members.Remove(sample, member);
        return Answer.Ok();
    }
}
