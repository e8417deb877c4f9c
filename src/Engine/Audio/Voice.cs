using System.Numerics;

namespace Engine;

/// <summary>A sound on its way to the loudspeakers.</summary>
sealed class Voice
{
    const float Slowest = 0.01f, Fastest = 3;

    Sound? _sound;
    Bus _bus = null!;
    double _at, _speed;
    Vector2 _gain, _wantedGain;

    /// <summary>Null once the sound is over or stopped.</summary>
    public AudioSource? Source { get; private set; }

    /// <summary>A stopped sound still fades for a moment, or it would click.</summary>
    public bool IsFree => _sound is null;
    public bool Loops { get; private set; }
    public float Loudness => MathF.Max(_wantedGain.X, _wantedGain.Y);

    public void Start(AudioSource source, Bus bus)
    {
        (Source, _sound, _bus) = (source, source.Sound, bus);
        Follow();
        _gain = _wantedGain;
        _at = _speed < 0 ? _sound!.Frames - 1 : 0;
    }

    /// <summary>Takes over what has changed on its source.</summary>
    public void Follow()
    {
        if (Source is null)
            return;
        _wantedGain = Source.Loudness;
        _speed = MathF.CopySign(Math.Clamp(MathF.Abs(Source.Pitch), Slowest, Fastest), Source.Pitch) * _bus.Pitch;
        Loops = Source.Loop;
    }

    public void Stop() => (Source, Loops, _wantedGain) = (null, false, default);
    public void Free() => (Source, _sound) = (null, null);

    /// <summary>Plays on for so many frames; if somebody listens, into its group's bus.</summary>
    public void Play(int frames, bool isHeard)
    {
        for (int done = 0; done < frames && _sound is not null && (!isHeard || _sound.IsReady);)
        {
            double left = _speed < 0 ? _at + 1 : _sound.Frames - _at;
            int now = (int)Math.Min(frames - done, Math.Ceiling(left / Math.Abs(_speed)));
            if (isHeard)
                AddTo(_bus.Sum(frames), done, now);
            _at += now * _speed;
            done += now;
            if (_at >= 0 && _at < _sound.Frames)
                continue;
            if (Loops)
                _at -= Math.Sign(_speed) * _sound.Frames;
            else
                Free();
        }
        _gain = _wantedGain;
        if (Source is null)
            Free();
    }

    void AddTo(Span<Vector2> sum, int from, int count)
    {
        for (int i = 0; i < count; i++)
            sum[from + i] += _sound!.At(_at + i * _speed) * Vector2.Lerp(_gain, _wantedGain, (from + i + 1f) / sum.Length);
    }
}
