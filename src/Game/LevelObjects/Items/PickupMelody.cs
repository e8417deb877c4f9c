using Korvo.Audio;

namespace Mirevale.LevelObjects.Items;

/// <summary>Items of a kind that are collected in a row sound like a tune that rises.</summary>
sealed class PickupMelody
{
    /// <summary>In game seconds: from one to the next, and so near together that they are heard as one.</summary>
    const float MaxPause = 1.5f, MinPause = 0.04f;

    /// <summary>In semitones.</summary>
    static readonly int[] Tones = [0, 2, 4, 7, 9, 12];

    AudioInfoSO? _lastSound;
    double _endTime;
    int _toneIndex;

    public void Play(AudioInfoSO sound, Vector2 position)
    {
        _toneIndex = sound == _lastSound && Clock.Now < _endTime ? Math.Min(_toneIndex + 1, Tones.Length - 1) : 0;
        (_lastSound, _endTime) = (sound, Clock.Now + MaxPause);
        AudioManager.Instance.Play(sound, new() { Position = position, IsSpatial = true, PitchFactor = MathF.Pow(2, Tones[_toneIndex] / 12f), CooldownTime = MinPause });
    }
}
