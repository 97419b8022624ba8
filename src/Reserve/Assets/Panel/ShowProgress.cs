using System.Globalization;
using System.Net.NetworkInformation;
using Kelto.Engine;
using Kelto.Module.PC_DownLoad;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Shows the download of one file and notices when it doesn't move any more.</summary>
public sealed class ShowProgress : Component
{
    private const float CheckSeconds = 3;
    private const float LeastMove = 0.01f;

    private PC_HttpDownLoad? http;
    private Routine? stallCheck;
    private float temp_progress;

    /// <summary>The one made last.</summary>
    public static ShowProgress? Instance => World.Current.Single<Newest>().Panel.Alive();

    public CanvasText? progress { get; set; }

    public CanvasText? sizeText { get; set; }

    public CanvasText? Title { get; set; }

    public CanvasText? LoadText { get; set; }

    public CanvasSlider? progressSlider { get; set; }

    public float current_progress { get; private set; }

    /// <summary>It follows a download.</summary>
    public bool StartLoad { get; set; }

    /// <summary>The last halt came from a missing network.</summary>
    public bool IsNetError { get; set; }

    public void InitProgress(PC_HttpDownLoad download)
    {
        http = download;
        Show(0);
        StartLoad = true;
        IsNetError = false;
        Say(sizeText, "");
        temp_progress = 0;
        Stop(stallCheck);
        stallCheck = Repeat(CheckSeconds, CheckOutTime);
    }

    public void CheckOutTime()
    {
        float now = http?.progress ?? current_progress;
        if (!StartLoad)
        {
            Stop(stallCheck);
        }
        else if (now - temp_progress >= LeastMove)
        {
            temp_progress = now;
        }
        else if (NetworkInterface.GetIsNetworkAvailable())
        {
            OnlineAssetError();
        }
        else
        {
            Log.Error("当前没有网络！");
            NetError();
        }
    }

    public void NetError()
    {
        Log.Error("progress  NetError-----------------");
        IsNetError = true;
        Say(sizeText, "网络异常，请重试");
        Stop(stallCheck);
        StartLoad = false;
        http?.Close();
    }

    public void OnlineAssetError()
    {
        StartLoad = false;
        Say(LoadText, "");
        Say(sizeText, "视频正在制作中");
    }

    public void SetProgressValue(float value)
    {
        StartLoad = true;
        current_progress = value;
        Show(value);
    }

    public void Close()
    {
        http?.Close();
        Stop(stallCheck);
        IsNetError = false;
    }

    protected override void Created() => World.Single<Newest>().Panel = this;

    protected override void FrameTick()
    {
        if (!StartLoad || http is not { SizeReceive.Length: > 0 })
        {
            return;
        }

        Say(sizeText, $"{http.SizeReceive}/{http.TotalSizeToReceive}");
        Show(http.progress);
        StartLoad = http.progress < 1 - LeastMove;
    }

    private void Show(float share)
    {
        Say(progress, MathF.Round(share * 100).ToString(CultureInfo.InvariantCulture) + "%");
        if (progressSlider is not null)
        {
            progressSlider.Value = share;
        }
    }

    private static void Say(CanvasText? where, string text)
    {
        if (where is not null)
        {
            where.Text = text;
        }
    }

    private sealed class Newest
    {
        public ShowProgress? Panel { get; set; }
    }
}
