/*
 * Drives the training page through its own play button and checks the shared TrainDefined session
 * behind it. The session is started while the page is made, then the button is tapped twice, with
 * frames run after each tap to see whether the action's time moves.
 */
using System.Text.Json.Nodes;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

public sealed class TrainPageTests : IDisposable
{
    private readonly RunningServer server = new(withPages: true);

    public void Dispose() => server.Dispose();

    [Fact]
    public void The_pause_button_stops_the_session_and_starts_it_again()
    {
        TrainDefined training = TrainDefined.Instance;
        // The callback returns null, so page is filled in by the wait below, once an action is
        // under way.
        TrainViewComponent page = Make(server, () =>
        {
            // Sixty seconds of action outlast the two seconds of frames run below, so CurrentUnit
            // does not change in between.
            training.SetPlan(JsonNode.Parse(
                """{"id":1,"rounds":1,"animations":[{"animationNo":"KF0001","unitType":"秒","unitNum":60,"breakTime":5}]}""")!);
            training.LoadData();
            training.StartTrain();
            return (TrainViewComponent?)null;
        })!;
        server.Until(
            () => training.IsRunning && training.CurrentUnit is not null
                && (page = SceneManagement.instance.getCurrentScene()!.UiManager.UIPageRoot!.Children.OfType<TrainViewComponent>().FirstOrDefault()!) is not null,
            "the action");
        Tap(server, page, "_play");
        float stood = training.CurrentUnit!.time;
        server.World.Frame.RunMany(90);
        // The time must be exactly the same after 90 frames, not merely close.
        Assert.Equal((false, stood), (training.playing, training.CurrentUnit.time));
        Tap(server, page, "_play");
        server.World.Frame.RunMany(30);
        Assert.True(training.playing);
        Assert.True(training.CurrentUnit.time > stood);
    }
}
