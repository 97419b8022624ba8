using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shares what an older view shows with all that was drawn over it, but without the bar of the pens.</summary>
public static class ShareController
{
    public static void StartShot() => Tick.StartRoutineInvoke(Shoot());

    private static IEnumerator Shoot()
    {
        UIFunction? canvas = UIFunction.instance;
        string path = $"{PublicData.instance.filePath}share{DateTime.Now.ToFileTime()}.png";
        Show(canvas?.canvasDrawLineEntity, false);
        Show(canvas?.shareLogo, true);
        Tick.StartRoutineInvoke(ScreenPicture.Write(path, [], isWritten => Tell(path, isWritten)));
        yield return Wait.EndOfFrame;
        yield return null;
        Show(canvas?.canvasDrawLineEntity, true);
        Show(canvas?.shareLogo, false);
    }

    private static void Show(SceneObject? part, bool isShown) => part.Alive()?.IsOn = isShown;

    private static void Tell(string path, bool isWritten)
    {
        if (isWritten)
        {
            EngineMessageManager.SendMessageToRN("share", new JsonObject { ["PicturePath"] = path }, "share");
        }
        else
        {
            PassingPicture.TellOfFailure();
        }
    }
}
