using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;

namespace Mirevale.LevelObjects.Movers;

/// <summary>An alarm clock that keeps ringing until the player sets off. The origin is the middle of its base.</summary>
public class AlarmClock : Component
{
    const float RingInterval = 1.6f,   // seconds from the start of one ring to the next
        RingTime = 1.1f;   // seconds
    const float ShakeAngle = 16;   // degrees

    public StageController? Stage;   // the clock rings while the player waits on this stage
    public SceneObject VisualRoot;
    public AudioInfoSO Sound;

    double _nextRingTime;

    protected override void OnFrame()
    {
        if (Stage?.State.Value != StageState.BeforeStart || Clock.Now < _nextRingTime)
            return;
        _nextRingTime = Clock.Now + RingInterval;
        Tween.Complete(VisualRoot);
        VisualRoot.PunchAngle(ShakeAngle, RingTime, vibrato: 14);
        AudioManager.Instance.PlayAt(Sound, Object.Position);
    }

    [Template("Prefabs/LevelObjects/AlarmClock")]
    static SceneObject Build()
    {
        var clock = new AlarmClock { VisualRoot = new("clock") { LevelParts.CreatePicture("Props/school#alarm", -65) }, Sound = LevelParts.GetEffectSound("AlarmClock") };
        return new("AlarmClock") { clock, clock.VisualRoot };
    }
}
