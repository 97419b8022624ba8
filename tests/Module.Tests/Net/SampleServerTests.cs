using System.Text;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.StandIn;
using Microsoft.AspNetCore.Builder;

namespace Kelto.Module.Tests;

/// <summary>The sample server as the program starts it: for its own user alone.</summary>
public sealed class SampleServerTests : IDisposable
{
    private const string Secret = "abc";
    private const string Open = "xyz";
    private readonly World world = new();
    private WebApplication server;

    public SampleServerTests() => server = Start();

    private string Data => Path.Combine(world.Folders.Writable, "server");

    public void Dispose()
    {
        Stop();
        world.Dispose();
    }

    [Theory]
    [InlineData("v1/app/member/getAllIdentity", "", 403)]
    [InlineData("abcd/v1/app/member/getAllIdentity", "", 403)]
    [InlineData("abc/v1/app/member/getAllIdentity", "same-site", 403)]
    [InlineData("abc/v1/app/member/getAllIdentity", "same-origin", 200)]
    [InlineData("abc/v1/app/member/getAllIdentity", "", 200)]
    [InlineData("abc/trial/reset", "", 404)]
    [InlineData("xyz/v1/app/member/getAllIdentity", "", 403)]
    [InlineData("xyz/wips_app/WIPS_PrivacyAgreement.html", "", 200)]
    [InlineData("xyz/search/skull.png", "", 200)]
    public void OnlyTheProgramGetsAnAnswer(string path, string site, int status)
    {
        WebRequest request = WebRequest.Get($"{server.Urls.First()}/{path}");
        if (site.Length > 0)
        {
            request.Headers.Add(("Sec-Fetch-Site", site));
        }

        Assert.Equal(status, Send(request).Status);
    }

    [Fact]
    public void AnUnclearRequestIsToldSo()
    {
        WebRequest request = WebRequest.Post(Address("v1/app/member/login"), "--x\r\nnonsense"u8.ToArray(), "multipart/form-data; boundary=x");
        Assert.Equal(400, Send(request).Status);
        Assert.Equal("请求无法理解", Json.Read(request.Text).TextOf("msg"));
        Assert.Equal(400, Send(WebRequest.Post(Address("v1/app/member/login"), """{"code":1,"code":2}"""u8.ToArray())).Status);
        Assert.Equal(400, Send(WebRequest.Get(Address("a%00b"))).Status);
        Assert.Equal(400, Send(FormBody.Post(Address("app/v1/mbFile/upload"), [1], "a." + new string('b', 400))).Status);
    }

    /// <summary>Whoever is new has planned and learned nothing yet.</summary>
    [Theory]
    [InlineData("youkeLogin", "", 0)]
    [InlineData("codeLogin", "13820465678", 0)]
    [InlineData("codeLogin", "13900000001", 1)]
    public void PlansAndProgressAreThoseOfTheMember(string login, string number, int expected)
    {
        string token = Ask("v1/app/member/" + login, $$"""{"tellAndEmail":"{{number}}","code":"123456"}""").TextOf("token");
        JsonNode? Get(string path) => Ask($"{path}?token={token}&page=1&limit=1", null);
        Assert.Equal(expected, Get("app/v3/fitnessplan/mbCreate/list").In("page").ListOf("list").Count);
        Assert.Equal(expected, Get("v5/app/wkcourse/myWkList").In("myWkList").ListOf("list").Count);
        Assert.Equal(expected, Get("v5/app/wkmbhistory/historyPlayback").In("wkMbHistory") is null ? 0 : 1);
    }

    /// <summary>Whoever signs up keeps the guest's number, and so all that is kept under it.</summary>
    [Theory]
    [InlineData("codeLogin", "13820465678", "A", true)]
    [InlineData("register", "13820465678", "A", true)]
    [InlineData("weixinLogin", "", "A", true)]
    [InlineData("codeLogin", "13820465678", "B", false)]
    [InlineData("codeLogin", "13820465678", "00000000-0000", false)]
    [InlineData("codeLogin", "13900000001", "A", false)]
    public void AGuestWhoSignsUpStaysWhoTheyAre(string login, string number, string device, bool staysSame)
    {
        string guest = EnterAs("youkeLogin", "", device == "B" ? "A" : device).TextOf("mbId");
        EnterAs("youkeLogin", "", "C"); // somebody elsewhere
        JsonNode? member = EnterAs(login, number, device);
        Assert.Equal(staysSame, member.TextOf("mbId") == guest);
        Assert.Equal("no", member.In("member").TextOf("isYouke"));
        Assert.NotEqual(guest, EnterAs("youkeLogin", "", device).TextOf("mbId"));
        Assert.Equal(member.TextOf("mbId"), EnterAs(login == "register" ? "codeLogin" : login, number, device).TextOf("mbId"));
    }

