/*
 * Ties a play button and a slider to one sound. Each frame the sound's time moves the slider and
 * its play state picks the icon; a drag on the slider sets the sound's time. Nothing moves until
 * init has named a sound.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>The playback bar of a sound.</summary>
public sealed class PPTAudioSlider : Component
{
    private SoundSource? source;
    private CanvasSlider slider = null!;
    private CanvasPart face = null!;
    private bool showsPause;

    public CanvasButton playButton { get; private set; } = null!;

    /// <summary>Follows a sound from its start.</summary>
    public void init(SoundSource sound)
    {
        // Only the first init looks up the parts and adds the handler. The handler reads the
        // field, so it drives the sound of the latest init.
        if (source is null)
        {
            playButton = Object.Find("PlayButton")!.Get<CanvasButton>()!;
            face = playButton.Object.Get<CanvasPart>()!;
            slider = Object.Find("Slider")!.Get<CanvasSlider>()!;
            slider.OnChanged.Add(share => source!.Time = share * (source.Clip?.Length ?? 0));
        }

        source = sound;
        slider.SetSilently(0);
    }

    protected override void FrameTick()
    {
        if (source.Alive() is not { } sound)
        {
            return;
        }

        if (sound.Clip is { Length: > 0 } clip)
        {
            slider.SetSilently(sound.Time / clip.Length);
        }

        if (sound.IsPlaying != showsPause)
        {
            showsPause = sound.IsPlaying;
            face.Icon = showsPause ? "ui://Icons/pause" : "ui://Icons/play";
        }
    }
}
