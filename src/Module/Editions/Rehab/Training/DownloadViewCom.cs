/*
 * Shows how the download of a plan's files goes and offers to start the training afterwards.
 * ConstructFromResource hangs Show and End on the hooks of TrainDefined and starts the download;
 * from then on those hooks move the controller between running, done and failed.
 */
using System.Globalization;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Fetches what a plan lacks. Closed before the end, the download goes on behind the pages.</summary>
[CustomGComponent("VideoPlayer", "downloadView")]
public sealed class DownloadViewCom : CustomGComponent
{
    private const int Done = 1;
    private const int Failed = 2;

    [BindingPath]
    private readonly UiComponent _content = null!;

    private UiController state = null!;

    public override void Dispose()
    {
        // The hooks are shared, so a repeated call must not remove those that a newer view has
        // set.
        if (!IsDisposed)
        {
            TrainDefined.Instance.ForgetDownloadHooks();
        }

        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        state = _content.GetController("_state")!;
        _content.GetChild("_confirm")!.OnClick.Set(Confirm);
        _content.GetChild("_cancel")!.OnClick.Set(SceneManagement.instance.RemoveScene);
        _content.Write("_doneText", "正在下载播放资源");
        TrainDefined training = TrainDefined.Instance;
        // Set before StartDownload, or a report that comes within that call would be lost.
        training.DownLoading = Show;
        training.DownLoadCompleted = () => End("下载完成", Done);
        training.DownLoadError = reason => End(reason, Failed);
        training.StartDownload();
    }

    private void Show(DownLoadInfo info)
    {
        // Cut, not rounded: 0.996 shows 99%, and 100% needs a progress of 1.
        int percent = (int)(info.progress * 100);
        state.SelectedIndex = 0;
        ((UiProgressBar)_content.GetChild("_slider")!).Value = percent;
        _content.Write("_progress", $"{percent}%");
        _content.Write("_size", $"(共{info.totalMb.ToString(CultureInfo.InvariantCulture)}M)");
    }

    private void End(string words, int page)
    {
        _content.Write("_doneText", words);
        state.SelectedIndex = page;
    }

    /// <summary>
    /// Unless the download is done, null is passed and no training follows the closing.
    /// </summary>
    private void Confirm() => SceneManagement.instance.RemoveThen(
        SceneManagement.instance.getCurrentScene()!, state.SelectedIndex == Done ? TrainDefined.Instance.StartTrain : null);
}
