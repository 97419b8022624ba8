using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Keeps an older view for a slide: its picture in a file, and what brings it back.</summary>
public static class SlidePicture
{
    /// <param name="shotName">The picture's name without its ending.</param>
    /// <param name="folderName">In the user's folder.</param>
    /// <param name="callback">Gets none when there is no view, or no room for its picture.</param>
    public static IEnumerator ReturnPPTShot(string shotName, string folderName, Action<ShotItem?>? callback)
    {
        string path = Path.Combine(PublicTools.GetRootPath(), folderName, shotName + ".png");
        MarkerEntity? view = OlderMark.Take();
        bool isWritten = false;
        UIFunction.instance?.SetMainCanvasActive(false);
        yield return ScreenPicture.Write(path, [], done => isWritten = done);
        UIFunction.instance?.SetMainCanvasActive(OlderView.Current.IsOpen);
        callback?.Invoke(view is null || !isWritten ? null : new ShotItem
        {
            ShotCutPath = path, mkdata = view.markData, content = view.nounNo, sceneType = KindOf(SceneManagement.instance),
        });
    }

    private static string KindOf(SceneManagement views) => views.CurrentSubScene?.SceneType == "MUSCLE_ANIMATION" ? "MUSCLE_ANIMATION"
        : views.CurrentMainScene?.SceneType == "MODELS" ? "MODELS"
        : "";
}
