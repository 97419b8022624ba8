namespace Kelto.Module;

/// <summary>The feedback page of the editions that have none of their own.</summary>
public sealed class FeedbackFguiScene() : PageScene("Feedback", "Feedback")
{
    protected override bool IsReadable => false;

    public static void Goto() => SceneManagement.Open(new FeedbackFguiScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new FeedbackFguiFunction(this);
}

public sealed class FeedbackFguiFunction(BaseKeltoScene scene)
    : PageFunction(scene, "Feedback", "Feedback", FunctionID.FeedbackFguiFunction);
