using Mirevale.Gameplay.Stages.Ladder;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>An owl on a ladder that moves up a rung whenever the player does.</summary>
public class Owl : Component
{
    const float DistanceAbovePlayer = 2.5f;   // metres from the player's hip to the owl's feet
    const float HopTime = 0.25f;   // seconds

    public LadderStageController? Ladder;
    public AudioSource HootSound;

    int _currentRung = -1;

    protected override void OnFrame()
    {
        if (Ladder == null)
            return;
        int rung = (int)MathF.Ceiling((Ladder.ladderClimbProgress + DistanceAbovePlayer) / Ladder.ladderUnitLength);
        if (rung == _currentRung)
            return;
        bool hasClimbed = rung > _currentRung && _currentRung >= 0;
        _currentRung = rung;
        Tween.Complete(Object);
        Object.TweenPosition(Ladder.Object.Position + new Vector2(0, rung * Ladder.ladderUnitLength), HopTime).With(Ease.OutBack);
        if (hasClimbed)
            HootSound.Play();
    }
}
