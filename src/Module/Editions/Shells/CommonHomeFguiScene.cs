namespace Kelto.Module;

/// <summary>The home page that the other editions share, with the privacy agreement at the first start.</summary>
public class CommonHomeFguiScene() : BaseKeltoScene(noun, sceneType)
{
    public const string noun = "Home";
    public const string sceneType = "CommonHome";

    /// <summary>A new member first says who he is.</summary>
    public static void Goto()
    {
        if (UserSystem.Instance.IsNewAccount)
        {
            IdentityFguiScene.Goto();
            return;
        }

        SceneManagement.Open(new CommonHomeFguiScene(), AddScentType.ExittoNull);
        SceneManagement.instance.MarkingTheScene();
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        CommonPrivacyAgreeFguiFunction.Build(this);
    }

    /// <summary>For the editions to fill.</summary>
    public virtual void BuildHomeFguiFunction()
    {
    }

    public override void Dispose()
    {
        base.Dispose();
        SceneManagement.instance.CancelMarking();
    }
}
