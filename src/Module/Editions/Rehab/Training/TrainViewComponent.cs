/*
 * Ties the page of a training to the shared session in TrainDefined and to the film in
 * VideoPlayerSystem. Construction wires the controls, sets the session's hooks, shows the first
 * action and then asks for the assets. Afterwards the session reports starts, rests and rounds
 * through the hooks, while OnUpdate reads its state each frame for the clock, the loading sign and
 * the step bar. Taps pass through OnBtnClick, which holds off a further pause or jump for a while.
 * Disposal gives the session up.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The page of a running training: film, clock, what is being done, and the controls. Making it starts the session.</summary>
[CustomGComponent("VideoPlayer", "TrainView")]
public sealed class TrainViewComponent : CustomGComponent
{
    private const float TapPause = 1.2f;
    private const float Dimmed = 0.4f;

    [BindingPath]
    private readonly VideoPlayerContent _playContent = null!;

    [BindingPath]
    private readonly UiObject Back = null!;

    [BindingPath]
    private readonly UiObject _totalTime = null!;

    [BindingPath]
    private readonly TrainCount _unitTime = null!;

    [BindingPath]
    private readonly UiObject _place = null!;

    [BindingPath]
    private readonly UiObject _count = null!;

    [BindingPath]
    private readonly UiObject _fullDetail = null!;

    [BindingPath]
    private readonly UiObject _teach = null!;

    [BindingPath]
    private readonly UiButton _mute = null!;

    [BindingPath]
    private readonly UiObject _left = null!;

    [BindingPath]
    private readonly UiButton _play = null!;

    [BindingPath]
    private readonly UiObject _right = null!;

    [BindingPath]
    private readonly TrainRest _resetView = null!;

    [BindingPath]
    private readonly UiList _steps = null!;

    [BindingPath]
    private readonly UiObject _shot = null!;

    [BindingPath]
    private readonly UiObject _coming = null!;

    [BindingPath]
    private readonly UiController _rest = null!;

    [BindingPath]
    private readonly UiController _loading = null!;

    private TrainDefined _td = null!;
    private VideoPlayerSystem _vp = null!;

    /// <summary>A control was used a moment ago, or a jump is under way.</summary>
    private bool OnBtnClick;

    /// <summary>
    /// Fractions of a second are cut off, and hours appear from 3600 on: 75.9 gives 01:15 and 3675
    /// gives 1:01:15.
    /// </summary>
    public static string ClockText(double seconds) =>
        TimeSpan.FromSeconds(seconds).ToString(seconds < 3600 ? @"mm\:ss" : @"h\:mm\:ss", CultureInfo.InvariantCulture);

    public override void InitPhysicalEvent()
    {
        // OnBackClick is taken from _td here, so the page must have been constructed before. The
        // condition, in contrast, looks at the session whenever it is asked.
        if (FrameParams?.Function?.GetScene() is { } scene)
        {
            scene.HoldsWhile(() => _td is { IsRunning: true, IsDone: false }, _td.OnBackClick);
            scene.TakeBackKeyWhile("OnBackClickTip", static () => true, () => scene.AskToLeave(_td.OnBackClick));
            Back.OnClick.Set(() => scene.AskToLeave(_td.OnBackClick));
            scene.TakeAlong(Pause);
        }
    }

    public override void RestoreToFront()
    {
        base.RestoreToFront();
        FrameParams?.Function?.GetScene().TakeAlong(Pause);
    }

    public override void Dispose()
    {
        // The session is shared, so a second disposal must not reach it: by then it may belong to
        // another page. The hooks go before Abandon, so that giving up can't call back into a page
        // that is closing.
        if (!IsDisposed)
        {
            _td.ForgetSessionHooks();
            _td.Abandon();
        }

        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        (_td, _vp) = (TrainDefined.Instance, VideoPlayerSystem.Instance);
        foreach (UiObject above in new[] { Back, _totalTime, _mute })
        {
            above.Y += UIManager.StatusBarHeight;
        }

        // The hooks must be set before LoadAssets below, or a start that is reported early would
        // find nobody to show it.
        BindControls();
        BindHooks();
        _mute.IsSelected = _td.isMuting;
        _loading.SelectedIndex = 1;
        ShowAction(_td.playAnimInfos.FirstOrDefault(), 0);
        _td.LoadAssets();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Page 1 covers the time until the session runs and each wait for the film. During a rest
        // a waiting film doesn't matter, so the countdown stays in view.
        _loading.SelectedIndex = !_td.IsRunning || (_vp.IsWaiting && !_td.IsResting) ? 1 : 0;
        if (_td.playing)
        {
            // The session's time grows only here and only while it plays, so a pause adds nothing.
            // A rest that counts down does add to it, as TrainRest needs playing to be true as
            // well.
            _td.playerTime += World.Current.Clock.FrameTime;
            _totalTime.Text = ClockText(_td.playerTime);
        }

        if (_td.IsRunning && _td.currentAnimInfo is { } action)
        {
            // With no unit under way the action adds nothing to the step bar, unless the training
            // is done; then the share from ShowWhole counts.
            float done = _td.IsDone ? _unitTime.ShowWhole(action) : _unitTime.Show(action, _td.CurrentUnit);
            ShowSteps(_td.currentAnimNum, _td.CurrentUnit is null && !_td.IsDone ? 0 : done);
        }
    }

    private void BindControls()
    {
        _mute.OnClick.Set(_td.Mute);
        _play.OnClick.Set(OnPauseOrResumeClick);
        _playContent.OnClick.Set(() =>
        {
            // The button is flipped by hand because the tap hit the film. OnPauseOrResumeClick
            // expects the flip to have happened and takes it back when it refuses.
            _play.IsSelected = !_play.IsSelected;
            OnPauseOrResumeClick();
        });
        _left.OnClick.Set(() => Jump(_td.LastAnim));
        _right.OnClick.Set(() => Jump(_td.NextAnim));
        _teach.OnClick.Set(_td.PlayJiangjieVideo);
        _resetView.Skip = () =>
        {
            _play.IsSelected = false;
            _td.ScapeRest();
        };
    }

    private void BindHooks()
    {
        _td.FirstBootAudioPlayAction = OnStartPlay;
        _td.BootAudioPlayAction = OnStartPlay;
        _td.StartRest = StartRest;
        _td.EndRest = () => _rest.SelectedIndex = 0;
        _td.BackPopWindowResume = () => _play.IsSelected = false;
        _td.PlanOnceTrainCompleted = ShowRound;
    }

    /// <summary>Another page covers this one: the user goes on when back.</summary>
    private void Pause()
    {
        // A session that is already paused is left alone. Selected is the button's look for
        // paused, so it is set along with AutoPause.
        if (_td.playing)
        {
            _play.IsSelected = true;
            _td.AutoPause();
        }
    }

    /// <summary>Pauses or goes on with all that runs. Quick taps after each other only get a note.</summary>
    private void OnPauseOrResumeClick()
    {
        if (OnBtnClick || !_td.IsRunning)
        {
            _play.IsSelected = !_play.IsSelected;
            HttpTool.ToastMsg("请勿频繁操作");
            return;
        }

        OnBtnClick = true;
        // The game time in the name keeps this timer apart from those of earlier taps. Until it
        // fires after 1.2 seconds, pausing and jumping are both refused.
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(
            "OnPlayPauseClick" + World.Current.Clock.GameTime.ToString(CultureInfo.InvariantCulture), TapPause, () => OnBtnClick = false);
        if (_td.playing)
        {
            _td.AutoPause();
        }
        else
        {
            _td.AutoResume();
        }
    }

    /// <summary>
    /// Here no timer frees the controls: OnBtnClick stays true until the routine calls the action
    /// it was given. A new way to jump must therefore call it on each path, or pause and jump stay
    /// blocked.
    /// </summary>
    private void Jump(Func<Action, System.Collections.IEnumerator> way)
    {
        if (!OnBtnClick && _td.IsRunning)
        {
            OnBtnClick = true;
            _play.IsSelected = false;
            Tick.StartRoutineInvoke(way(() => OnBtnClick = false));
        }
    }

    private void OnStartPlay()
    {
        ShowAction(_td.currentAnimInfo, _td.currentAnimNum);
        ShowRound();
    }

    private void ShowAction(JsonNode? action, int index)
    {
        _place.Text = $"动作 [color=#333333][b]{index + 1}[/b][/color]/{_td.totalAnimNum}";
        _fullDetail.Text = action.TextOf("animationName");
        _shot.Icon = action.TextOf("iconUrl");
        // An action with unitNum 30 and unitType 秒 reads 30秒; with another type the number counts
        // repeats and reads 30次.
        _coming.Text = $"{action.TextOf("unitNum")}{(action.TextOf("unitType") == "秒" ? "秒" : "次")}";
        // The index starts at 0, so of five actions the one at 0 can't go left and the one at 4
        // can't go right.
        Enable(_left, index > 0);
        Enable(_right, index < _td.totalAnimNum - 1);
        _teach.IsVisible = action.TextOf("descVideoUrl").Length > 0;
        ShowRound();
        ShowSteps(index, 0);
    }

    private static void Enable(UiObject key, bool canGo) => (key.Alpha, key.IsTouchable) = (canGo ? 1 : Dimmed, canGo);

    private void ShowRound()
    {
        int rounds = Math.Max(1, _td.totalRound);
        // currentRound starts at 0, so 0 of 3 reads 1/3. The upper bound keeps 3/3 when the count
        // has reached 3, and a total of 0 reads 1/1.
        _count.Text = $"轮次 [color=#008236][b]{Math.Min(_td.currentRound + 1, rounds)}[/b][/color]/{rounds}";
    }

    /// <summary>One piece for each action, or a single bar where they would be too short.</summary>
    private void ShowSteps(int index, float done)
    {
        const int most = 12;
        int pieces = _td.totalAnimNum > most ? 1 : _td.totalAnimNum;
        // This runs each frame, so the count is set only when it differs.
        if (_steps.ItemCount != pieces)
        {
            _steps.ItemCount = pieces;
        }

        float width = (_steps.Width - (_steps.ColumnGap * (pieces - 1))) / Math.Max(1, pieces);
        for (int i = 0; i < pieces; i++)
        {
            var piece = (UiProgressBar)_steps.GetChildAt(i);
            piece.Width = width;
            // With 5 actions, index 2 and done 0.5, pieces 0 and 1 are at 100, piece 2 at 50 and
            // the others at 0. With 20 actions the single bar stands at 100 * 2.5 / 20 = 12.5.
            piece.Value = 100 * (pieces == 1 ? (index + done) / Math.Max(1, _td.totalAnimNum) : Math.Clamp(index + done - i, 0, 1));
        }
    }

    private void StartRest(int seconds)
    {
        _rest.SelectedIndex = 1;
        ShowAction(_td.currentAnimInfo, _td.currentAnimNum);
        _resetView.Begin(seconds);
    }
}
