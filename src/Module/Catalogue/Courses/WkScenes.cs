/*
 * Opens the micro-course pages as overlay scenes through static entry points. Those for a single
 * course first hand a value to SceneManagement and then open a WkDetailScene; those for the lists
 * carry their choice in the scene type instead. MakePage supplies the page function that goes with
 * the scene.
 */
using System.Text.Json;

namespace Kelto.Module;

/// <summary>A page of the micro-courses that stands on its own.</summary>
public abstract class WkBaseKeltoScene(string noun, string sceneType) : PageScene(noun, sceneType);

/// <summary>One course with its lessons.</summary>
public sealed class WkDetailScene() : WkBaseKeltoScene("Main", "WkDetailScene")
{
    public static void Build(object wkId)
    {
        SceneManagement.instance.SendParaToNextScene("wkId", wkId);
        SceneManagement.Open(new WkDetailScene(), AddScentType.Overlay);
    }

    /// <summary>Goes on where the member has stopped.</summary>
    public static void Continue(WkHistoryItem last)
    {
        // Goes under another key than in Build, and as JSON text, so the receiver can tell by the
        // key which way the page was opened.
        SceneManagement.instance.SendParaToNextScene("historyItem", JsonSerializer.Serialize(last));
        SceneManagement.Open(new WkDetailScene(), AddScentType.Overlay);
    }

    public override void Init()
    {
        base.Init();
        Kelto.Engine.Log.Info("WkDetailScene  init.");
    }

    protected override BaseSceneFunction MakePage() => new WkDetailSceneFunction(this, FunctionID.WkDetail);
}

/// <summary>The member's own courses, or further ones on a topic.</summary>
public sealed class WkMyListScene(string noun, string listType) : WkBaseKeltoScene(noun, listType)
{
    private const string Mine = "WkMyListScene";
    private const string More = "CfdMoreWk";

    public static void BuildMyWk() => SceneManagement.Open(new WkMyListScene("Main", Mine), AddScentType.Overlay);

    public static void BuildCfdMoreWk() => SceneManagement.Open(new WkMyListScene(More, More), AddScentType.Overlay);

    /// <summary>
    /// "CfdMoreWk" gives further courses under a fixed title, any other type the member's own.
    /// </summary>
    protected override BaseSceneFunction MakePage() => SceneType == More
        ? new CfdMoreWkFunction(this, FunctionID.WkMyList, "更多课程")
        : new WkMyListSceneFunction(this, FunctionID.WkMyList);
}
