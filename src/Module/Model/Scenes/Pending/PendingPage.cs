using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Stands in for the page of a scene: it names the content, says that more will come, and leads back.</summary>
[StandIn]
public class PendingPage(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : PendingSceneFunction(scene, fid, defaultEventActive)
{
    public override void UiInstance(bool isHorizontal)
    {
        if (EventActive)
        {
            UiComponent page = PendingMenu.Show(this, "ComingSoon");
            ((UiComponent)page.GetChild("soon")!).GetChild("button")!.OnClick.Add(() => PendingMenu.Leave(this));
        }
    }
}

/// <summary>Stands in for the tools over a model: it names the content and leads back.</summary>
[StandIn]
public class PendingMenu(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : PendingFunction(view, fid, defaultEventActive)
{
    public override void UiInstance(bool isHorizontal)
    {
        if (EventActive)
        {
            Show(this, "ModelBar");
        }
    }

    internal static UiComponent Show(BaseFunction function, string component)
    {
        UiComponent page = function.CreateGcomponentAgent("Common", component, true).TargetPanel;
        var bar = (UiComponent)page.GetChild("nav")!;
        bar.Text = function.GetScene().tempNoun?.nounName ?? "";
        bar.GetChild("back")!.OnClick.Add(() => Leave(function));
        return page;
    }

    /// <summary>Scenes have their way out under one of two names.</summary>
    internal static void Leave(BaseFunction function)
    {
        foreach (FunctionID exit in new[] { FunctionID.ExitFunction, FunctionID.ExitSceneFunction })
        {
            function.GetScene().SendMessageInScene(function.Id, exit, SceneMessageCMD.ExitCurrentState, null, false);
        }
    }
}
