using System.Numerics;

namespace Engine;

/// <summary>A reusable slot that plays one sound at a time.</summary>
sealed class Voice
{
    const float MinSpeed = 0.01f, MaxSpeed = 3;

    Sound? _sound;
    Bus _bus = null!;
    double _position, _speed;
    Vector2 _gain, _targetGain;

    /// <summary>The source that is playing, or null once its sound has ended or been stopped.</summary>
    public AudioSource? Source { get; private set; }

    /// <summary>Whether another sound can use this voice. A stopped sound first needs a moment to fade out, or it would end with a click.</summary>
    public bool IsFree => _sound is null;
    public bool Loops { get; private set; }
    public float Loudness => MathF.Max(_targetGain.X, _targetGain.Y);

    public void Start(AudioSource source, Bus bus)
    {
        (Source, _sound, _bus) = (source, source.Sound, bus);
        Update();
        _gain = _targetGain;
        _position = _speed < 0 ? _sound!.Frames - 1 : 0;
    }

    /// <summary>Applies the source's current settings.</summary>
    public void Update()
    {
        if (Source is null)
            return;
        _targetGain = Source.Loudness;
        _speed = MathF.CopySign(Math.Clamp(MathF.Abs(Source.Pitch), MinSpeed, MaxSpeed), Source.Pitch) * _bus.Pitch;
        Loops = Source.Loop;
    }

    public void Stop() => (Source, Loops, _targetGain) = (null, false, default);
    public void Free() => (Source, _sound) = (null, null);

    /// <summary>Advances by a number of frames, and mixes them into the group's bus if `isAudible` is set.</summary>
    public void Advance(int frames, bool isAudible)
    {
        for (int mixed = 0; mixed < frames && _sound is not null && (!isAudible || _sound.IsReady);)
        {
            double remaining = _speed < 0 ? _position + 1 : _sound.Frames - _position;
            int count = (int)Math.Min(frames - mixed, Math.Ceiling(remaining / Math.Abs(_speed)));
            if (isAudible)
                AddTo(_bus.Sum(frames), mixed, count);
            _position += count * _speed;
            mixed += count;
            if (_position >= 0 && _position < _sound.Frames)
                continue;
            if (Loops)
                _position -= Math.Sign(_speed) * _sound.Frames;
            else
                Free();
        }
        _gain = _targetGain;
        if (Source is null)
            Free();
    }

    void AddTo(Span<Vector2> sum, int from, int count)
    {
        for (int i = 0; i < count; i++)
            sum[from + i] += _sound!.SampleAt(_position + i * _speed) * Vector2.Lerp(_gain, _targetGain, (from + i + 1f) / sum.Length);
    }
}
