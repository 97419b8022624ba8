/*
 * Loads a picture from an address in a routine, or takes a ready texture through Show, and fits it
 * to the room around it. InitImgShow stops an earlier load before it begins another, and Picture
 * is set only when a real picture has come, so that others can tell whether a load is still
 * needed.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Holds the picture. It stays when all else of the scene is hidden.</summary>
public sealed class ImgShowPanel : BasePanel
{
    private const int BelowPages = -5;
    private const int OverPages = 10;

    private CanvasImage _basicImg = null!;
    private SceneObject _splitImg = null!;

    /// <summary>None while it loads, or if it didn't come.</summary>
    public Texture? Picture { get; private set; }

    public override void BaseAwake()
    {
        base.BaseAwake();
        _basicImg = Object.Find("Content/ImgView/BasicImg")!.GetOrAdd<CanvasImage>();
        _splitImg = Object.Find("Content/ImgView/SplitImg")!;
        SetCanvasOrder(false);
    }

    public void SetCanvasOrder(bool overToolkit) =>
        SetCanvasCameraMode(overToolkit ? SurfaceMode.Front : SurfaceMode.Camera, overToolkit ? OverPages : BelowPages, 0.35f);

    /// <summary>An empty address shows nothing.</summary>
    public void InitImgShow(string? basicImgUrl, string? splitImgUrl)
    {
        StayWhenHidden();
        _basicImg.Object.IsOn = !string.IsNullOrWhiteSpace(basicImgUrl);
        _splitImg.IsOn = !string.IsNullOrWhiteSpace(splitImgUrl);
        // A load still running for an earlier address would otherwise put its picture over the new
        // one.
        StopRoutines();
        if (_basicImg.Object.IsOn)
        {
            Run(Load(basicImgUrl!));
        }
    }

    public void Show(Texture picture)
    {
        StayWhenHidden();
        _splitImg.IsOn = false;
        _basicImg.Texture = Picture = picture;
        FitToScreen();
    }

    /// <summary>
    /// Takes the loading sign away in case Load is cut short between its two SetLoading calls.
    /// </summary>
    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        UIFunction.instance?.SetLoading(false);
    }

    private IEnumerator Load(string url)
    {
        yield return null;
        // Shine is 0 during the download and 1 after it, also when no picture came.
        _basicImg.Shine = 0;
        UIFunction.instance?.SetLoading(true);
        Texture? picture = null;
        yield return DownLoad.DownloadImage(url, loaded => picture = loaded);
        UIFunction.instance?.SetLoading(false);
        bool isMissing = picture is null or { Width: 1 }; // the server gave none, and none was kept
        Object.Find("Content/ImgView/Missing")!.IsOn = isMissing;
        if (isMissing)
        {
            HttpTool.NetErrorToast();
        }

        // Stays null for a missing picture, so that ImgShowFunction.PrepareNewForm asks for it
        // again.
        Picture = isMissing ? null : picture;
        _basicImg.Texture = picture;
        _basicImg.Shine = 1;
        FitToScreen();
    }

    /// <summary>
    /// The list goes by names without the "(Clone)" ending, so it is removed here.
    /// </summary>
    private void StayWhenHidden() =>
        SceneManagement.instance.getCurrentScene()?.UiManager.IgnoreHideUiList.Add(Object.Name.Replace("(Clone)", ""));

    /// <summary>As large as the screen allows, whole.</summary>
    private void FitToScreen()
    {
        Vector2 room = _basicImg.Object.Parent!.Get<CanvasRect>()!.Size;
        Vector2 size = _basicImg.WishedSize(0);
        // A side of zero would make the division below fail to give a usable size. Otherwise the
        // smaller ratio wins: a picture of 2000 x 1000 in a room of 1000 x 800 gets 0.5 and
        // becomes 1000 x 500.
        if (size.X > 0 && size.Y > 0)
        {
            _basicImg.Rect.SetSize(size * MathF.Min(room.X / size.X, room.Y / size.Y));
        }
    }
}
