/*
 * Renames a model on the sample server and expects the new name when it opens, then switches the
 * server off and expects another model to open under the name already known.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class ChangedContentTests
{
    private const string Body = "JCMXNZ010M";

    [Fact]
    public void A_model_opens_under_its_new_name_and_also_without_a_server()
    {
        using var server = new RunningServer(withPages: true);
        server.Ask("trial/update", """{"type":"update","table":"kevr_noun","updateTime":"2030-01-01 10:00:00","data":{"nounNo":"JCMXNZ010M","nounName":"泌尿器官"}}""");
        Open(server, Body);
        Assert.Equal("泌尿器官", SceneManagement.instance.getCurrentScene()!.tempNoun!.nounName);
        string? time = KevrTabVersionDefined.GetInstance().GetLatestUpdateTime("kevr_noun_update");
        Assert.Equal("2030-01-01 10:00:00", time);
        // Asking again with the stored time gives an empty list, so the same change isn't fetched
        // twice.
        Assert.Contains("\"list\":[]", server.Ask($"v5/app/maxwelldata/list?tables=kevr_noun&updateTime={Uri.EscapeDataString(time!)}", "{}"));

        server.SwitchOff();
        Open(server, "JCMXNZ011M");
        Assert.Equal("肾", SceneManagement.instance.getCurrentScene()!.tempNoun!.nounName);
    }

    private static void Open(RunningServer server, string number)
    {
        server.World.Posts.Add(() => EngineMessageManager.Instance.changeSubmodel(number, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT));
        // The number is compared as well as the state, because the scene being replaced may still
        // be running and would end the wait too early.
        server.Until(() => SceneManagement.instance.getCurrentScene() is { } scene && scene.SceneNoun == number && scene.isRuning(), number);
    }
}
