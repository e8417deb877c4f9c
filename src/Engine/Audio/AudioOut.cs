using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Mixes all playing sounds.</summary>
public static class AudioOut
{
    /// <summary>The sample rate in frames per second. A frame is a pair of samples, left and right.</summary>
    public const int SampleRate = 48000;
    internal const int MaxBlockFrames = 512;

    static readonly Lock MixLock = new();
    static readonly Voice[] Voices = [.. Enumerable.Range(0, 64).Select(_ => new Voice())];
    static readonly float[] SilentBuffer = new float[MaxBlockFrames * 2];
    static MixingDesk? _desk;
    static Limiter _limiter = new();
    static long _playedFrames;

    /// <summary>The position from which spatial sounds are heard.</summary>
    public static Vector2 Listener;

    /// <summary>
    /// Raised with each block of mixed samples, alternating left and right, e.g. to record them. An audio device raises it on its own thread.
    /// </summary>
    public static event Action<ReadOnlySpan<float>>? Mixed;

    /// <summary>Sets a group's volume in dB, where -80 is silent. The group "Music" has the parameter "MusicVolume".</summary>
    public static void SetVolume(string parameter, float decibels)
    {
        if (Desk.FindByParameter(parameter) is { } bus)
            bus.Volume = decibels;
    }

    public static float GetVolume(string parameter) => Desk.FindByParameter(parameter)?.Volume ?? 0;

    /// <summary>Fades to a snapshot of the mixer, in real time.</summary>
    public static void FadeToSnapshot(string snapshot, float seconds)
    {
        lock (MixLock)
            Desk.Blend(snapshot, seconds);
    }

    /// <summary>Fills a buffer with the next mixed samples, alternating left and right. The audio device calls this on any thread.</summary>
    public static void Mix(Span<float> stereo)
    {
        Span<Vector2> output = MemoryMarshal.Cast<float, Vector2>(stereo);
        output.Clear();
        lock (MixLock)
            for (int start = 0; start < output.Length; start += MaxBlockFrames)
                MixBlock(output[start..Math.Min(start + MaxBlockFrames, output.Length)]);
        Mixed?.Invoke(stereo);
    }

    /// <summary>Starts playing a source. Returns null if looping sounds occupy all voices.</summary>
    internal static Voice? Start(AudioSource source)
    {
        Bus bus = Desk.GetBus(source.Group);
        source.Sound!.Prepare().Forget();
        lock (MixLock)
        {
            Voice? voice = FindFreeVoice();
            voice?.Start(source, bus);
            return voice;
        }
    }

    /// <summary>Starts all sources on the same sample.</summary>
    internal static void Start(ReadOnlySpan<AudioSource> sources)
    {
        lock (MixLock)
            foreach (AudioSource source in sources)
                source.Play();
    }

    internal static void Stop(Voice voice)
    {
        lock (MixLock)
            voice.Stop();
    }

    static Voice? FindFreeVoice()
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

    /// <summary>Created on first use, because the game must register its asset readers and classes first.</summary>
    static MixingDesk Desk => _desk ??= new(Assets.All<Mixer>("Audio").FirstOrDefault() ?? new Mixer());

    static void MixBlock(Span<Vector2> output)
    {
        if (_desk is null)
            return;
        foreach (Voice voice in Voices)
            voice.Advance(output.Length, isAudible: true);
        _desk.MixInto(output);
        _limiter.Apply(output);
    }

    static void Update()
    {
        lock (MixLock)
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
        long dueFrames = (long)Math.Round(Clock.RealNow * SampleRate);
        for (int frames; (frames = (int)Math.Min(dueFrames - _playedFrames, MaxBlockFrames)) > 0; _playedFrames += frames)
        {
            if (Mixed is not null)
                Mix(SilentBuffer.AsSpan(0, frames * 2));
            else
                lock (MixLock)
                    foreach (Voice voice in Voices)
                        voice.Advance(frames, isAudible: false);
        }
    }

    [AtStart]
    static void Begin()
    {
        lock (MixLock)
        {
            foreach (Voice voice in Voices)
                voice.Free();
            _desk = null;
            _limiter = new();
            _playedFrames = 0;
            Listener = default;
            Mixed = null;
        }
        Loop.AddCallback(FrameStep.Events, Update);
    }
}