    /// <summary>Guests of an earlier program have no device in their records. The last of them is still here, the others aren't.</summary>
    [Fact]
    public void AGuestOfAnEarlierProgramKeepsAllToo()
    {
        EnterAs("youkeLogin", "", "A");
        string guest = EnterAs("youkeLogin", "", "B").TextOf("mbId");
        string file = Path.Combine(Data, "members.json");
        Stop();
        JsonNode members = JsonNode.Parse(File.ReadAllText(file))!;
        members["all"]!.AsArray().ToList().ForEach(static member => member!.AsObject().Remove("device"));
        File.WriteAllText(file, members.ToJsonString());
        server = Start();
        Assert.Equal(guest, EnterAs("codeLogin", "13820465678", "A").TextOf("mbId"));
        Assert.NotEqual(guest, EnterAs("codeLogin", "13820465679", "A").TextOf("mbId"));
    }

    /// <summary>The answer of a login may be lost: the guest goes on, and only a used session ends them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGuestEndsWithTheFirstUseOfTheAccount(bool isUsed)
    {
        string guest = EnterAs("youkeLogin", "", "A").TextOf("mbId");
        string known = EnterAs("codeLogin", "13900000002", "A").TextOf("token");
        if (isUsed)
        {
            Ask("v1/app/member/memberInfo?token=" + known, null);
        }

        JsonNode? next = EnterAs("codeLogin", "13820465678", "A");
        Assert.Equal(!isUsed, next.TextOf("mbId") == guest);
        Ask("v2/app/member/logOff?force=true&token=" + known, null);
        Assert.Equal("0", Ask("v1/app/member/memberInfo?token=" + next.TextOf("token"), null).TextOf("code"));
    }

    /// <summary>Also when the program has started anew meanwhile and its pages ask at once, or when the account is closed elsewhere.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGuestKeepsAllUntilTheFirstUseOfTheAccount(bool isUsed)
    {
        string Seen(string token) => Ask($"v1/app/examanswer/info?token={token}&paperId=7", null).TextOf("content");
        string guest = EnterAs("youkeLogin", "", "A").TextOf("token");
        Ask("v1/app/examanswer/save", $$"""{"token":"{{guest}}","paperId":"7","content":"early"}""");
        string known = EnterAs("codeLogin", "13900000002", "A").TextOf("token");
        Stop();
        server = Start();
        Assert.Equal("early", Seen(guest));
        if (isUsed)
        {
            string[] seen = new string[4];
            Parallel.For(0, seen.Length, i => seen[i] = Seen(known));
            Assert.All(seen, static content => Assert.Equal("early", content));
        }
        else
        {
            Ask("v2/app/member/logOff?force=true&token=" + EnterAs("codeLogin", "13900000002", "B").TextOf("token"), null);
        }

        Assert.Equal(isUsed ? "" : "early", Seen(guest));
    }

    /// <summary>As a home asks for all that it shows at once, each from a store of its own.</summary>
    [Fact]
    public async Task TheFirstRequestsOfAnAccountNeverWaitForEachOther()
    {
        string[] asked = ["ultimate/app/personalCenter/getMsgList", "corvalis/app/memberHomePageLayout/newestLayoutListV2"];
        for (int i = 0; i < 20; i++)
        {
            EnterAs("youkeLogin", "", $"device {i}");
            string token = EnterAs("codeLogin", "13900000002", $"device {i}").TextOf("token");
            await Task.WhenAll(asked.Concat(asked).Select(path => Task.Run(() => Ask($"{path}?token={token}", null)))).WaitAsync(TimeSpan.FromSeconds(20));
        }
    }

