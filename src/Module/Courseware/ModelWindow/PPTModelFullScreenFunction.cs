/*
 * IntoFullScreen builds a scene from the view's mark, or from its noun, and opens it as an
 * overlay; Leave uses the reference kept in between to remove that scene and those above it in the
 * queue.
 */
namespace Kelto.Module.Courseware;

/// <summary>Opens the model of a page as a scene of its own, with all tools.</summary>
internal sealed class PPTModelFullScreenFunction(BaseModelView view) : BaseModelFunction(view, FunctionID.PPTModelFullScreen, true)
{
    private BaseKeltoScene? opened;

    private static SceneManagement Stack => SceneManagement.instance;

    public void IntoFullScreen()
    {
        // A missing mark and an empty one both give null here, and the factory then gets the noun.
        MarkerEntity? mark = ModelView.BookMark is { title: "", markData: "", markerViews.Count: 0 } ? null : ModelView.BookMark; // nothing but its content
        (BaseKeltoScene? scene, kevr_noun? noun) =
            KeltoSceneFactory.GetKeltoSceneByMarker(mark, ModelView, PPTRkeyMode.None, mark is null ? ModelView.Noun : "");
        if (scene is null)
        {
            HttpTool.ToastMsg(noun is null
                ? "当前模型视图无法进入，请重新复制模型到PPT"
                : $"当前模型类型{noun.sceneType}无法进入，请重新复制模型到PPT");
            return;
        }

        opened = scene;
        SceneManagement.Open(scene, AddScentType.Overlay);
    }

    /// <summary>Back to the page, whatever was opened meanwhile.</summary>
    public void Leave()
    {
        if (opened is not { } scene)
        {
            return;
        }

        opened = null;
        int at = Stack.SystemSceneQueue.IndexOf(scene);
        if (at >= 0)
        {
            // Goes from the top down over a copy, as removal may change the queue: with the scene
            // at index 2 of 5, entry 4 goes, then 3.
            foreach (BaseKeltoScene above in Stack.SystemSceneQueue.Skip(at + 1).Reverse().ToArray())
            {
                Stack.RemoveSceneInBackGround(above);
            }
        }

        Stack.RemoveThen(scene, null);
    }
}
