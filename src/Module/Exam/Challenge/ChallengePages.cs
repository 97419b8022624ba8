namespace Kelto.Module;

/// <summary>A page of the challenge; like all portrait pages it stands as a column in a wide window.</summary>
public abstract class ChallengePageScene(string noun) : BaseFguiKeltoScene(noun)
{
    protected static void Open(ChallengePageScene scene, AddScentType type) => EngineMessageManager.Instance.OpenScene(scene, type);
}

public abstract class ChallengePageFunction(BaseKeltoScene scene, string component)
    : PageFunction(scene, "JPChallengePage", component, FunctionID.JPChalleng)
{
    protected static JPChallengeDefined Challenge => JPChallengeDefined.Instance;
}
