/*
 * Creates a title panel for a scene and sets its text, first from DefaultName once panel and data
 * are ready, later from ChangeTitle messages. Both ways go through SetTitle, which filters out
 * blank texts.
 */
namespace Kelto.Module;

/// <summary>The title over a whole scene. In the program <see cref="TitleFunction"/> shows the title of a view.</summary>
public sealed class TitleSceneFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    private UIPanelProxy? _currentUiPanelProxy;

    public string DefaultName { get; set; } = "";

    /// <summary>
    /// Null until the proxy exists and holds a TitlePanel; a title set before then is dropped, not
    /// kept for later.
    /// </summary>
    private TitlePanel? TitlePanel => _currentUiPanelProxy?.GetPanel() as TitlePanel;

    public override void UiInstance(bool isHorizontal) => _currentUiPanelProxy =
        UiManager.CreateUComponentAgent<TitlePanel>(this, null, EventActive, UIDisplayArea.Null);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        // DefaultName has to be set before this runs, since later changes to it are not shown.
        SetTitle(DefaultName);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.ChangeTitle)
        {
            SetTitle(para as string);
        }
    }

    public override void UiDisplay(bool visible) => _currentUiPanelProxy?.Display(visible);

    private void SetTitle(string? text)
    {
        // A null, blank or non-string title leaves the one on show in place.
        if (!string.IsNullOrWhiteSpace(text))
        {
            TitlePanel?.SetTitleTxt(text);
        }
    }
}
