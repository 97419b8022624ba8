using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What the pages of a training want to hear.</summary>
public sealed partial class TrainDefined
{
    public Action<DownLoadInfo>? DownLoading { get; set; }

    public Action? DownLoadCompleted { get; set; }

    public Action<string>? DownLoadError { get; set; }

    /// <summary>The session begins, also when it is done again.</summary>
    public Action? FirstBootAudioPlayAction { get; set; }

    /// <summary>An action is announced.</summary>
    public Action? BootAudioPlayAction { get; set; }

    public Action<JsonNode>? AnimPlayStartAction { get; set; }

    /// <summary>A pass of the film has ended.</summary>
    public Action? AnimPlayOnceEndAction { get; set; }

    public Action? OneAnimPlayCompleted { get; set; }

    /// <summary>A rest begins, with its seconds.</summary>
    public Action<int>? StartRest { get; set; }

    public Action? EndRest { get; set; }

    /// <summary>A position is to be held.</summary>
    public Action? StartKeepAction { get; set; }

    public Action? EndKeepAction { get; set; }

    /// <summary>A round is done and another follows.</summary>
    public Action? PlanOnceTrainCompleted { get; set; }

    /// <summary>The user stays after having been asked.</summary>
    public Action? BackPopWindowResume { get; set; }

    /// <summary>A closed page hears nothing more.</summary>
    public void ForgetSessionHooks()
    {
        FirstBootAudioPlayAction = BootAudioPlayAction = AnimPlayOnceEndAction = OneAnimPlayCompleted = EndRest = null;
        StartKeepAction = EndKeepAction = PlanOnceTrainCompleted = BackPopWindowResume = null;
        (AnimPlayStartAction, StartRest) = (null, null);
    }

    public void ForgetDownloadHooks()
    {
        (DownLoading, DownLoadCompleted, DownLoadError) = (null, null, null);
        AssetsManager.Instance.DownLoading = null;
        AssetsManager.Instance.DownLoadError = null;
    }
}
