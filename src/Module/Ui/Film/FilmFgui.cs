/*
 * Connects the film page's controls to the FilmPlayer that FilmFunction owns. WaitBindingDataB
 * ties taps and sliders to the player; OnUpdate then reads the player every frame and sets the
 * page's state, times, sound and the strength of the controls. Until the film's facts are there,
 * only the loading or failed state is set. Pausing takes two steps: PlayOrPause sets isPausing,
 * and FadeSound halts the player once the sound has faded.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The film's picture and its controls.</summary>
[CustomGComponent("Film", "Film")]
public class FilmFgui : GPanel<FilmFunction>
{
    private const double JumpSeconds = 5;

    /// <summary>So long the controls stay after the last touch; then the film has the window to itself.</summary>
    private const float RestSeconds = 1.5f;

    private const float FadeSeconds = 0.4f;

    /// <summary>A shorter halt needs no sign.</summary>
    private const float HaltSeconds = 0.3f;
    private const float SoundFadeSeconds = 0.25f;

    /// <summary>Controls that have been there for less are hardly seen: the tap was meant to bring them.</summary>
    private const float NoticeSeconds = 0.3f;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath("picture")]
    private readonly UiLoader picture = null!;

    [BindingPath("back")]
    private readonly UiObject back = null!;

    [BindingPath("quality")]
    private readonly UiObject quality = null!;

    [BindingPath("waiting")]
    private readonly UiObject waiting = null!;

    [BindingPath("mute")]
    private readonly UiButton mute = null!;

    [BindingPath("volume")]
    private readonly UiSlider volume = null!;

    [BindingPath("now")]
    private readonly UiObject now = null!;

    [BindingPath("whole")]
    private readonly UiObject whole = null!;

    [BindingPath("time")]
    private readonly FilmTimeline time = null!;

    [BindingPath("play")]
    private readonly UiButton play = null!;

    [BindingPath("earlier")]
    private readonly UiObject earlier = null!;

    [BindingPath("later")]
    private readonly UiObject later = null!;

    [BindingPath("state")]
    private readonly UiController state = null!;

    /// <summary>
    /// Seconds without input while the film plays; input or a pause sets it back to 0.
    /// </summary>
    private float rest;
    private float halt;
    /// <summary>
    /// Seconds the controls have been visible. It starts at the threshold, so a tap on a newly made
    /// page counts as a real one.
    /// </summary>
    private float shownFor = NoticeSeconds;
    private float loudness;
    /// <summary>
    /// True from the wish to pause until the sound has faded; the player itself still plays
    /// meanwhile.
    /// </summary>
    private bool isPausing;
    private bool isWaking;

    /// <summary>Of the film that the page tells about.</summary>
    private FilmFacts? told;

    private FilmPlayer Player => BindingFunction.Player;

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        back.OnClick.Set(BindingFunction.GoBack);
        earlier.OnClick.Set(() => Jump(-JumpSeconds));
        later.OnClick.Set(() => Jump(JumpSeconds));
        play.OnClick.Set(PlayOrPause);
        // Decided when the touch begins, because the touch itself brings the controls back and
        // shownFor may have grown past the threshold by the time of the click.
        picture.OnTouchBegin.Set(() => isWaking = shownFor < NoticeSeconds);
        picture.OnClick.Set(() =>
        {
            if (!isWaking) // the first tap only brings the controls back
            {
                PlayOrPause();
            }
        });
        time.OnChanged.Set(() => Player.Seek(time.Value));
        mute.OnClick.Set(() => Player.IsMuted = mute.IsSelected);
        // Moving the volume slider ends the muting in the player and on the button alike.
        volume.OnChanged.Set(() => Player.IsMuted = mute.IsSelected = false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The player can be gone before the page, as FilmFunction.Exit destroys it.
        if (DataB is null || Player.Alive() is not { } film)
        {
            return;
        }

        if (film.Facts is null)
        {
            state.SelectedPage = film.HasFailed ? "failed" : "loading";
        }
        else
        {
            if (told != film.Facts)
            {
                ShowFacts(film.Facts);
            }

            picture.Texture = film.Picture;
            time.Show(film);
            now.Text = Clock(film.Time);
            // Shows the pause at once, though the player runs on until the fade is over.
            play.IsSelected = film.IsPlaying && !isPausing;
            FadeSound(film);
            ShowHalt(film.IsPlaying && film.IsStalled);
            ShowControls(film.IsPlaying && World.Current.Input is { HasNews: false, IsAnythingHeld: false });
        }
    }

    /// <summary>The film waits for what comes from the web.</summary>
    private void ShowHalt(bool isWaiting)
    {
        halt = isWaiting ? halt + World.Current.Clock.FrameTime : 0;
        state.SelectedPage = halt > HaltSeconds ? "loading" : "playing";
    }

    private void ShowControls(bool isResting)
    {
        rest = isResting ? rest + World.Current.Clock.FrameTime : 0;
        // Full strength up to 1.5 seconds of rest, then a linear fade: at 1.7 seconds it is 1 -
        // 0.2 / 0.4 = 0.5, and from 1.9 on it is 0.
        float strength = Math.Clamp(1 - ((rest - RestSeconds) / FadeSeconds), 0, 1);
        shownFor = strength > 0 ? shownFor + World.Current.Clock.FrameTime : 0;
        // Picture and waiting sign are left out, so they never fade with the controls; those
        // already at this strength aren't written again.
        foreach (UiObject control in Children.Where(child => child != picture && child != waiting && child.Alpha != strength))
        {
            control.Alpha = strength;
            control.IsTouchable = strength > 0;
        }
    }

    /// <summary>
    /// 75 seconds give 01:15 and 3725 give 1:02:05; fractions of a second are cut off, not rounded.
    /// </summary>
    internal static string Clock(double seconds) =>
        TimeSpan.FromSeconds(seconds).ToString(seconds < 3600 ? @"mm\:ss" : @"h\:mm\:ss", CultureInfo.InvariantCulture);

    private void ShowFacts(FilmFacts facts)
    {
        told = facts;
        time.Max = Player.Duration;
        whole.Text = Clock(Player.Duration);
        // A title takes precedence over the numbers. Without one, a height of 1080 at 29.97 frames
        // reads 1080p 30fps.
        quality.Text = BindingFunction.Title.Length > 0 ? BindingFunction.Title
            : facts.FrameRate < 10 ? $"{facts.Height}p" // slides have no rate worth telling
            : $"{facts.Height}p {Math.Round(facts.FrameRate)}fps";
    }

    /// <summary>
    /// Stays within the film: 5 seconds back from second 3 lands on 0.
    /// </summary>
    private void Jump(double seconds) => Player.Seek(Math.Clamp(Player.Time + seconds, 0, Player.Duration));

    private void PlayOrPause()
    {
        // After a failure the same button or tap opens the path again.
        if (Player.HasFailed)
        {
            Player.Open(Player.Path, play: true);
            return;
        }

        // A second tap during the fade takes the pause back, and the sound rises again from where
        // it was.
        isPausing = Player.IsPlaying && !isPausing;
        if (!isPausing)
        {
            Player.Play();
        }
    }

    /// <summary>The sound comes and goes softly; the film pauses when it has gone.</summary>
    private void FadeSound(FilmPlayer film)
    {
        float step = World.Current.Clock.FrameTime / SoundFadeSeconds;
        // A frame of 0.05 seconds changes the loudness by 0.2. A film that isn't playing is held
        // at 0, so it starts from silence.
        loudness = film.IsPlaying ? Math.Clamp(loudness + (isPausing ? -step : step), 0, 1) : 0;
        film.Volume = (float)volume.Value * loudness;
        // Clamp ends at exactly 0, which makes this comparison reliable.
        if (isPausing && loudness == 0)
        {
            isPausing = false;
            film.Pause();
        }
    }
}

/// <summary>
/// Same behaviour on the layout that FilmFunction picks for a horizontal window, so that layout
/// needs the same part names.
/// </summary>
[CustomGComponent("Film", "FilmH")]
public sealed class FilmWideFgui : FilmFgui;
