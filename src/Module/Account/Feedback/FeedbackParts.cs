/*
 * Gives three components of the feedback page their behaviour: the bar, a photo and the tile that
 * adds one. Each is registered for two packages and hooks up its clicks in ConstructFromResource.
 * The bar goes back by itself, while the other two only pass clicks on to delegates that their
 * owner sets.
 */
namespace Kelto.Module.Opinions;

/// <summary>The bar of the feedback page.</summary>
[CustomGComponent("Feedback(KF)", "FeedbackNav")]
[CustomGComponent("Feedback", "FeedbackNav")]
public sealed class NavBar : CustomGComponent
{
    public void GoBack()
    {
        kelto_log.kelto_write_log("意见反馈 返回");
        SceneManagement.instance.GoBack();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        On("n1", GoBack);
    }
}

/// <summary>A photo that was added.</summary>
[CustomGComponent("Feedback(KF)", "PhotoItem")]
[CustomGComponent("Feedback", "PhotoItem")]
public sealed class PhotoItem : CustomGComponent
{
    public Action? ImageOnClick { get; set; }

    public Action? Delete { get; set; }

    public void SetIcon(string url) => GetChild("img")!.Icon = url;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        // The delegate is read at the click, not here, so the owner can set or replace it after
        // construction; with none set, a click does nothing.
        On("img", () => ImageOnClick?.Invoke());
        On("close", () => Delete?.Invoke());
    }
}

/// <summary>The tile that adds a photo.</summary>
[CustomGComponent("Feedback(KF)", "PhotoAddBtn")]
[CustomGComponent("Feedback", "PhotoAddBtn")]
public sealed class PhotoAddBtn : CustomGComponent
{
    public Action? AddPhoto { get; set; }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        OnClick.Add(() => AddPhoto?.Invoke());
    }
}
