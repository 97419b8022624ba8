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
        BuildHomeFguiFunction();
        CommonPrivacyAgreeFguiFunction.Build(this);
    }

    /// <summary>The home of the running edition, below the agreement.</summary>
    public virtual void BuildHomeFguiFunction() => _ = NetInterface.business switch
    {
        EditionIds.Molk => new P_MOLK.HomeSceneFunction(this, FunctionID.HomePage),
        EditionIds.Drov => new P_DROV.HomeSceneFunction(this, FunctionID.HomePage),
        _ => (HomeShellFunction)new P_TARV.HomeSceneFunction(this, FunctionID.HomePage),
    };

    public override void Dispose()
    {
        base.Dispose();
        SceneManagement.instance.CancelMarking();
    }
}
