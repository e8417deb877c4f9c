using Korvo.Audio;
using Mirevale.Gameplay;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Rings when lessons begin: from then on it is too late for the star. It stands on a roof; its origin is the ground under its middle.</summary>
public class SchoolClock : Component
{
    /// <summary>Of the minute hand in degrees, from the start of the level to the bell.</summary>
    const float HandTravel = 90;

    /// <summary>In game seconds and degrees.</summary>
    const float RingTime = 1.6f, SwingAngle = 40;

    public SceneObject Bell, MinuteHand;
    public AudioInfoSO Ring;

    bool _hasRung;

    protected override void OnFrame()
    {
        if (GameSystem.inst is not { IsPlaying: true, CurrentLevelInfo: var level } game)
            return;
        float time = (level.timeLimit - game.Timer) / level.GoalTimeAdjusted;
        MinuteHand.LocalAngle = HandTravel * (1 - time);
        if (time < 1 || _hasRung)
            return;
        _hasRung = true;
        Bell.PunchAngle(SwingAngle, RingTime, vibrato: 8);
        AudioManager.Instance.Play(Ring, new());
    }

    [Template("Prefabs/LevelObjects/SchoolClock")]
    static SceneObject Build()
    {
        const int order = -73;
        var clock = new SchoolClock
        {
            Bell = new("bell", at: new(0, 3.16f)) { Picture("Props/school#bell", order + 1) },
            MinuteHand = new("minute hand", at: new(0, 1.24f), turn: HandTravel) { Picture("Props/school#minute-hand", order + 1) },
            Ring = EffectSound("AlarmClock"),
        };
        return new("SchoolClock") { clock, Picture("Props/school#clock", order), clock.Bell, clock.MinuteHand };
    }
}
