using Kelto.Engine;

namespace Kelto.Module;

[StandIn]
public sealed class ChallengeGameScene(string viewNo, string data) : PendingPageScene("ChallengeGame")
{
    public string viewNo { get; } = viewNo;

    public string data { get; } = data;
}

/// <summary>The stage of the challenge game that was asked for.</summary>
[StandIn]
public sealed class ChallengeGameControler
{
    public static ChallengeGameControler Instance => World.Current.Single<ChallengeGameControler>();

    public string CurDataStr { get; set; } = "";

    public string ViewNo { get; set; } = "";
}