    /// <summary>Trainings join those of the account; of the challenge, the account's own stays.</summary>
    [Fact]
    public void AGuestWhoSignsInToAnAccountBringsWhatItHasRoomFor()
    {
        string Train(JsonNode? who, string seconds)
        {
            string token = who.TextOf("token");
            Ask("app/v3/fitnessmblog/save", $$"""{"token":"{{token}}","planId":"1","trainDuration":{{seconds}},"completTimes":3}""");
            Ask("app/challengeanswer/submitAnswers", $$"""{"token":"{{token}}","tollgateId":1,"status":"1","doTime":{{seconds}}}""");
            return PointsOf(token);
        }

        string PointsOf(string token) => Ask("app/challengetollgate/list?token=" + token, null).In("mbIntegral").TextOf("mbIntegral");
        string own = Train(EnterAs("codeLogin", "13900000002", "B"), "60");
        Assert.NotEqual(own, Train(EnterAs("youkeLogin", "", "A"), "20"));
        string member = EnterAs("codeLogin", "13900000002", "A").TextOf("token");
        Assert.Equal(own, PointsOf(member));
        JsonArray trained = Ask("app/v3/fitnessmblog/pageList?token=" + member, null).In("page").ListOf("list");
        Assert.Equal(2, trained.Select(static training => training.TextOf("id")).Distinct().Count());
        Assert.Equal("2", Ask($"app/v3/fitnessmblog/details/{trained[0].TextOf("id")}?token={member}", null).In("fitnessMbLog").TextOf("last30DaysCompleteTimes"));
    }

    [Fact]
    public void AClosedAccountLeavesNothingOfItsGuestEither()
    {
        string guest = EnterAs("youkeLogin", "", "A").TextOf("token");
        void Save(string token, string text)
        {
            Ask("v1/app/examanswer/save", $$"""{"token":"{{token}}","paperId":"7","content":"{{text}} exercise"}""");
            Ask("v3/app/lumesko/exam/submitAnswer", $$"""{"token":"{{token}}","answerSource":"2","name":"{{text}} paper","content":"[]"}""");
            Ask("app/v3/fitnessplan/save", $$"""{"token":"{{token}}","name":"{{text}} plan","animations":"[{\"id\":1,\"unitNum\":3}]"}""");
        }

        Save(guest, "early");
        string member = EnterAs("codeLogin", "13900000002", "A").TextOf("token");
        string Kept() => string.Concat(Directory.GetFiles(Data).Select(File.ReadAllText));
        Assert.Contains("early exercise", Ask($"v1/app/examanswer/info?token={member}&paperId=7", null).TextOf("content"));
        Assert.All(["early exercise", "early paper", "early plan"], text => Assert.Contains(text, Kept()));
        Save(member, "own");
        Ask("v2/app/member/logOff?force=true&token=" + member, null);
        Assert.All(["early exercise", "early paper", "early plan", "own exercise", "own paper", "own plan"], text => Assert.DoesNotContain(text, Kept()));
    }

    [Fact]
    public void AClosedAccountLeavesNothing()
    {
        string token = Ask("v7/app/member/register", """{"tellAndEmail":"13820465678","password":"abc12345","code":"123456"}""").TextOf("token");
        WebRequest photo = FormBody.Post(Address("app/v1/mbFile/upload"), [1, 2, 3], "photo.png", ("token", token));
        string stored = Json.Read(Send(photo).Text).TextOf("url");
        Assert.Equal(200, Send(WebRequest.Get(stored.Replace($"http://{ServerAddresses.LocalHost}/", Address("")))).Status);
        Ask("ultimate/app/personalCenter/pushMsg?token=" + token, """{"content":"my secret opinion","contact":"13820465678"}""");
        Ask("v2/app/member/logOff?force=true&token=" + token, null);

        Assert.Empty(Directory.GetFiles(Path.Combine(Data, "uploads"), "*", SearchOption.AllDirectories));
        string kept = string.Concat(Directory.GetFiles(Data).Select(File.ReadAllText));
        Assert.DoesNotContain("13820465678", kept);
        Assert.DoesNotContain("my secret opinion", kept);
    }

    private WebApplication Start()
    {
        WebApplication started = SampleServer.Build(world.Folders.Package, Data, secret: Secret, open: Open);
        started.StartAsync().Wait();
        return started;
    }

    private void Stop() => server.DisposeAsync().AsTask().Wait();

    private JsonNode? EnterAs(string login, string number, string device) => Ask(
        "v1/app/member/" + login,
        $$"""{"tellAndEmail":"{{number}}","code":"123456","password":"abc12345","openid":"o","unionid":"u","deviceId":"{{device}}"}""");

    private static WebRequest Send(WebRequest request)
    {
        request.SendAsync().Wait();
        return request;
    }

    private string Address(string path) => $"{server.Urls.First()}/{Secret}/{path}";

    private JsonNode? Ask(string path, string? body) => Json.Read(
        Send(body is null ? WebRequest.Get(Address(path)) : WebRequest.Post(Address(path), Encoding.UTF8.GetBytes(body))).Text);
}
