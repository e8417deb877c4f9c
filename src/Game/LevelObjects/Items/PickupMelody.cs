using Korvo.Audio;

namespace Mirevale.LevelObjects.Items;

/// <summary>Plays pickup sounds as a rising melody while the player collects items of the same kind in quick succession.</summary>
sealed class PickupMelody
{
    const float MaxPause = 1.5f,   // seconds before the melody starts over
        MinPause = 0.04f;   // seconds; sounds that follow any sooner are skipped

    static readonly int[] Semitones = [0, 2, 4, 7, 9, 12];   // semitones above the normal pitch

    AudioInfoSO? _lastSound;
    double _endTime;
    int _toneIndex;

    public void Play(AudioInfoSO sound, Vector2 position)
    {
        _toneIndex = sound == _lastSound && Clock.Now < _endTime ? Math.Min(_toneIndex + 1, Semitones.Length - 1) : 0;
        (_lastSound, _endTime) = (sound, Clock.Now + MaxPause);
        AudioManager.Instance.Play(sound, new() { Position = position, IsSpatial = true, PitchFactor = MathF.Pow(2, Semitones[_toneIndex] / 12f), CooldownTime = MinPause });
    }
}
