using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Explains the touches: the care mode on a page of its own, else the host does.</summary>
internal static class TouchHelp
{
    private const string Panel = "TouchOperaTipPanel";

    public static void Show(UiComponent page, BaseModelView view)
    {
        if (!CareMode.IsOn)
        {
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.showHelp, "");
            return;
        }

        (page.GetChild(Panel) ?? Create(page, view)).IsVisible = true;
        Tell(view, SceneMessageCMD.SetCameraOcclusion);
    }

    /// <summary>Panels lie over all pages, so they make way for the help.</summary>
    private static void Tell(BaseModelView view, SceneMessageCMD cmd) =>
        view.SendMessageInScene(FunctionID.All, cmd, null);

    private static UiComponent Create(UiComponent page, BaseModelView view)
    {
        UiPackage.Add("GH_HelpTip");
        var help = (UiComponent)UiPackage.Create("GH_HelpTip", Panel)!;
        help.Name = Panel;
        help.GetChild("close")!.OnClick.Set(() =>
        {
            help.IsVisible = false;
            Tell(view, SceneMessageCMD.RestoreCameraOcclusion);
        });
        help.GetChild("help")!.OnClick.Set(() => CommonWebJump.Instance.HandleJumpWebPage("帮助与反馈", false));
        help.SetSize(page.Width, UiRoot.Current.Height);
        page.AddChild(help);
        return help;
    }
}
