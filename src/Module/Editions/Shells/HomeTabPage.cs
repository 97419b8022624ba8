using System.Collections;

namespace Kelto.Module;

/// <summary>A page that a home takes into one of its tabs. It is hidden until the home shows it.</summary>
public class HomeTabPage(BaseKeltoScene scene, FunctionID fid, string package, string component)
    : PageFunction(scene, package, component, fid), IOldFguiProvider
{
    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        UiDisplay(false);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.GHomePage && para is bool isShown)
        {
            UiDisplay(isShown);
        }
    }

    /// <summary>The home tells the page in front alone.</summary>
    public override void OnRestoreToFront()
    {
    }

    public IEnumerator Provide()
    {
        while (_uiAgent is null)
        {
            yield return null;
        }

        yield return Page;
    }
}
