using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Publishes a template to classes until a certain time.</summary>
public sealed class PublishJobFguiScene() : PageScene("发布作业", "publishJob")
{
    public PublishJobFguiFunction _fguiFunction { get; private set; } = null!;

    public static PublishJobFguiScene Create()
    {
        var scene = new PublishJobFguiScene();
        SceneManagement.Open(scene, AddScentType.Overlay);
        return scene;
    }

    /// <summary>The template is given and stays.</summary>
    public static void CreateWithTemplate(JsonObject template) => Create()._fguiFunction.InitWithJobTemplate(template);

    /// <summary>The class is given and stays.</summary>
    public static void CreateWithClass(JsonObject classInfo) => Create()._fguiFunction.InitWithPublishClass(classInfo);

    protected override BaseSceneFunction MakePage() => _fguiFunction = new PublishJobFguiFunction(this);
}
