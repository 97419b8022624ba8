namespace Kelto.Module;

/// <summary>The feedback page of the editions that have none of their own.</summary>
public sealed class FeedbackFguiScene() : BaseKeltoScene("Feedback", "Feedback")
{
    public static void Goto()
    {
        var scene = new FeedbackFguiScene();
        scene.SceneBuild();
        SceneManagement.instance.AddScene(scene, AddScentType.Overlay, 0);
    }

    public override void SceneBuild()
    {
        _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
        _ = new FeedbackFguiFunction(this, FunctionID.FeedbackFguiFunction, true);
    }
}

public sealed class FeedbackFguiFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    public override void UiInstance(bool isHorizontal) => _uiAgent = PortraitPage.Create(this, "Feedback", "Feedback");
}
