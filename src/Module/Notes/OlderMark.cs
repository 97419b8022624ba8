using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The bookmark's button on the older canvas: saves what the view shows as a mark of the member.</summary>
internal static class OlderMark
{
    [CanvasTool("Bookmark")]
    internal static void Save()
    {
        if (CommonWeChatLoginFguiScene.MakeSureLoginState(false, Save) || Take() is not { } mark)
        {
            return;
        }

        ShowCanvas(false); // it lies over all pages and would be on the picture
        MarkSaveDialog.Instance.StartShot([], picture =>
        {
            SceneManagement stack = SceneManagement.instance;
            if (OlderView.Current.IsOpen && stack.isNullScene(stack.getCurrentScene()))
            {
                var page = new MarkSaveScene(MarkSaveDialog.WordsFor(mark), mark, picture, null, null) { Left = () => ShowCanvas(true) };
                SceneManagement.Open(page, AddScentType.Popup);
            }
            else
            {
                ShowCanvas(true);
            }
        });
    }

    /// <summary>The present view in the form in which its content takes it back.</summary>
    internal static MarkerEntity? Take() => PublicData.instance.kevrNoun is { } row && ShotManager.instance is { } shots
        ? new MarkerEntity
        {
            nounNo = row.nounNo,
            markData = JsonSerializer.Serialize(shots.SaveShot()),
            width = World.Current.Screen.Width,
            height = World.Current.Screen.Height,
        }
        : null;

    /// <summary>The view may have ended meanwhile; its canvas then stays away.</summary>
    private static void ShowCanvas(bool isShown) => UIFunction.instance?.SetMainCanvasActive(isShown && OlderView.Current.IsOpen);
}
