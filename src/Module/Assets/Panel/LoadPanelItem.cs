using System.Globalization;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The loading panel of one orientation: a figure that fills from the feet up, a percentage and texts.</summary>
public sealed class LoadPanelItem : Component
{
    public CanvasText loadingTitleTxt { get; set; } = null!;

    public CanvasText loadingSubTitleTxt { get; set; } = null!;

    public CanvasImage logo { get; set; } = null!;

    /// <summary>The logos of the editions: second anatomy, 3D anatomy, acupuncture, whole body.</summary>
    public Picture?[] logoSprites { get; set; } = [];

    public CanvasText percentTxt { get; set; } = null!;

    public CanvasImage percentFillImg { get; set; } = null!;

    public CanvasText loadTipTxt { get; set; } = null!;

    internal CanvasButton[] WaysOut { get; set; } = [];

    /// <summary>The page that the panel is drawn for.</summary>
    internal Vector2 PageSize { get; set; }

    public void SetAdvertiseText(string title, string subTitle)
    {
        loadingTitleTxt.Text = title;
        loadingSubTitleTxt.Text = subTitle;
    }

    /// <summary>An edition without a logo of its own leaves it as it is.</summary>
    public void SetLogoByAppType(string edition)
    {
        int at = edition switch
        {
            EditionIds.Molk => 0,
            EditionIds.Tarv => 1,
            EditionIds.Drov => 2,
            EditionIds.Hevo => 3,
            _ => -1,
        };
        if (at >= 0 && at < logoSprites.Length)
        {
            logo.Picture = logoSprites[at];
        }
    }

    /// <param name="percent">From 0 to 1.</param>
    /// <param name="loadState">Chooses the text.</param>
    /// <param name="downloadTip">Said instead of it while files come in.</param>
    public void SetProgress(float percent, LOAD_STATE loadState, string downloadTip)
    {
        percentTxt.Object.Parent!.IsOn = true;
        bool hasOwnTip = loadState == LOAD_STATE.DOWNLOADING && !string.IsNullOrWhiteSpace(downloadTip);
        ShowWayOut(loadState is LOAD_STATE.LOADERROR or LOAD_STATE.DOWNLOADERROR1 or LOAD_STATE.DOWNLOADERROR2 or LOAD_STATE.DISKFULL);
        loadTipTxt.IsSingleLine = hasOwnTip; // sizes and speeds are long
        loadTipTxt.Text = hasOwnTip ? downloadTip : TipOf(loadState, percent);
        if (percent is >= 0 and < 100)
        {
            percentTxt.Text = ((int)(percent * 100)).ToString(CultureInfo.InvariantCulture) + "%";
            percentFillImg.FillAmount = percent;
        }
    }

    public void SetUserTipTxt(string content) => loadTipTxt.Text = content;

    public void HidePercent() => percentTxt.Object.Parent!.IsOn = false;

    protected override void SwitchedOn()
    {
        if (Object.GetAbove<CanvasFit>() is { } fit && PageSize != default)
        {
            fit.ReferenceSize = PageSize;
        }
    }

    /// <summary>After a failure nothing more comes, so the user needs a button instead of the titles.</summary>
    private void ShowWayOut(bool isFailed)
    {
        loadingTitleTxt.Object.IsOn = loadingSubTitleTxt.Object.IsOn = !isFailed;
        Array.ForEach(WaysOut, button => button.Object.IsOn = isFailed);
        if (WaysOut.Length > 0)
        {
            Object.GetAbove<CanvasTouches>()!.IsOn = isFailed; // a running load leaves the page's way back free
        }
    }

    private static string TipOf(LOAD_STATE state, float percent)
    {
        if (state == LOAD_STATE.DISKFULL)
        {
            return HttpTool.DiskFullMsg;
        }

        int text = state switch
        {
            LOAD_STATE.INIT => 75,
            LOAD_STATE.WAIT => 76,
            LOAD_STATE.UPLOAD => 77,
            LOAD_STATE.DOWNLOADING => percent == 1 ? 79 : 78,
            LOAD_STATE.LOADING => percent == 1 ? 81 : 80,
            LOAD_STATE.LOADERROR => 82,
            LOAD_STATE.DOWNLOADERROR1 => 83,
            LOAD_STATE.DOWNLOADERROR2 => 84,
            _ => 0,
        };
        return text == 0 ? "" : MultiLanguageSystem.Instance.GetTxtContent(text);
    }
}
