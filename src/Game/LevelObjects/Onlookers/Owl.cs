using Mirevale.Gameplay.Stages.Ladder;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Sits on a ladder, and moves a rung up whenever the player does.</summary>
public class Owl : Component
{
    /// <summary>Between the player's hip and its feet, in metres.</summary>
    const float DistanceAbovePlayer = 2.5f;

    const float HopTime = 0.25f;

    public LadderStageController? Ladder;
    public AudioSource Hoot;

    int _rung = -1;

    protected override void OnFrame()
    {
        if (Ladder == null)
            return;
        int rung = (int)MathF.Ceiling((Ladder.ladderClimbProgress + DistanceAbovePlayer) / Ladder.ladderUnitLength);
        if (rung == _rung)
            return;
        bool hasClimbed = rung > _rung && _rung >= 0;
        _rung = rung;
        Tween.Complete(Object);
        Object.TweenPosition(Ladder.Object.Position + new Vector2(0, rung * Ladder.ladderUnitLength), HopTime).With(Ease.OutBack);
        if (hasClimbed)
            Hoot.Play();
    }
}
