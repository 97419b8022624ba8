using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Runs one training: says the cues, lets each action be trained by its play unit, rests between them, repeats the rounds
/// and keeps the record. The page that shows it fills in the hooks and passes on what the user does.
/// </summary>
public sealed partial class TrainDefined : SingletonBase<TrainDefined>
{
    private readonly TrainRecords records = new();
    private AudioPlayer _ap = null!;
    private CueTimeline timeline = null!;
    private TrainCues cues = null!;
    private BasePlayUnit? _currentPlayUnit;
    private DateTime startTime;
    private string trainee = "";
    private int session;
    private bool isHeld;

    /// <summary>For actions without a film.</summary>
    internal static string SampleFilm => ServerAddresses.Current.Content.TrimEnd('/') + "/hevo/test/KF0021.mp4";

    /// <summary>A copy of the chosen plan.</summary>
    public JsonNode? Plan { get; private set; }

    /// <summary>The plan's sounds by their names in the cache.</summary>
    public Dictionary<string, SoundClip> extralAudios { get; private set; } = [];

    public int totalRound { get; private set; }

    public int totalAnimNum { get; private set; }

    public JsonArray playAnimInfos { get; private set; } = [];

    public JsonNode? currentAnimInfo { get; private set; }

    /// <summary>Neither paused nor between two rounds.</summary>
    public bool playing { get; private set; }

    public int currentAnimNum { get; private set; }

    /// <summary>Rounds that are done.</summary>
    public int currentRound { get; private set; }

    /// <summary>The music is off.</summary>
    public bool isMuting { get; private set; }

    /// <summary>Seconds of the session; the page counts them.</summary>
    public double playerTime { get; set; }

    /// <summary>From the first cue until the user leaves.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>All rounds are done, and the user is asked how to go on.</summary>
    public bool IsDone => currentRound >= Math.Max(1, totalRound);

    public bool IsResting { get; private set; }

    /// <summary>The action that is being trained; none while cues are said.</summary>
    public BasePlayUnit? CurrentUnit => _currentPlayUnit;

    /// <summary>Takes the plan that will be trained next.</summary>
    public void SetPlan(JsonNode plan) => Plan = plan.DeepClone();

    public void LoadData()
    {
        playAnimInfos = Plan.ListOf("animations");
        totalRound = Plan.NumberOf("rounds");
        totalAnimNum = playAnimInfos.Count;
    }

    /// <summary>Names the files that the plan needs and tells the cache which are missing.</summary>
    public void GetAssetsUrl()
    {
        AssetsManager assets = AssetsManager.Instance;
        assets.ClearCache();
        foreach (string address in playAnimInfos.OfType<JsonObject>().SelectMany(TrainPlan.Prepare))
        {
            assets.AddUrl(address);
        }

        assets.GetNeedDownloadUrls();
    }

    public void StartTrain() => BaseHevoFguiScene.Goto("VideoPlayer", "TrainView", AddScentType.Overlay);

    public void StartDownload()
    {
        AssetsManager assets = AssetsManager.Instance;
        assets.DownLoading = DownLoading;
        assets.DownLoadError = DownLoadError;
        assets.DownloadAssets(() => DownLoadCompleted?.Invoke());
    }

    /// <summary>Reads the sounds; then the session begins, unless its page has gone.</summary>
    public void LoadAssets() => Tick.StartRoutineInvoke(Prepare(++session));

    public void Mute()
    {
        isMuting = !isMuting;
        _ap.MuteAudioSource(isMuting);
    }

    /// <summary>The page has gone without the user's choice, or the session never began.</summary>
    public void Abandon()
    {
        session++;
        if (IsRunning && !World.Current.IsQuitting)
        {
            Finish();
        }
    }

    private IEnumerator Prepare(int number)
    {
        InitTrainController();
        yield return World.Current.Single<State>().Controller;
        _ap = AudioPlayer.Instance ?? new SceneObject(nameof(AudioPlayer)).Add<AudioPlayer>();
        Task cues = _ap.Prepare(TrainCues.Numbered(_ap, playAnimInfos));
        while (!cues.IsCompleted)
        {
            yield return null;
        }

        Dictionary<string, SoundClip> clips = [];
        yield return AssetsManager.Instance.LoadAssets(table => clips = table);
        if (number == session)
        {
            extralAudios = clips;
            PreparePlay();
        }
    }

    private void PreparePlay()
    {
        if (totalAnimNum == 0)
        {
            return;
        }

        timeline = new CueTimeline(_ap.Pad);
        cues = new TrainCues(_ap, extralAudios)
        {
            StartRest = StartRestAction, EndRest = EndRestAction, Boot = BootAudioPlay, PlayAction = PlayCurrentAnim,
        };
        _ap.MuteAudioSource(isMuting);
        FirstStartPlay();
    }

