using System.Text;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.StandIn;
using Microsoft.AspNetCore.Builder;

namespace Kelto.Module.Tests;

/// <summary>What a teacher publishes reaches the students, and what they hand in reaches the teacher.</summary>
public sealed class HomeworkServerTests : IDisposable
{
    private readonly World world = new();
    private readonly WebApplication server;

    public HomeworkServerTests()
    {
        server = SampleServer.Build(world.Folders.Package, Path.Combine(world.Folders.Writable, "server"));
        server.StartAsync().Wait();
    }

    public void Dispose()
    {
        server.DisposeAsync().AsTask().Wait();
        world.Dispose();
    }

    [Fact]
    public void AWorkGoesFromTheTemplateToTheScores()
    {
        string teacher = Login("13900000001");
        string student = Login("13900000104");
        string school = Post(teacher, "classinfo/createClass", """{"className":"新班","courseName":"解剖","schoolName":"青禾医学院","name":"周明远","sex":"1","identityType":"1"}""")
            .In("classInfo").TextOf("id");
        Assert.Equal(0, Post(student, "classinfo/joinClass", $$"""{"classId":"{{school}}","name":"林晓禾","sex":"0","identityType":"2","studentNumber":"7"}""").NumberOf("code"));

        Post(teacher, "joblibrary/createJobTemplate", """{"templateName":"两题","question":"[{\"questionId\":10108,\"appId\":\"EXAM2D001\",\"title\":\"a\"},{\"questionId\":30088,\"appId\":\"EXAM3D001\",\"title\":\"b\"}]"}""");
        JsonNode? template = Get(teacher, "joblibrary/list?sort=desc&isPublish=0").In("page").ListOf("list").First();
        Assert.Equal("两题", template.TextOf("templateName"));
        string end = DateTime.Now.AddDays(1).ToString("yyyy-MM-dd HH:mm:ss");
        Post(teacher, "job/publishJob", $$"""{"templateId":"{{template.TextOf("id")}}","templateName":"两题","jobName":"第一次","classId":"{{school}}","endTime":"{{end}}"}""");

        string work = Get(student, "job/findStudentJobsByStatus?state=0&classId=" + school).In("page").ListOf("list").Single().TextOf("id");
        Assert.Equal(2, Get(student, $"job/getQuestionsByMode?jobId={work}&mode=1&classId={school}").In("data").ListOf("questionList").Count());
        Post(student, "answersheet/submitAnswer", $$"""{"jobId":"{{work}}","classId":"{{school}}","submitStatus":"1","score":"50","content":"[{\"id\":10108,\"userSelect\":null,\"questionStatus\":\"3\"},{\"id\":30088,\"userSelect\":\"GangShangJi_R\",\"questionStatus\":\"1\"}]"}""");

        Assert.Equal("10108", Get(student, $"job/getQuestionsByMode?jobId={work}&mode=3&classId={school}").In("data").ListOf("questionList").Single().TextOf("id"));
        Assert.Equal("50.00%", Get(student, $"answersheet/getAnswer?jobId={work}&classId={school}").In("data").TextOf("accuracy"));
        JsonNode? seen = Get(teacher, $"job/info?id={work}&classId={school}").In("data");
        Assert.Equal(("50.0", "100.0%", "林晓禾"), (seen.TextOf("averageScore"), seen.TextOf("completionRate"), seen.ListOf("score").Single().TextOf("name")));
        Assert.Equal(["文字题库", "3D题库"], seen.ListOf("questions").Select(kind => kind.TextOf("title")));

        string member = Post(teacher, "classinfo/classInfo", $$"""{"classId":"{{school}}"}""").ListOf("memberList").Single().TextOf("id");
        Post(teacher, "classmember/addAdmin", $$"""{"classId":"{{school}}","id":"{{member}}"}""");
        Assert.Equal("50.0", Get(teacher, $"job/info?id={work}&classId={school}").In("data").TextOf("averageScore")); // a student who helps still learns
        Assert.Contains(Get(student, "classinfo/classList").ListOf("joinClass"), known => known.TextOf("id") == school);
    }

    [Fact]
    public void TheSampleClassGivesTheResultsInItsRecords()
    {
        JsonNode? seen = Get(Login("13900000001"), "job/info?id=1&classId=1").In("data");
        Assert.Equal(("72.2", "75.0%"), (seen.TextOf("averageScore"), seen.TextOf("completionRate")));
    }

    [Fact]
    public void OnlyItsLeadersChangeAClass()
    {
        string student = Login("13900000104");
        Assert.NotEqual(0, Post(student, "classinfo/deleteClass", """{"classId":"1"}""").NumberOf("code"));
        Assert.NotEqual(0, Post(student, "classmember/deleteClassMember", """{"classId":"1","id":"1004"}""").NumberOf("code"));
        Assert.Equal("", Get(student, "job/info?id=1&classId=1").In("data").TextOf("averageScore"));
    }

    [Fact]
    public void AnOverdueWorkTakesNoSheetButShowsItsQuestions()
    {
        string student = Login("13900000104");
        Assert.Equal("exceed", Post(student, "answersheet/submitAnswer", """{"jobId":"2","classId":"1","submitStatus":"1","score":"0","content":"[]"}""").TextOf("msg"));
        Assert.Equal("", Get(student, "job/getQuestionsByMode?jobId=2&mode=1&classId=1").In("data").TextOf("jobName"));
        JsonNode? sheet = Get(student, "answersheet/getAnswer?jobId=2&classId=1").In("data");
        Assert.NotEqual("", sheet.TextOf("jobName"));
        Assert.Equal(10, sheet.ListOf("questionList").Count());
    }

    [Fact]
    public void EveryBankHasChaptersWithQuestions()
    {
        string teacher = Login("13900000001");
        foreach (JsonNode? bank in Get(teacher, "", "v2/app/exam/getJobQuestionType").ListOf("data").SelectMany(kind => kind.ListOf("children")))
        {
            JsonNode? page = Send(teacher, WebRequest.Post(Address("v2/app/exam/getJobQuestionList"), Encoding.UTF8.GetBytes(
                $$"""{"appId":"{{bank.TextOf("appId")}}","page":"1","limit":"1"}"""))).In("page");
            Assert.NotEmpty(page.ListOf("list").Single().ListOf("paperList").First().ListOf("questionList"));
        }
    }

    private string Address(string path) => $"{server.Urls.First()}/{path}";

    private string Login(string number) =>
        Send("", WebRequest.Post(Address("v1/app/member/codeLogin"), Encoding.UTF8.GetBytes($$"""{"tell":"{{number}}","mbTell":"{{number}}","tellAndEmail":"{{number}}","code":"123456"}"""))).TextOf("token");

    private JsonNode? Post(string token, string path, string body) => Send(token, WebRequest.Post(Address("v1/app/" + path), Encoding.UTF8.GetBytes(body)));

    private JsonNode? Get(string token, string path, string whole = "") => Send(token, WebRequest.Get(Address(whole.Length > 0 ? whole : "v1/app/" + path)));

    private static JsonNode? Send(string token, WebRequest request)
    {
        request.Headers.Add(("token", token));
        request.SendAsync().Wait();
        return Json.Read(request.Text);
    }
}
