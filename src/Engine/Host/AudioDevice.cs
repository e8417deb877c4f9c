using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The audio output device. Requests samples on a thread of its own.</summary>
sealed unsafe class AudioDevice : IDisposable
{
    readonly SDL_AudioStream* _stream;

    AudioDevice(SDL_AudioStream* stream) => _stream = stream;

    /// <summary>Opens the default output device. Returns null if there is none, in which case the game is silent.</summary>
    public static AudioDevice? Open()
    {
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = AudioOut.SampleRate };
        SDL_AudioStream* stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
        if (stream is not null)
            return new(stream) { IsPlaying = true };
        EngineLog.Info($"Can't open an audio device, so there is no sound: {SDL_GetError()}.");
        return null;
    }

    public bool IsPlaying
    {
        set
        {
            if (value)
                SDL_ResumeAudioStreamDevice(_stream);
            else
                SDL_PauseAudioStreamDevice(_stream);
        }
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint _, SDL_AudioStream* stream, int bytes, int total)
    {
        Span<float> stereo = stackalloc float[1024];
        for (int remaining = bytes / sizeof(float); remaining > 0; remaining -= stereo.Length)
        {
            stereo = stereo[..Math.Min(remaining, stereo.Length)];
            AudioOut.Mix(stereo);
            fixed (float* samples = stereo)
                SDL_PutAudioStreamData(stream, (nint)samples, stereo.Length * sizeof(float));
        }
    }
}
