using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Saves the view as a bookmark with a picture of it.</summary>
public partial class LeftMenuFunction
{
    private void SaveBookmark()
    {
        StopTurning();
        if (isHorizontal && Noun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog($"{noun.sceneType}", noun.nounName + "-书签-保存书签(横屏)", noun.nounNo, "");
        }

        Tick.StartRoutineInvoke(TakePicture());
    }

    private IEnumerator TakePicture()
    {
        UiComponent? pages = UiManager.UIPageRoot;
        SetVisible(pages, false);
        World world = World.Current;
        world.Frame.MustDraw = true;
        yield return Wait.EndOfFrame;
        using Texture picture = ScreenReader.Read();
        SetVisible(pages, true);
        string time = DateTime.Now.ToString("yyyy-MM-ddHH:mm:ss") + Random.Shared.Next(100);
        string name = "bookmark_" + time.Replace("-", "").Replace(":", "").Trim();
        string path = $"{PublicData.instance.filePath}img/{name}.png";
        Task saving = Task.Run(() => SafeFile.Write(path, PictureFile.ToPng(picture)));
        yield return Wait.For(saving);
        if (saving.IsFaulted)
        {
            kelto_log.error_log($"{path}: {saving.Exception.InnerException?.Message}");
            yield break;
        }

        EngineMessageManager.SendMessageToRn(SceneInnerMessage.SaveBookmark, new JsonObject
        {
            ["mb_id"] = "",
            ["add_time"] = time,
            ["mark_name"] = name,
            ["icon_path"] = path,
            ["appid"] = ModelView._kevrNoun?.nounNo,
            ["mark_data"] = null,
        });
    }

    private static void SetVisible(UiComponent? page, bool isVisible)
    {
        if (page is not null)
        {
            page.IsVisible = isVisible;
        }
    }
}
