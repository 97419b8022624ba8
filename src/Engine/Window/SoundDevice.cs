using SDL;
using static SDL.SDL3;

namespace Kelto.Engine;

/// <summary>Plays the mixed sound on the system's device. Without one the program goes on in silence.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private const int BlockPairs = 960;
    private const int MostWaitingBytes = 4 * BlockPairs * 2 * sizeof(float);
    private readonly SoundMixer mixer;
    private readonly SDL_AudioStream* stream;
    private readonly Thread? feeder;
    private volatile bool isClosed;

    public SoundDevice(SoundMixer mixer)
    {
        this.mixer = mixer;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundClip.Rate };
        stream = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0) : null;
        if (stream == null)
        {
            Log.Info($"There is no sound device ({SDL_GetError()}).");
            return;
        }

        SDL_ResumeAudioStreamDevice(stream);
        mixer.IsHeard = true;
        feeder = new Thread(Feed) { IsBackground = true, Name = "sound" };
        feeder.Start();
    }

    public void Dispose()
    {
        isClosed = true;
        feeder?.Join();
        mixer.IsHeard = false;
        if (stream != null)
        {
            SDL_DestroyAudioStream(stream);
        }
    }

    private void Feed()
    {
        float[] block = new float[BlockPairs * 2];
        while (!isClosed)
        {
            if (SDL_GetAudioStreamQueued(stream) > MostWaitingBytes)
            {
                Thread.Sleep(5);
                continue;
            }

            mixer.Mix(block);
            fixed (float* from = block)
            {
                SDL_PutAudioStreamData(stream, (nint)from, block.Length * sizeof(float));
            }
        }
    }
}
