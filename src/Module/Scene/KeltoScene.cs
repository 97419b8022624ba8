namespace Kelto.Module;

/// <summary>What the older framework shows; two records are the same only when they are one object.</summary>
public sealed class KeltoScene(string noun, string sceneType)
{
    public string Secen_Noun { get; } = noun;

    public string SceneType { get; } = sceneType;

    public string GetSceneName() => Secen_Noun;
}

/// <summary>What the older framework showed when a load had to wait.</summary>
public sealed class OldKeltoScene
{
    public KeltoScene? MainScene { get; } = SceneManagement.instance.CurrentMainScene;

    public KeltoScene? SubScene { get; } = SceneManagement.instance.CurrentSubScene;

    public KeltoScene? ThirdSubScene { get; } = SceneManagement.instance.CurrentThirdSubScene;

    /// <summary>Whether all of it is still shown, with only the base on the stack.</summary>
    public bool isCurrentVaild()
    {
        SceneManagement stack = SceneManagement.instance;
        return stack.isNullScene(stack.getCurrentScene())
            && MainScene == stack.CurrentMainScene
            && SubScene == stack.CurrentSubScene
            && ThirdSubScene == stack.CurrentThirdSubScene;
    }
}
