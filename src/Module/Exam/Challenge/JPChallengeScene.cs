namespace Kelto.Module;

/// <summary>The stages of the challenge, from which all its other pages open.</summary>
public sealed class JPChallengeScene() : ChallengePageScene(nameof(JPChallengeScene))
{
    public static void Build() => Open(new JPChallengeScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new JPChallengeSceneFunction(this);
}
