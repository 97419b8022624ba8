using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The login through a social network, and the two calls of that network, with one test person.</summary>
internal static class SocialEndpoints
{
    private const string Union = "sample-union-1";
    private const string Open = "sample-open-1";
    private const string Access = "sample-access";

    public static void Map(WebApplication app, Sample sample)
    {
        app.OnGet("/v1/app/member/isFirstWeixin", ask => sample.Members.OfUnion(ask["unionid"]) is { } member
            ? Answer.Ok(sample.Members.Enter(ask, member, static _ => { }))
            : Answer.Ok(new { mbId = 0 }));
        app.OnPost("/v1/app/member/weixinLogin", ask => SignUp(sample, ask));
        app.OnGet("/sns/oauth2/access_token", ask => ask["code"].Length == 0
            ? new JsonObject { ["errcode"] = 40029, ["errmsg"] = "invalid code" }
            : new JsonObject
            {
                ["access_token"] = Access,
                ["expires_in"] = "7200",
                ["refresh_token"] = "sample-refresh",
                ["openid"] = Open,
                ["scope"] = "snsapi_userinfo",
                ["unionid"] = Union,
            });
        app.OnGet("/sns/userinfo", ask => ask["access_token"] != Access || ask["openid"] != Open
            ? new JsonObject { ["errcode"] = 40003, ["errmsg"] = "invalid openid" }
            : new JsonObject
            {
                ["openid"] = Open,
                ["nickname"] = "林晓禾",
                ["sex"] = "2",
                ["province"] = "",
                ["city"] = "",
                ["country"] = "",
                ["headimgurl"] = "",
                ["privilege"] = "",
                ["unionid"] = Union,
            });
    }

    private static JsonObject SignUp(Sample sample, Ask ask)
    {
        if (ask["openid"].Length == 0 || ask["unionid"].Length == 0)
        {
            return Answer.Fail("登录信息不完整");
        }

        return Answer.Ok(sample.Members.Enter(ask, sample.Members.OfUnion(ask["unionid"]), added =>
        {
            added.unionid = ask["unionid"];
            added.mbName = ask["nikename"];
            added.mbHeadUrl = ask["headimgurl"];
            added.mbSex = ask["sex"] switch { "1" => "男", "2" => "女", _ => "保密" };
        }));
    }
}
