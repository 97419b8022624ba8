namespace Kelto.Engine;

/// <summary>Lets a cue sequence be heard through a sound source of the scene.</summary>
public sealed class SourceVoice(SoundSource source) : ICueVoice
{
    public void Play(object sound, double from)
    {
        if (source.Alive() is { } voice)
        {
            voice.Clip = (SoundClip)sound;
            voice.Time = (float)from;
            voice.Play();
        }
    }

    public void Silence() => source.Alive()?.Stop();
}
