/*
 * Runs training sessions through the TrainDefined singleton, without a page. Start loads a plan,
 * hooks the callbacks that write into told and waits for the session to run; RunUntil then steps
 * frames until a state is reached. As the singleton outlives a test, the tests end with Abandon,
 * and told is not emptied by a second Start.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.Tests;

/// <summary>Whole sessions without a page: their order, and what one leaves to the next.</summary>
public sealed class TrainSessionTests : IDisposable
{
    private readonly RunningServer server = new();
    private readonly List<string> told = [];

    private static TrainDefined Training => TrainDefined.Instance;

    public void Dispose() => server.Dispose();

    [Fact]
    public void Each_round_rests_between_its_actions_and_a_rest_can_be_skipped()
    {
        Start();
        RunUntil(() => Training.IsResting, "the rest");
        // Skipping a rest also calls EndRest, hence the first "over" in the list below.
        Training.ScapeRest();
        Assert.False(Training.IsResting);
        // CurrentUnit is null until the next action begins.
        RunUntil(() => Training.CurrentUnit is not null, "the second action");
        Assert.Equal((1, 0), (Training.currentAnimNum, Training.currentRound));
        RunUntil(() => Training.currentRound == 1, "the second round");
        Assert.Equal(0, Training.currentAnimNum);
        RunUntil(() => Training.IsResting, "its rest");
        RunUntil(() => !Training.IsResting, "the end of the rest");
        // With two actions no rest is told between the rounds: "round" is followed by the first
        // action of the second round, and then by its rest.
        Assert.Equal(["rest 5", "over", "round", "rest 5", "over"], told);
        Training.Abandon();
    }

    /// <summary>The program may be killed at any time; what was trained until then is there at the next start.</summary>
    [Fact]
    public void A_single_exercise_rests_between_its_rounds_and_each_action_is_written_down()
    {
        Start(actions: 1);
        RunUntil(() => Training.currentRound == 1, "the second round");
        RunUntil(() => Training.CurrentUnit is not null, "its action");
        // With one action there is no other to rest before, so the rest comes after "round"
        // instead.
        Assert.Equal(["round", "rest 5", "over"], told);
        Training.Abandon();

        Start(actions: 2);
        RunUntil(() => Training.currentAnimNum == 1, "the second action");
        // Awaiting an empty job lets the writes queued before it finish, so that the file is read
        // after them.
        server.Await(static () => FileQueue.Current.Next(static () => 0));
        Assert.Contains("\"completTimes\":0", File.ReadAllText(server.World.Folders.Writable + "/training-records.json"));
        Training.Abandon();
    }

    /// <summary>Else going on after a pause would start the next cue, while the action stands still.</summary>
    [Fact]
    public void A_session_left_in_a_pause_leaves_nothing_to_the_next()
    {
        Start();
        Training.AutoPause();
        Training.Abandon();
        Start();
        RunUntil(() => Training.CurrentUnit is not null, "the action");
        BasePlayUnit unit = Training.CurrentUnit!;
        Training.AutoPause();
        Training.AutoResume();
        server.World.Frame.RunMany(60);
        Assert.Same(unit, Training.CurrentUnit);
        // Sixty frames are about one second of a three-second action, so the time has moved on but
        // the unit has not ended.
        Assert.InRange(unit.time, 0.9f, 1.2f);
        Training.Abandon();
    }

    private void Start(int actions = 2)
    {
        // Three seconds of action and five of rest keep a session of two rounds short.
        const string action = """{"animationNo":"KF0001","unitType":"秒","unitNum":3,"breakTime":5}""";
        Training.SetPlan(JsonNode.Parse($$"""{"id":1,"rounds":2,"animations":[{{string.Join(',', Enumerable.Repeat(action, actions))}}]}""")!);
        Training.LoadData();
        // The callbacks are set before LoadAssets, so that they are in place when the session
        // begins to run.
        Training.StartRest = seconds => told.Add($"rest {seconds}");
        Training.EndRest = () => told.Add("over");
        Training.PlanOnceTrainCompleted = () => told.Add("round");
        Training.LoadAssets();
        server.Until(() => Training.IsRunning, "the session");
    }

    /// <summary>
    /// Checks before each frame and so stops at the first one where the state holds; no frame is
    /// run if it holds already. The limit of 3000 frames is 50 seconds of session time. The
    /// condition is asked once more at the end, so it must not change anything.
    /// </summary>
    private void RunUntil(Func<bool> happened, string what)
    {
        for (int i = 0; i < 3000 && !happened(); i++)
        {
            server.World.Frame.Run(1f / 60);
        }

        Assert.True(happened(), what);
    }
}
