namespace Mirevale.Stick.Damage;

/// <summary>Whoever has fallen past all ground dies, wherever he flew to.</summary>
public class FallDeathDetector : FigureComponent
{
    /// <summary>So many metres below the lowest ground, and so many metres a second.</summary>
    const float DeathDepth = 50, MinFallSpeed = 20;
    const float SearchSize = 1e5f;

    /// <summary>In game seconds, from one look around to the next.</summary>
    const double CheckInterval = 0.5;

    static readonly LayerSet GroundLayers = Layers.Set("ground");

    double _nextCheckTime;

    protected override void OnFixedStep()
    {
        if (Figure.condition == SCondition.dead || Ragdoll.GetRootVelocity().Y > -MinFallSpeed || Clock.Now < _nextCheckTime)
            return;
        _nextCheckTime = Clock.Now + CheckInterval;
        Vector2 below = Ragdoll.GetRootT().Position + new Vector2(0, DeathDepth - SearchSize / 2);
        if (Physics.OverlapBox(below, new(SearchSize), 0, GroundLayers, [null!], triggers: false) == 0)
            Figure.Die();
    }
}
