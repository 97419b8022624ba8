/*
 * Hands a challenge game request from the host to the scene that shows it. Ask stores the request
 * in the one ChallengeGameControler of the current World and then switches the submodel. OfRequest
 * takes no arguments and builds the scene from whatever that instance holds.
 */
using Kelto.Engine;

namespace Kelto.Module;

[StandIn]
public sealed class ChallengeGameScene(string viewNo, string data) : PendingPageScene("ChallengeGame")
{
    public string viewNo { get; } = viewNo;

    public string data { get; } = data;

    [ScreenFor("ChallengeGame")]
    internal static ChallengeGameScene OfRequest()
    {
        EngineMessageManager.ShowLoading(true, 0, LOAD_STATE.WAIT);
        ChallengeGameControler game = ChallengeGameControler.Instance;
        return new ChallengeGameScene(game.ViewNo, game.CurDataStr);
    }

    [HostCommand(SceneReactMessage.OpenChallengeGame)]
    internal static void Ask(EngineMessageManager host, string data)
    {
        ChallengeGameControler game = ChallengeGameControler.Instance;
        // Both values must be set before changeSubmodel, as the scene gets them only through this
        // shared instance. A later request overwrites them.
        game.ViewNo = HostCommands.ValuesIn(data)["challengeTollgate"].TextOf("viewNo");
        game.CurDataStr = data;
        host.changeSubmodel("ChallengeGame", AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
    }
}

/// <summary>The stage of the challenge game that was asked for.</summary>
[StandIn]
public sealed class ChallengeGameControler
{
    public static ChallengeGameControler Instance => World.Current.Single<ChallengeGameControler>();

    public string CurDataStr { get; set; } = "";

    public string ViewNo { get; set; } = "";
}
