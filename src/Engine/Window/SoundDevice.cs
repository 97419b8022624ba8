using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kelto.Engine;

/// <summary>
/// Plays the mixed sound on the system's device, which asks for it on a thread of its own. Where there is none the
/// program goes on in silence: a device that only keeps time lets sounds come to their end.
/// </summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private readonly SoundMixer mixer;
    private readonly GCHandle self;
    private readonly Task opening;
    private SDL_AudioStream* stream;
    private float[] block = new float[4096];

    public SoundDevice(SoundMixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        opening = Task.Run(Start); // a sound server may take its time
    }

    public void Dispose()
    {
        opening.Wait();
        mixer.IsHeard = false;
        SDL_DestroyAudioStream(stream);
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint device, SDL_AudioStream* stream, int wantedBytes, int allBytes) =>
        ((SoundDevice)GCHandle.FromIntPtr(device).Target!).Feed(wantedBytes / sizeof(float));

    private void Start()
    {
        stream = Open();
        if (stream == null)
        {
            Log.Info($"There is no sound device ({SDL_GetError()}).");
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
            stream = Open();
        }

        mixer.IsHeard = stream != null;
        SDL_ResumeAudioStreamDevice(stream);
    }

    private SDL_AudioStream* Open()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundClip.Rate };
        return SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(self)) : null;
    }

    /// <summary>What is not given sounds as silence.</summary>
    private void Feed(int samples)
    {
        if (mixer.IsSilent)
        {
            return;
        }

        samples += samples & 1;
        block = block.Length < samples ? new float[samples] : block;
        mixer.Mix(block.AsSpan(0, samples));
        fixed (float* from = block)
        {
            SDL_PutAudioStreamData(stream, (nint)from, samples * sizeof(float));
        }
    }
}
