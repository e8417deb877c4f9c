namespace Mirevale.Stick.Damage;

/// <summary>Kills figures that have fallen out of the level.</summary>
public class FallDeathDetector : FigureComponent
{
    const float DeathDepth = 50,   // metres below the lowest ground
        MinFallSpeed = 20;   // m/s
    const float SearchSize = 1e5f;   // metres
    const double CheckInterval = 0.5;   // seconds

    static readonly LayerSet GroundLayers = Layers.CreateSet("ground");

    double _nextCheckTime;

    protected override void OnFixedStep()
    {
        if (Figure.condition == SCondition.dead || Ragdoll.GetRootVelocity().Y > -MinFallSpeed || Clock.Now < _nextCheckTime)
            return;
        _nextCheckTime = Clock.Now + CheckInterval;
        Vector2 searchCenter = Ragdoll.GetRootT().Position + new Vector2(0, DeathDepth - SearchSize / 2);
        if (Physics.OverlapBox(searchCenter, new(SearchSize), 0, GroundLayers, [null!], includeTriggers: false) == 0)
            Figure.Die();
    }
}
