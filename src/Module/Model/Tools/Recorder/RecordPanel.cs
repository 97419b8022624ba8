using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Starts and ends a record, or plays one again and again until it is closed; a touch pauses it.</summary>
public sealed class RecordPanel : BasePanel
{
    private SoundSource source = null!;
    private SceneObject mask = null!;
    private SceneObject recordUi = null!;
    private SceneObject playerUi = null!;

    /// <summary>The tools of the view while a record that plays has made them invisible.</summary>
    private CanvasFade? fadedTools;

    private static RecordPanelController Records => RecordPanelController.instance;

    public override void BaseAwake()
    {
        base.BaseAwake();
        source = Object.GetOrAdd<SoundSource>();
        mask = Object.Find("MaskPanel")!;
        recordUi = Object.Find("RecordUI")!;
        playerUi = Object.Find("PlayerUI")!;
        mask.GetOrAdd<CanvasTrigger>().On(TriggerKind.Clicked).Add(_ => Pause());
        mask.GetOrAdd<CanvasBox>().Look = new Kelto.Ui.BoxLook { Shape = Kelto.Ui.BoxShape.Rectangle, Fill = Colour.Clear };
        Bind(recordUi, "RecordBtn", Record);
        Bind(recordUi, "StopRecordBtn", StopRecord);
        Bind(recordUi, "PreviewBtn", () => Records.ShowPanel(false));
        Bind(recordUi, "CloseBtn", Records.Close);
        Bind(playerUi, "PlayBtn", Play);
        Bind(playerUi, "ResumeBtn", Resume);
        Bind(playerUi, "FirstPage", Records.Close);
        Records.PlayAuidoAction = PlayAudio;
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (!isResume)
        {
            RefreshUI();
        }
    }

    public override void RefreshUI()
    {
        recordUi.IsOn = Records.RecordOrPlay;
        playerUi.IsOn = mask.IsOn = false;
        ShowTools();
        ShowRecording(false);
        recordUi.Find("PreviewBtn")!.Get<CanvasButton>()!.IsInteractive = Records.records is not null;
        if (!Records.RecordOrPlay)
        {
            Play();
        }
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        QualityManager.IsKeepBusy = true;
    }

    public override void BaseOnDisable()
    {
        QualityManager.IsKeepBusy = false;
        mask.IsOn = false;
        ShowTools();
        source.Stop();
        base.BaseOnDisable();
    }

    private static void Bind(SceneObject group, string name, Action action) => group.Find(name)!.Get<CanvasButton>()!.OnClick.Set(action);

    private void Record()
    {
        HttpTool.ToastMsg("开始录制");
        ShowRecording(true);
        Records.InitRecord();
    }

    private void StopRecord()
    {
        string? path = Records.SaveRecordListToXml();
        HttpTool.ToastMsg(path is null ? "录制没有保存，请检查磁盘空间和权限" : "录制已保存");
        if (path is not null)
        {
            SystemServices.Current.Open(new Uri(Path.GetDirectoryName(path)!).AbsoluteUri);
        }

        RefreshUI();
    }

    private void ShowRecording(bool isOn)
    {
        recordUi.Find("RecordBtn")!.IsOn = recordUi.Find("PreviewBtn")!.IsOn = !isOn;
        recordUi.Find("StopRecordBtn")!.IsOn = isOn;
    }

    /// <summary>A finished replay starts again.</summary>
    private void Play()
    {
        ShowPlaying(true);
        PlayLoop();
    }

    private void PlayLoop()
    {
        if (Object.IsOnInTree && Records.records is { } record)
        {
            Records.PlayRecordDoc(record, PlayLoop, null, null);
        }
    }

    private void Pause()
    {
        HttpTool.ToastMsg("暂停播放");
        ShowPlaying(false);
        Records.Pause();
        source.Pause();
    }

    private void Resume()
    {
        HttpTool.ToastMsg("继续播放");
        ShowPlaying(true);
        Records.Resume();
        source.Play();
    }

    /// <summary>While it plays only the mask is there; a touch on it pauses.</summary>
    private void ShowPlaying(bool isPlaying)
    {
        ShowTools();
        if (isPlaying)
        {
            fadedTools = UIFunction.instance?.canvas_main.Alive()?.GetOrAdd<CanvasFade>();
            fadedTools?.Alpha = 0;
        }

        mask.IsOn = isPlaying;
        playerUi.IsOn = !isPlaying;
        playerUi.Find("PlayBtn")!.IsOn = false;
    }

    private void ShowTools()
    {
        fadedTools.Alive()?.Alpha = 1;
        fadedTools = null;
    }

    private void PlayAudio(SoundClip clip)
    {
        source.Stop();
        source.Clip = clip;
        source.Play();
    }
}
