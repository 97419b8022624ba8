using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>What somebody has made belongs to them: it outlives every login, and goes with the account.</summary>
public sealed class OwnPartsTests : IDisposable
{
    private const string New = "13820465678";
    private const string Known = "13900000001";

    /// <summary>What saving views and drawings leaves.</summary>
    private static readonly string[] pictured = ["marks/mark20240101120000000.png", "PaintMap/draw20240101120000000.png", "img/bookmark_202401011200007.png"];
    private readonly RunningServer server = new();

    public OwnPartsTests() => UserSystem.GlobalAgree = true;

    private string Writable => server.World.Folders.Writable;

    public void Dispose() => server.Dispose();

    /// <summary>Merely looking at the exercises is no work of one's own.</summary>
    [Theory]
    [InlineData(New, null, "the guest's")]
    [InlineData(Known, null, "the guest's")]
    [InlineData(Known, "", "the guest's")]
    [InlineData(Known, "their own", "their own")]
    public void A_guest_who_signs_in_finds_all_again(string number, string? own, string expected)
    {
        SignIn(number: null);
        string guest = HttpHelper.getMbId();
        Work("the guest's");
        new TrainRecords().Keep("", new JsonObject { ["startTime"] = "now" });
        server.World.Settings.Set(OwnParts.SettingOf("LastExitTime"), "noon");
        server.World.Settings.Set(OwnParts.SettingOf("0"), "of guest " + guest + "0");
        if (own is not null)
        {
            string known = Json.Read(server.Ask("v1/app/member/codeLogin", $$"""{"tellAndEmail":"{{Known}}","code":"123456"}""")).TextOf("mbId");
            server.World.Settings.Set("mbId", known); // they have been here before
            Work(own);
            server.World.Settings.Set("mbId", guest);
        }

        SignIn(number);
        Assert.Equal(number == New, guest == HttpHelper.getMbId());
        Assert.Contains($"\"{expected}\"", File.ReadAllText(OwnParts.FolderOf("Exam") + "normalExamData.json"));
        Assert.Equal("noon", server.World.Settings.GetText(OwnParts.SettingOf("LastExitTime")));
        Assert.Contains($"\"member\":\"{HttpHelper.getMbId()}\"", File.ReadAllText(Writable + "/training-records.json"));

        string member = HttpHelper.getMbId();
        string[] pictures = [ImageCache.PathOf("a photo"), .. pictured.Select(name => $"{Writable}/{name}")];
        string[] others = [Writable + "/image/2024", Writable + "/img/bookmark_1.png", Writable + "/marks/marked20240101120000.png"];
        Array.ForEach([.. pictures, .. others], picture => SafeFile.Write(picture, []));
        bool isGone = false;
        LoginSystem.Instance.RemoveAccount(true, () => isGone = true);
        server.Until(() => isGone, "the end of the account");
        Settle();
        Assert.Empty(Directory.GetFiles(Writable + "/Exam", "*", SearchOption.AllDirectories));
        Assert.DoesNotContain(pictures, File.Exists);
        Assert.All(others, picture => Assert.True(File.Exists(picture), picture)); // somebody's own, in a folder that they have chosen
        Assert.Equal("[]", File.ReadAllText(Writable + "/training-records.json"));
        Assert.False(server.World.Settings.Has(member + "LastExitTime"));
        Assert.True(server.World.Settings.Has(guest + "0"));
    }

    /// <summary>A member's exercises aren't the next guest's, and a guest's not those of somebody who comes later.</summary>
    [Fact]
    public void Nothing_goes_to_whoever_comes_next()
    {
        SignIn(number: null);
        Work("the guest's");
        SignIn(Known);
        LoginSystem.Instance.Logout();
        SignIn(number: null);
        SignIn(New);
        Assert.False(Directory.Exists(OwnParts.FolderOf("Exam")));
    }

