using Korvo.Audio;

namespace Mirevale.LevelObjects.Items;

/// <summary>Items of a kind that are collected in a row sound like a tune that rises.</summary>
sealed class CollectTune
{
    /// <summary>In game seconds: from one to the next, and so near together that they are heard as one.</summary>
    const float LongestPause = 1.5f, ShortestPause = 0.04f;

    /// <summary>In semitones.</summary>
    static readonly int[] Tones = [0, 2, 4, 7, 9, 12];

    AudioInfoSO? _last;
    double _ends;
    int _tone;

    public void Play(AudioInfoSO sound, Vector2 position)
    {
        _tone = sound == _last && Clock.Now < _ends ? Math.Min(_tone + 1, Tones.Length - 1) : 0;
        (_last, _ends) = (sound, Clock.Now + LongestPause);
        AudioManager.Instance.Play(sound, new() { Position = position, IsSpatial = true, PitchFactor = MathF.Pow(2, Tones[_tone] / 12f), CooldownTime = ShortestPause });
    }
}
