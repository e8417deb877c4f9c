using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where all sounds come together.</summary>
public static class AudioOut
{
    /// <summary>Frames a second.</summary>
    public const int Rate = 48000;
    internal const int MaxBlockFrames = 512;

    static readonly Lock Mixing = new();
    static readonly Voice[] Voices = [.. Enumerable.Range(0, 64).Select(_ => new Voice())];
    static readonly float[] SilentBuffer = new float[MaxBlockFrames * 2];
    static MixingDesk? _desk;
    static Limiter _limiter = new();
    static long _played;

    /// <summary>From here, spatial sounds are heard.</summary>
    public static Vector2 Listener;

    /// <summary>Gets all that was mixed, left and right in turns, for checks and recordings. A sound device has a thread of its own.</summary>
    public static event Action<ReadOnlySpan<float>>? Mixed;

    /// <summary>A group's volume in dB, by its parameter: "MusicVolume" for the group "Music". -80 is silence.</summary>
    public static void Set(string parameter, float decibels)
    {
        if (Desk.WithParameter(parameter) is { } bus)
            bus.Volume = decibels;
    }

    public static float Get(string parameter) => Desk.WithParameter(parameter)?.Volume ?? 0;

    /// <summary>Goes over to a snapshot of the mixer, in real time.</summary>
    public static void Blend(string snapshot, float seconds)
    {
        lock (Mixing)
            Desk.Blend(snapshot, seconds);
    }

    /// <summary>The next moment of all that plays, left and right in turns: for a sound device, on any thread.</summary>
    public static void Mix(Span<float> stereo)
    {
        Span<Vector2> output = MemoryMarshal.Cast<float, Vector2>(stereo);
        output.Clear();
        lock (Mixing)
            for (int from = 0; from < output.Length; from += MaxBlockFrames)
                MixBlock(output[from..Math.Min(from + MaxBlockFrames, output.Length)]);
        Mixed?.Invoke(stereo);
    }

    /// <summary>Null if all voices are taken by sounds that loop.</summary>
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

    /// <summary>In the same moment of what is heard.</summary>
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

    /// <summary>Made when first needed, so that the game's own readers and classes are known.</summary>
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

    /// <summary>Without a sound device the clock moves the voices, so that everything ends on time.</summary>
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
