using Korvo.Audio;
using Mirevale.Gameplay;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A clock on the school roof that rings when it's too late to earn the time star. The origin is the middle of its base.</summary>
public class SchoolClock : Component
{
    const float HandTravel = 90;   // degrees the minute hand turns between the start of the level and the bell
    const float RingTime = 1.6f,   // seconds
        SwingAngle = 40;   // degrees

    public SceneObject Bell, MinuteHand;
    public AudioInfoSO RingSound;

    bool _hasRung;

    protected override void OnFrame()
    {
        if (GameSystem.inst is not { IsPlaying: true, CurrentLevelInfo: var level } game)
            return;
        float progress = (level.timeLimit - game.Timer) / level.GoalTimeAdjusted;
        MinuteHand.LocalAngle = HandTravel * (1 - progress);
        if (progress < 1 || _hasRung)
            return;
        _hasRung = true;
        Bell.PunchAngle(SwingAngle, RingTime, vibrato: 8);
        AudioManager.Instance.Play(RingSound, new());
    }

    [Template("Prefabs/LevelObjects/SchoolClock")]
    static SceneObject Build()
    {
        const int order = -73;
        var clock = new SchoolClock
        {
            Bell = new("bell", position: new(0, 3.16f)) { CreatePicture("Props/school#bell", order + 1) },
            MinuteHand = new("minute hand", position: new(0, 1.24f), angle: HandTravel) { CreatePicture("Props/school#minute-hand", order + 1) },
            RingSound = GetEffectSound("AlarmClock"),
        };
        return new("SchoolClock") { clock, CreatePicture("Props/school#clock", order), clock.Bell, clock.MinuteHand };
    }
}