    /// <summary>Somebody begins before the server answers, or signs in amid the exercises: the open page writes where all the rest is.</summary>
    [Theory]
    [InlineData(null, "later")]
    [InlineData(Known, "later")]
    [InlineData(Known, "their own", "their own")]
    public void What_was_open_at_the_login_follows_too(string? number, string expected, string? own = null)
    {
        if (own is not null)
        {
            server.World.Settings.Set("mbId", Json.Read(server.Ask("v1/app/member/codeLogin", $$"""{"tellAndEmail":"{{Known}}","code":"123456"}""")).TextOf("mbId"));
            Work(own);
            server.World.Settings.Set("mbId", "");
        }

        string page = OwnParts.FolderOf("Exam") + "normalExamData.json";
        Work("early");
        SignIn(number);
        ExamFiles.Write(page, Worked("later"));
        Settle();
        OwnParts.TakeRest();
        Settle();
        Assert.Contains($"\"{expected}\"", File.ReadAllText(OwnParts.FolderOf("Exam") + "normalExamData.json"));
    }

    [Fact]
    public void Unfinished_work_stays_with_its_member_and_goes_with_a_guest()
    {
        string? Left() => server.Await(() => new OwnDraft("paper").Read())?.ToString();
        SignIn(number: null);
        var page = new OwnDraft("paper");
        SignIn(Known);
        page.Keep("1");
        Assert.Equal("1", Left());
        LoginSystem.Instance.Logout();
        SignIn(New);
        page.Keep("2");
        Assert.Null(Left());
        LoginSystem.Instance.Logout();
        SignIn(Known);
        Assert.Equal("2", Left());
    }

    /// <summary>A crash or a failing disk between the login and the move.</summary>
    [Fact]
    public void What_could_not_follow_follows_later()
    {
        SignIn(number: null);
        Work("the guest's");
        string known = Json.Read(server.Ask("v1/app/member/codeLogin", $$"""{"tellAndEmail":"{{Known}}","code":"123456"}""")).TextOf("mbId");
        File.WriteAllText($"{Writable}/Exam/{known}", "stands in the way");
        SignIn(Known);
        server.Until(() => server.World.Log.Errors.Any(), "the failure");
        File.Delete($"{Writable}/Exam/{known}");
        OwnParts.TakeRest();
        Settle();
        Assert.Contains("the guest's", File.ReadAllText(OwnParts.FolderOf("Exam") + "normalExamData.json"));
    }

    /// <summary>The server takes its time to close the account, and somebody else signs in meanwhile.</summary>
    [Fact]
    public void A_late_end_of_an_account_touches_nobody_else()
    {
        SignIn(New);
        Work("gone");
        string closed = OwnParts.FolderOf("Exam");
        server.Ask("trial/fault?kind=delay&ms=700&path=logOff");
        LoginSystem.Instance.RemoveAccount(true, () => Assert.Fail("somebody else is in"));
        LoginSystem.Instance.Logout();
        SignIn(Known);
        Work("stays");
        Array.ForEach(pictured, name => SafeFile.Write($"{Writable}/{name}", [])); // for a dialog that is still open
        server.Until(() => !Directory.Exists(closed), "the end of the account");
        Settle();
        Assert.False(UserSystem.Instance.IsTourists);
        Assert.All(pictured, name => Assert.True(File.Exists($"{Writable}/{name}"), name));
        Assert.Contains("stays", File.ReadAllText(OwnParts.FolderOf("Exam") + "normalExamData.json"));
    }

    private void SignIn(string? number)
    {
        bool isIn = false;
        if (number is null)
        {
            LoginSystem.Instance.LoginByTourist(() => isIn = true);
        }
        else
        {
            LoginSystem.Instance.LoginByVerificationCode(number, "123456", () => isIn = true);
        }

        server.Until(() => isIn, "the session");
        Settle();
    }

    private static void Settle() => FileQueue.Current.Next(static () => { }).Wait();

    private static void Work(string answer)
    {
        Directory.CreateDirectory(OwnParts.FolderOf("Exam"));
        File.WriteAllText(OwnParts.FolderOf("Exam") + "normalExamData.json", Worked(answer));
    }

    private static string Worked(string answer)
    {
        string question = answer.Length == 0 ? "" : $$$"""{"id":1,"userSelectInfo":{"userSelectTextArray":["{{{answer}}}"]}}""";
        return $$$"""{"bigList":[{"chapterList":[{"paperList":[{"paper_id":1,"questionLists":[{{{question}}}]}]}]}]}""";
    }
}
