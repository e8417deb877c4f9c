using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Rings and hops until whom it wakes has run off. Its origin is what it stands on.</summary>
public class AlarmClock : Component
{
    /// <summary>In game seconds.</summary>
    const float RingInterval = 1.6f, RingTime = 1.1f;

    /// <summary>In degrees.</summary>
    const float ShakeAngle = 16;

    /// <summary>Where he stands.</summary>
    public StageController? Stage;
    public SceneObject Body;
    public AudioInfoSO Sound;

    double _nextRing;

    protected override void OnFrame()
    {
        if (Stage?.State.Value != StageState.BeforeStart || Clock.Now < _nextRing)
            return;
        _nextRing = Clock.Now + RingInterval;
        Tween.Complete(Body);
        Body.PunchAngle(ShakeAngle, RingTime, vibrato: 14);
        AudioManager.Instance.PlayAt(Sound, Object.Position);
    }

    [Template("Prefabs/LevelObjects/AlarmClock")]
    static SceneObject Build()
    {
        var clock = new AlarmClock { Body = new("clock") { LevelParts.Picture("Props/school#alarm", -65) }, Sound = LevelParts.EffectSound("AlarmClock") };
        return new("AlarmClock") { clock, clock.Body };
    }
}
