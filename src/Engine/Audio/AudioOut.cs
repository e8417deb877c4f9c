using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Mixes everything that is playing.</summary>
public static class AudioOut
{
    /// <summary>In frames per second. A frame holds one sample for each ear.</summary>
    public const int Rate = 48000;
    internal const int MaxBlockFrames = 512;

    static readonly Lock Mixing = new();
    static readonly Voice[] Voices = [.. Enumerable.Range(0, 64).Select(_ => new Voice())];
    static readonly float[] SilentBuffer = new float[MaxBlockFrames * 2];
    static MixingDesk? _desk;
    static Limiter _limiter = new();
    static long _played;

    /// <summary>The position spatial sounds are heard from.</summary>
    public static Vector2 Listener;

    /// <summary>Raised with all mixed samples, alternating left and right, for checks and recordings. An audio device raises it on its own thread.</summary>
    public static event Action<ReadOnlySpan<float>>? Mixed;

    /// <summary>Sets a group's volume in dB by its parameter: "MusicVolume" for the group "Music". -80 is silence.</summary>
    public static void Set(string parameter, float decibels)
    {
        if (Desk.WithParameter(parameter) is { } bus)
            bus.Volume = decibels;
    }

    public static float Get(string parameter) => Desk.WithParameter(parameter)?.Volume ?? 0;

    /// <summary>Fades to a snapshot of the mixer, in real time.</summary>
    public static void Blend(string snapshot, float seconds)
    {
        lock (Mixing)
            Desk.Blend(snapshot, seconds);
    }

    /// <summary>Mixes the next samples of everything that is playing, alternating left and right. Called by the audio device, on any thread.</summary>
    public static void Mix(Span<float> stereo)
    {
        Span<Vector2> output = MemoryMarshal.Cast<float, Vector2>(stereo);
        output.Clear();
        lock (Mixing)
            for (int from = 0; from < output.Length; from += MaxBlockFrames)
                MixBlock(output[from..Math.Min(from + MaxBlockFrames, output.Length)]);
        Mixed?.Invoke(stereo);
    }

    /// <summary>Returns null if looping sounds take up all voices.</summary>
    internal static Voice? Start(AudioSource source)
    {
        Bus bus = Desk.Group(source.Group);
        source.Sound!.Prepare().Forget();
        lock (Mixing)
        {
            Voice? voice = FreeVoice();
            voice?.Start(source, bus);
            return voice;
        }
    }

    /// <summary>Starts all sources on the same sample.</summary>
    internal static void Start(ReadOnlySpan<AudioSource> sources)
    {
        lock (Mixing)
            foreach (AudioSource source in sources)
                source.Play();
    }

    internal static void Stop(Voice voice)
    {
        lock (Mixing)
            voice.Stop();
    }

    static Voice? FreeVoice()
    {
        Voice? quietest = null;
        foreach (Voice voice in Voices)
        {
            if (voice.IsFree)
                return voice;
            if (!voice.Loops && !(voice.Loudness >= quietest?.Loudness))
                quietest = voice;
        }
        return quietest;
    }

    /// <summary>Created on first use, because the game has to register its own readers and classes first.</summary>
    static MixingDesk Desk => _desk ??= new(Assets.All<Mixer>("Audio").FirstOrDefault() ?? new Mixer());

    static void MixBlock(Span<Vector2> output)
    {
        if (_desk is null)
            return;
        foreach (Voice voice in Voices)
            voice.Play(output.Length, isAudible: true);
        _desk.MixInto(output);
        _limiter.Apply(output);
    }

    static void Update()
    {
        lock (Mixing)
        {
            _desk?.Advance(Clock.RealDelta);
            foreach (Voice voice in Voices)
                voice.Update();
        }
        if (!Loop.Host.HasSound)
            PlaySilently();
    }

    /// <summary>Without an audio device, the clock advances the voices, so every sound ends on time.</summary>
    static void PlaySilently()
    {
        long due = (long)Math.Round(Clock.RealNow * Rate);
        for (int frames; (frames = (int)Math.Min(due - _played, MaxBlockFrames)) > 0; _played += frames)
        {
            if (Mixed is not null)
                Mix(SilentBuffer.AsSpan(0, frames * 2));
            else
                lock (Mixing)
                    foreach (Voice voice in Voices)
                        voice.Play(frames, isAudible: false);
        }
    }

    [AtStart]
    static void Begin()
    {
        lock (Mixing)
        {
            foreach (Voice voice in Voices)
                voice.Free();
            _desk = null;
            _limiter = new();
            _played = 0;
            Listener = default;
            Mixed = null;
        }
        Loop.At(FrameStep.Events, Update);
    }
}
