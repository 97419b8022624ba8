using System.Collections;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Saves the view as a mark: in landscape with the module's own dialog, in portrait the host asks for its words.</summary>
public partial class LeftMenuFunction
{
    private void SaveBookmark()
    {
        StopTurning();
        if (CommonWeChatLoginFguiScene.MakeSureLoginState(false, SaveBookmark))
        {
            return;
        }

        if (!isHorizontal)
        {
            Tick.StartRoutineInvoke(TellHost());
            return;
        }

        if (Noun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog($"{noun.sceneType}", noun.nounName + "-书签-保存书签(横屏)", noun.nounNo, "");
        }

        MarkSaveDialog.Instance.ShowFor(ModelView);
    }

    private IEnumerator TellHost()
    {
        string time = DateTime.Now.ToString("yyyy-MM-ddHH:mm:ss") + Random.Shared.Next(100);
        string name = "bookmark_" + time.Replace("-", "").Replace(":", "").Trim();
        string path = $"{PublicData.instance.filePath}img/{name}.png";
        bool isWritten = false;
        yield return ScreenPicture.Write(path, UiManager.UIPageRoot is { } pages ? [pages] : [], done => isWritten = done);
        if (isWritten)
        {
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
        else
        {
            PassingPicture.TellOfFailure();
        }
    }
}