    private void FirstStartPlay()
    {
        (currentRound, playerTime, IsRunning) = (0, 0, true);
        (isHeld, isCuePaused, isJumping, IsResting) = (false, false, false, false); // as the last session was left
        startTime = DateTime.Now;
        trainee = UserSystem.Instance.Owner;
        HttpTool.ToastMsg("请调大手机音量,训练即将开始");
        World.Current.Quit -= KeepRecord;
        World.Current.Quit += KeepRecord;
        StartRound(FirstBootAudioPlay);
    }

    private void StartRound(Action boot)
    {
        Choose(0);
        _ap.BgPlay();
        timeline.Build(cues.Round([.. playAnimInfos], isFirst: currentRound == 0));
        timeline.PlayFrom(0);
        boot();
        playing = true;
    }

    private void Choose(int index)
    {
        currentAnimNum = index;
        currentAnimInfo = playAnimInfos[index];
    }

    private void FirstBootAudioPlay()
    {
        FirstBootAudioPlayAction?.Invoke();
        PreLoadVideo();
    }

    private void BootAudioPlay()
    {
        BootAudioPlayAction?.Invoke();
        PreLoadVideo();
    }

    /// <summary>Opens the film while the action is announced, so that it starts at once.</summary>
    private void PreLoadVideo()
    {
        VideoPlayerSystem film = VideoPlayerSystem.Instance;
        string path = AssetsManager.Instance.GetLocalVideUrl(currentAnimInfo.TextOf("animationVideoUrl"));
        if (path.Length == 0)
        {
            HttpTool.ToastMsg("animationVideoUrl 字段视频地址为空");
            film.Url = SampleFilm;
            return;
        }

        if (film.Url != path || film.Time > 0)
        {
            film.SetMaterialDirty?.Invoke();
            film.Url = path;
        }
    }

    private void PlayCurrentAnim()
    {
        JsonObject action = currentAnimInfo!.AsObject();
        AnimPlayStartAction?.Invoke(action);
        _currentPlayUnit = BasePlayUnit.Make(action, currentAnimNum);
        _currentPlayUnit?.Play(action);
    }

    /// <summary>A pass of the film has ended and another follows.</summary>
    internal void OnceAnimPlayEnd() => AnimPlayOnceEndAction?.Invoke();

    /// <summary>The action is done: on to the next one, the next round, or the end.</summary>
    internal void AnimPlayEnd()
    {
        _currentPlayUnit = null;
        OneAnimPlayCompleted?.Invoke();
        if (currentAnimNum + 1 < totalAnimNum)
        {
            KeepRecord(); // the program may be killed before the round is done
            Choose(currentAnimNum + 1);
            timeline.Resume();
            return;
        }

        playing = false;
        timeline.Stop();
        currentRound++;
        KeepRecord();
        if (currentRound < totalRound)
        {
            PlanOnceTrainCompleted?.Invoke();
            StartRound(BootAudioPlay);
            return;
        }

        _ap.RemindAudioPlay(_ap.DoneClip);
        AllPlanCompleted();
    }

    private void StartRestAction(int seconds)
    {
        IsResting = true;
        StartRest?.Invoke(seconds);
    }

    private void EndRestAction()
    {
        IsResting = false;
        EndRest?.Invoke();
    }

    private void AllPlanCompleted()
    {
        _ap.BgStop();
        TrainQuestions.Done(this, again: () =>
        {
            SendRecord();
            FirstStartPlay();
        }, leave: ExitPlay);
    }

    private void ExitPlay()
    {
        BaseKeltoScene? page = SceneManagement.instance.getCurrentScene();
        Finish();
        if (page is not null)
        {
            SceneManagement.instance.RemoveThen(page, null);
        }
    }

    /// <summary>Ends all that plays and posts the record, once.</summary>
    private void Finish()
    {
        session++;
        (IsRunning, playing, isHeld) = (false, false, false);
        World.Current.Quit -= KeepRecord;
        timeline.Stop();
        EndUnit();
        _ap.BgStop();
        _ap.RemindAudioStop();
        _ap.CountAudioStop();
        VideoPlayerSystem.Instance.Close();
        SendRecord();
        _ap.Release();
        extralAudios = [];
    }

    private void EndUnit()
    {
        BasePlayUnit? unit = _currentPlayUnit;
        _currentPlayUnit = null;
        unit?.Exit(abort: true);
    }

    private void SendRecord()
    {
        KeepRecord();
        records.Send();
    }

    /// <summary>On this device, in case that the program ends before the record is posted.</summary>
    private void KeepRecord() => records.Keep(trainee, new JsonObject
    {
        ["startTime"] = startTime.ToString(System.Globalization.CultureInfo.CurrentCulture),
        ["endTime"] = DateTime.Now.ToString(System.Globalization.CultureInfo.CurrentCulture),
        ["planId"] = Plan?["id"]?.DeepClone(),
        ["completTimes"] = currentRound,
        ["trainDuration"] = (int)playerTime,
    });
}
