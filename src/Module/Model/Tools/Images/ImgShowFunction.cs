/*
 * Hands two picture addresses to an ImgShowPanel, which UiInstance creates and
 * WaitForUIInstanceAndDataLoad then fills. For a new form, a texture that has already come is
 * given to the panel directly; without one, the load is run again.
 */
namespace Kelto.Module;

/// <summary>Shows one picture of the server over the whole screen, below the pages.</summary>
public sealed class ImgShowFunction(BaseKeltoScene scene, FunctionID fid, string baseImage, string topImage, bool active)
    : BaseSceneFunction(scene, fid, active)
{
    private UIPanelProxy? _currentUiPanelProxy;

    public string BaseImage { get; set; } = baseImage;

    public string TopImage { get; set; } = topImage;

    /// <summary>
    /// Looked up at each use. PrepareNewForm relies on this: it takes the picture from the panel
    /// there is now, and its action shows it on the panel there is when the action runs.
    /// </summary>
    private ImgShowPanel? Panel => _currentUiPanelProxy?.GetPanel() as ImgShowPanel;

    public override void UiInstance(bool isHorizontal) =>
        _currentUiPanelProxy = UiManager.CreateUComponentAgent<ImgShowPanel>(this, null, EventActive, UIDisplayArea.Null);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        Panel?.InitImgShow(BaseImage, TopImage);
    }

    /// <summary>A picture that has come isn't asked for again.</summary>
    public override Action? PrepareNewForm() =>
        Panel is { Picture: { } picture } ? () => Panel?.Show(picture) : WaitForUIInstanceAndDataLoad;

    public override void UiDisplay(bool visible) => _currentUiPanelProxy?.Display(visible);

    public override void UiDispose()
    {
    }

    public override void EventRegister(bool enable, bool changeActive)
    {
    }
}
