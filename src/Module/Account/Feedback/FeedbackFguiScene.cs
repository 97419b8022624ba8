namespace Kelto.Module;

/// <summary>The feedback page of the editions that have none of their own.</summary>
public sealed class FeedbackFguiScene() : PageScene("Feedback", "Feedback")
{
    protected override bool IsReadable => false;

    /// <summary>What the opinion begins with.</summary>
    public string Opinion { get; init; } = "";

    public static void Goto(string opinion = "") => SceneManagement.Open(new FeedbackFguiScene { Opinion = opinion }, AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new FeedbackFguiFunction(this) { Opinion = Opinion };
}

public sealed class FeedbackFguiFunction(BaseKeltoScene scene)
    : PageFunction(scene, "Feedback", "Feedback", FunctionID.FeedbackFguiFunction)
{
    public string Opinion { get; init; } = "";

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.Write("n6", Opinion);
    }
}
