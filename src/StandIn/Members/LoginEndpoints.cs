using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The ways into a session, under the addresses of all editions.</summary>
internal static class LoginEndpoints
{
    private static readonly string[] bases = ["/v7/app/member/", "/v1/app/member/", "/ultimate/app/member/"];

    public static void Map(WebApplication app, Sample sample)
    {
        foreach (string start in bases)
        {
            app.OnPost(start + "youkeLogin", ask => Answer.Ok(sample.Members.EnterAsGuest(ask)));
            app.OnPost(start + "register", ask => Register(sample, ask));
            app.OnPost(start + "login", ask => ByPassword(sample, ask));
            app.OnPost(start + "loginForUltimate", ask => ByPassword(sample, ask));
            app.OnPost(start + "mobileVerifyLogin", ask => ByVerifiedNumber(sample, ask));
            foreach (string name in new[] { "codeLogin", "codeLoginForUltimate" })
            {
                app.OnPost(start + name, ask => ByCode(sample, ask));
                app.OnGet(start + name, ask => ByCode(sample, ask));
            }
        }
    }

    private static JsonObject Register(Sample sample, Ask ask)
    {
        string account = ask["tellAndEmail"];
        if (account.Length == 0 || ask["password"].Length == 0)
        {
            return Answer.Fail("请填写账号和密码");
        }

        if (!Codes.IsRight(ask))
        {
            return Answer.Fail(Codes.Wrong);
        }

        if (sample.Members.OfAccount(account) is not null)
        {
            return Answer.Fail("该账号已注册，请直接登录");
        }

        return Answer.Ok(sample.Members.Enter(ask, null, member =>
        {
            Name(member, account);
            member.SetPassword(ask["password"]);
        }));
    }

    private static JsonObject ByPassword(Sample sample, Ask ask) =>
        sample.Members.OfAccount(ask["tellAndEmail"]) is { } member && member.HasPassword(ask["password"])
            ? Answer.Ok(sample.Members.Enter(ask, member, static _ => { }))
            : Answer.Fail("账号或密码错误");

    /// <summary>A number that proved itself by a code needs no account beforehand.</summary>
    private static JsonObject ByCode(Sample sample, Ask ask) =>
        ask["tellAndEmail"].Length == 0 || !Codes.IsRight(ask)
            ? Answer.Fail(Codes.Wrong)
            : ByNumber(sample, ask, ask["tellAndEmail"]);

    private static JsonObject ByVerifiedNumber(Sample sample, Ask ask) =>
        ask.Token.Length == 0 ? Answer.Fail("一键登录失败") : ByNumber(sample, ask, "13800001234");

    private static JsonObject ByNumber(Sample sample, Ask ask, string number) =>
        Answer.Ok(sample.Members.Enter(ask, sample.Members.OfAccount(number), member => Name(member, number)));

    private static void Name(Member member, string account) =>
        (member.mbTell, member.mbName) = (account, "用户" + account[^Math.Min(4, account.Length)..]);
}
