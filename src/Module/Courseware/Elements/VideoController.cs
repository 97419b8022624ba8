/*
 * Plays a film inside an element of a page and keeps picture, button and bar in step with the
 * player. InitCompent wires the parts once and opens the file without playing; Init resets the
 * state for a new showing. Steps of the page, clicks and the bar all end in Start, Pause, End or a
 * seek. Wishes that the player can't meet yet are kept in fields: a frame waits for FrameTick, a
 * start time for Prepared, a failed file for the next Init or Start.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>A film with its button and progress bar. Before it plays it shows its first moment.</summary>
public sealed class VideoController : BaseController
{
    private const float FirstMoment = 0.1f;

    private FilmPlayer player = null!;
    private CanvasImage image = null!;
    private CanvasSlider mSlider = null!;
    private SceneObject button = null!;
    private SceneObject PlayButton = null!;
    private SceneObject SliderPanel = null!;
    /// <summary>
    /// The frame last asked for by the bar. A newer drag overwrites it, so a stalled player later
    /// gets one seek and not a queue of them.
    /// </summary>
    private int? wantedFrame;
    /// <summary>
    /// Seconds to jump to once the film's facts are known; null when no jump is waiting.
    /// </summary>
    private double? startsFrom;
    private bool mustReopen;
    /// <summary>
    /// Set by Pause for Begin: whether the film was running, or about to run, when it was paused.
    /// </summary>
    private bool goesOn;

    public VideoElement ve { get; set; } = new();

    public bool isPlaying { get; private set; }

    public bool isEnd { get; private set; }

    public override ElementBaseClass Element => ve;

    protected override string RecordPath => "Videos/Video";

    /// <summary>
    /// Page and element id are part of the name, so films with different ids on a page don't cancel
    /// each other's timers.
    /// </summary>
    private string TimerName => $"WaitPlayTexture{pageNum}-{ve.id}";

    public override void InitCompent(int pageNum)
    {
        base.InitCompent(pageNum);
        image = Object.Find("Button/Surface")!.Get<CanvasImage>()!;
        PlayButton = Object.Find("Button/PlayButton")!;
        SliderPanel = Object.Find("SliderPanel")!;
        mSlider = SliderPanel.Find("Slider")!.Get<CanvasSlider>()!;
        mSlider.OnChanged.Add(frame => wantedFrame = (int)frame);
        button = Object.Find("Button")!;
        button.Add<CanvasTrigger>().On(TriggerKind.Clicked).Add(_ => Play());
        PlayButton.Get<CanvasButton>()!.OnClick.Add(Play);
        image.IsOn = false;
        player = Object.Add<FilmPlayer>();
        player.Prepared += Prepared;
        player.FirstFrame += ShowPicture;
        player.Finished += End;
        player.Failed += _ => Fail();
        player.IsMuted = !ve.isPlayAudio;
        player.IsLooping = ve.isLoop;
        // Comes last, so that the handlers and the sound and loop settings are in place before the
        // player can report anything.
        Open();
    }

    public override void Init()
    {
        base.Init();
        InitRect();
        (isEnd, isPlaying, goesOn, wantedFrame, startsFrom) = (false, false, false, null, null);
        button.IsOn = true;
        if (mustReopen)
        {
            Open();
        }

        ShowPicture();
    }

    /// <summary>Button and bar keep the size that fingers need, so the film counts in their units.</summary>
    public override void InitRect()
    {
        // The size is divided by the unit and the scale multiplies it again. At a unit of 2 an
        // area 800 wide becomes 400 wide at scale 2: the same place on the screen, with button and
        // bar twice as large.
        float unit = PPTController.Instance!.Panel.UnitPixels;
        CanvasRect rect = Object.GetOrAdd<CanvasRect>();
        (Vector2 centre, Vector2 size) = PageWindow.InPage(ve);
        PageWindow.Put(rect, (centre, size / unit));
        player.Frame = PageWindow.Seen(size);
        rect.Place.LocalScale = new Vector3(unit, unit, 1);
        FitImage();
    }

    /// <summary>What the user has halted stays as it is.</summary>
    public override void Begin()
    {
        if (goesOn)
        {
            player.Play();
        }
    }

    public override void Pause()
    {
        // isPlaying stays true through a pause, so the player itself is asked as well. A film
        // already halted gives false, and Begin then leaves it alone. Without facts the film is
        // still opening, and a wish to play it counts as running.
        goesOn = isPlaying && (player.IsPlaying || player.Facts is null);
        player.Pause();
    }

    public override void DoAnimation(PPTAnimation ani)
    {
        if (!Takes(ani))
        {
            return;
        }

        switch (ani.action)
        {
            case PPTAction.entr:
                Start();
                // An entering film runs for a tenth of a second and then halts. Play, End and
                // Destroyed cancel this timer.
                EventController.Instance.systemTimerQueue.registerOnetimeTimer(TimerName, FirstMoment, Pause);
                break;
            case PPTAction.exit:
                ve.endTime = ani.slideTime;
                End();
                button.IsOn = false;
                break;
            case PPTAction.mediacall:
                Follow(ani);
                break;
        }
    }

    public override void GoDie(float slideTime) => End();

    /// <summary>The button: plays, or pauses.</summary>
    public void Play()
    {
        // Must come first: a timer left over from the entry would halt the film that the user has
        // just started.
        EventController.Instance.systemTimerQueue.cancelOnetimeTimer(TimerName);
        if (player.IsPlaying)
        {
            Pause();
        }
        else
        {
            Start();
        }
    }

    protected override void FrameTick()
    {
        // A wish of the bar goes before the display of progress and is kept while the player is
        // stalled.
        if (wantedFrame is { } frame && !player.IsStalled)
        {
            wantedFrame = null;
            player.SeekToFrame(frame);
        }
        else if (player.IsPlaying)
        {
            mSlider.SetSilently(player.FrameNumber);
        }

        // Button and bar are opposites. Equal values mean that the player has changed since the
        // last frame, so the two are switched only then.
        if (PlayButton.IsOn == player.IsPlaying)
        {
            PlayButton.IsOn = !player.IsPlaying;
            SliderPanel.IsOn = player.IsPlaying;
        }
    }

    protected override void Destroyed() => EventController.Instance.systemTimerQueue.cancelOnetimeTimer(TimerName);

    /// <summary>The first moment is there before the page comes.</summary>
    private void Open()
    {
        mustReopen = false;
        // A local copy goes before the remote one; with neither, the film counts as failed.
        if ((PageFiles.Local(pageNum, ve.fileName) ?? PageFiles.Remote(pageNum, ve.fileName)) is { } film)
        {
            player.Open(film, play: false);
        }
        else
        {
            Fail();
        }
    }

    private void Fail()
    {
        mustReopen = true;
        // A failure while opening ahead stays silent. The message comes only if the film was meant
        // to play, and once, because isPlaying is cleared.
        if (isPlaying)
        {
            isPlaying = false;
            HttpTool.ToastMsg("视频无法播放");
        }
    }

    private void Start()
    {
        if (mustReopen)
        {
            Open(); // the file may have come meanwhile; else the user is told
        }

        (isPlaying, isEnd, button.IsOn) = (true, false, true);
        image.IsOn = player.Picture is not null;
        player.Play();
    }

    private void Follow(PPTAnimation ani)
    {
        switch (ani.call)
        {
            case PPTCall.stop:
                End();
                break;
            case PPTCall.togglePause:
                Pause();
                break;
            case PPTCall.play:
                Start();
                // Zero means no jump: the film goes on from where it stands.
                startsFrom = ani.playfrom == 0 ? null : ani.playfrom;
                JumpToStart();
                break;
        }
    }

    /// <summary>A film that is still opening jumps once it is ready.</summary>
    private void JumpToStart()
    {
        if (startsFrom is { } second && player.Facts is not null)
        {
            startsFrom = null;
            player.Seek(second);
        }
    }

    private void Prepared()
    {
        // The bar counts frames, which is why its value can be used as a frame number. A film of
        // 10 seconds at 25 frames a second gives a maximum of 250.
        mSlider.Max = (float)(player.Duration * player.Facts!.FrameRate);
        JumpToStart();
    }

    private void ShowPicture()
    {
        image.Texture = player.Picture;
        FitImage();
        // A first frame that arrives after End must not bring the picture back.
        image.IsOn = !isEnd && player.Picture is not null;
    }

    /// <summary>Its last moment doesn't stay.</summary>
    private void End()
    {
        EventController.Instance.systemTimerQueue.cancelOnetimeTimer(TimerName);
        (isEnd, isPlaying) = (true, false);
        image.IsOn = false;
        player.Pause();
        // Back to the beginning, so that the next Start plays from there.
        player.Seek(0);
    }

    /// <summary>The whole film, as large as fits into the shape.</summary>
    private void FitImage()
    {
        if (player.Picture is { } picture)
        {
            Vector2 frame = PageWindow.InPage(ve).Size;
            var size = new Vector2(picture.Width, picture.Height);
            float scale = MathF.Min(frame.X / size.X, frame.Y / size.Y);
            // Within one percent of its own size the film is left unscaled, which keeps its pixels
            // sharp. A film of 1280 by 720 in a frame of 1283 by 722 has scale 1.002 and stays
            // 1280 wide.
            size *= scale is > 0.99f and < 1.01f ? 1 : scale;
            // An odd difference would put the edges on half pixels. In that example the width
            // differs by 3, so the centre moves by 0.5; the height differs by 2 and needs no
            // shift.
            var toWholePixels = new Vector2((frame.X - size.X) % 2, (size.Y - frame.Y) % 2) / 2;
            PageWindow.Put(image.Rect, (toWholePixels, size), PPTController.Instance!.Panel.UnitPixels);
        }
    }
}
