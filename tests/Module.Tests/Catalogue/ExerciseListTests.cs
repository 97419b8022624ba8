/*
 * Checks the exercise lists the local server answers with against the two databases the program
 * reads. One test takes each row of a list, looks its number up in kevr_noun and then in the
 * search table, so title, scene and search entry must agree. The other asks for the exercises of a
 * muscle on the left and on the right and expects the same answer.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.Tests;

public class ExerciseListTests
{
    [Theory]
    [InlineData("corvalis/app/kfanimation/list?page=1&limit=1000", "amName", "amNo", "KF_ANIMATION", "SPORT_ANIMATION")]
    [InlineData("corvalis/app/ygasana/pageList?page=1&limit=1000", "asanaName", "asanaNo", "YOGA_ANIMATION", "")]
    public void EveryRowOpensWhatItNamesAndTheSearchFindsIt(string address, string name, string number, string scene, string other)
    {
        // Declared outside the block because the parsed rows are still used after the server has
        // been disposed.
        JsonArray rows;
        using (var server = new RunningServer())
        {
            rows = JsonNode.Parse(server.Ask(address))!["page"]!["list"]!.AsArray();
        }

        using var content = new ContentCopy();
        Assert.NotEmpty(rows);
        foreach (JsonNode? row in rows)
        {
            string title = row![name]!.ToString();
            kevr_noun? noun = DBUtils._DBInstance.GetDataByProperty<kevr_noun>("select * from kevr_noun where nounNo = ?", row[number]!.ToString()).FirstOrDefault();
            Assert.NotNull(noun);
            // Only the end has to match, so a title may carry something in front of the noun's
            // name.
            Assert.EndsWith(noun.nounName, title);
            // The yoga case passes "" as the second scene, so there an empty sceneType is accepted
            // besides YOGA_ANIMATION.
            Assert.Contains(noun.sceneType, new[] { scene, other });
            Assert.Equal(noun.nounNo, noun.collection_b);
            Assert.NotEmpty(content.Ask($"select app_id from srch_res where res_name = '{noun.nounName}' and app_id = '{noun.nounNo}'"));
        }
    }

    /// <summary>An exercise for one side after the other lights up the right muscles alone, yet trains the left ones too.</summary>
    [Theory]
    [InlineData("app/v3/fitnessanimation/list?muscleList=", "animationName")]
    [InlineData("corvalis/app/kfanimation/list?muscles=", "amName")]
    public void AMuscleFindsItsExercisesOnEitherSide(string address, string name)
    {
        using var server = new RunningServer();
        string[] found = Found("GuNeiCeJi_L");
        Assert.Contains("坐姿伸膝", found);
        // Arrays are compared item by item, so both sides must also give the same order.
        Assert.Equal(Found("GuNeiCeJi_R"), found);

        string[] Found(string muscle) =>
            [.. JsonNode.Parse(server.Ask($"{address}{muscle}&page=1&limit=1000")).In("page").ListOf("list").Select(row => row.TextOf(name))];
    }
}
