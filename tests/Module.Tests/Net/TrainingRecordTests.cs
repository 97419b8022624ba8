using System.Text.Json.Nodes;

namespace Kelto.Module.Tests;

public class TrainingRecordTests
{
    [Fact]
    public void Trained_and_collected_plans_come_back_and_can_be_deleted()
    {
        using var server = new RunningServer();
        string token = JsonNode.Parse(server.Ask(
            "v7/app/member/register", """{"mbTell":"13820465678","tellAndEmail":"13820465678","smsCode":"123456","code":"123456","mbPassword":"abc12345","password":"abc12345"}"""))!["token"]!.ToString();
        JsonNode Ask(string path, string? body = null) =>
            JsonNode.Parse(server.Ask($"{path}{(path.Contains('?') ? '&' : '?')}token={token}", body))!;
        JsonArray List(string path) => Ask(path)["page"]!["list"]!.AsArray();
        string plan = List("app/v3/fitnessplan/hot/list")[0]!["id"]!.ToString();

        Ask("app/v3/fitnessmblog/save/", $$"""{"planId":"{{plan}}","trainDuration":61,"completTimes":3}""");
        JsonNode record = Assert.Single(List("app/v3/fitnessmblog/pageList/"))!;
        JsonNode details = Ask($"app/v3/fitnessmblog/details/{record["id"]}/")["fitnessMbLog"]!;
        Assert.Equal(("2", "1"), (details["trainDuration"]!.ToString(), details["last30DaysCompleteTimes"]!.ToString()));
        Ask($"app/v3/fitnessmblog/delete/{record["id"]}");
        Assert.Empty(List("app/v3/fitnessmblog/pageList/"));

        Ask("app/v3/fitnessmbcollect/add", $$"""{"planId":"{{plan}}"}""");
        Assert.Equal(plan, Assert.Single(List("app/v3/fitnessmbcollect/pageList"))!["planId"]!.ToString());
        Ask("app/v3/fitnessmbcollect/cancel?planId=" + plan);
        Assert.Empty(List("app/v3/fitnessmbcollect/pageList"));
    }
}
