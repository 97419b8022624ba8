/*
 * Plays the sound of one element through a SoundSource that its bar shares. InitCompent starts
 * reading the file, and the finished clip is kept in tmpClip; until then play only leaves a note
 * in playsWhenLoaded, which loadAudio looks at when it is done. Steps come in through DoAnimation
 * and the user's presses through togglePause, and both work on the same source. Leaving the page
 * takes the clip off the source but keeps tmpClip, so another visit needs no new reading.
 */
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>A sound with its playback bar. A command that comes while the file is still read is carried out then.</summary>
public sealed class AudioController : BaseController
{
    /// <summary>
    /// As a share of the clip's length: one of 20 seconds starts over once it stands beyond 19.8.
    /// </summary>
    private const float NearEnd = 0.99f;

    private SoundSource source = null!;
    /// <summary>
    /// Null while the file is being read, and for good when PageFiles gives nothing.
    /// </summary>
    private SoundClip? tmpClip;
    private bool playsWhenLoaded;
    /// <summary>
    /// Whether Pause has cut off a running sound, which Begin then takes up again.
    /// </summary>
    private bool goesOn;

    public AudioElement currentAe { get; set; } = new();

    public PPTAudioSlider audioSlider { get; set; } = null!;

    public override ElementBaseClass Element => currentAe;

    protected override string RecordPath => "Audios/Audio";

    protected override bool IsRecordBare => true;

    public override void InitCompent(int pageNum)
    {
        base.InitCompent(pageNum);
        source = Object.Add<SoundSource>();
        audioSlider.init(source);
        audioSlider.playButton.OnClick.Add(togglePause);
        Guard.Follow(this, loadAudio());
    }

    public override void Init()
    {
        base.Init();
        currentAe.aniList.Clear();
        goesOn = false;
        source.Clip = null;
        audioSlider.init(source);
    }

    public override void InitRect()
    {
    }

    /// <summary>What the user has halted, or what has ended, stays silent.</summary>
    public override void Begin()
    {
        if (goesOn)
        {
            goesOn = false;
            source.Play();
        }
    }

    public override void Pause()
    {
        // Adds to the note and doesn't replace it: a second Pause finds the source silent and
        // would otherwise forget that it had been playing.
        goesOn |= source.IsPlaying;
        source.Pause();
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
                currentAe.appearTime = ani.slideTime;
                audioSlider.Object.IsOn = true;
                // A step whose file names no call has play, the first value of PPTCall, so coming
                // in starts the sound too.
                Follow(ani.call);
                break;
            case PPTAction.mediacall:
                Follow(ani.call);
                break;
            case PPTAction.exit:
                currentAe.endTime = ani.slideTime;
                Silence();
                break;
        }
    }

    public override void GoDie(float slideTime) => Silence();

    /// <summary>Nothing is heard while the page rests, not even a file that has only now been read.</summary>
    protected override void FrameTick()
    {
        // A clip that loadAudio starts during a rest is caught here. Pause notes it in goesOn, and
        // the next Begin lets it be heard.
        if (PPTGlobal.pptStatus == PPTStatus.pause && source.IsPlaying)
        {
            Pause();
        }
    }

    public void play()
    {
        playsWhenLoaded = tmpClip is null;
        if (tmpClip is null)
        {
            return;
        }

        // Init and Silence empty the source, so the clip is put back at the first play of a visit.
        if (source.Clip != tmpClip)
        {
            source.Clip = tmpClip;
        }

        if (source.Time / tmpClip.Length > NearEnd)
        {
            source.Time = 0;
        }

        source.Play();
    }

    /// <summary>The button of the bar.</summary>
    public void togglePause()
    {
        if (source.IsPlaying)
        {
            source.Pause();
        }
        else
        {
            play();
        }
    }

    /// <summary>A step only ever pauses; the bar's button goes on.</summary>
    private void Follow(PPTCall call)
    {
        // The newest step wins: a stop that comes during loading cancels a play still waiting, and
        // a play sets the note again.
        playsWhenLoaded = false;
        switch (call)
        {
            case PPTCall.stop:
                source.Stop();
                break;
            case PPTCall.togglePause:
                source.Pause();
                break;
            case PPTCall.play:
                play();
                break;
        }
    }

    private void Silence()
    {
        playsWhenLoaded = false;
        source.Clip = null;
        audioSlider.Object.IsOn = false;
    }

    private async Task loadAudio()
    {
        byte[]? file = await PageFiles.Read(pageNum, currentAe.fileName);
        if (file is null)
        {
            return;
        }

        tmpClip = await Task.Run(() => SoundClip.Read(file, currentAe.fileName));
        // Both may have changed during the reading: a step may have cancelled the play, or the
        // element may be gone.
        if (playsWhenLoaded && !IsGone)
        {
            play();
        }
    }
}
