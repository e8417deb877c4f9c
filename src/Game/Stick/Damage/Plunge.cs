namespace Mirevale.Stick.Damage;

/// <summary>Whoever has fallen past all ground dies, wherever he flew to.</summary>
public class Plunge : FigurePart
{
    /// <summary>So many metres below the lowest ground, and so many metres a second.</summary>
    const float Depth = 50, FallSpeed = 20;
    const float Everywhere = 1e5f;

    /// <summary>In game seconds, from one look around to the next.</summary>
    const double Pause = 0.5;

    static readonly LayerSet Ground = Layers.Set("ground");

    double _nextLook;

    protected override void OnFixedStep()
    {
        if (Figure.condition == SCondition.dead || Ragdoll.GetRootVelocity().Y > -FallSpeed || Clock.Now < _nextLook)
            return;
        _nextLook = Clock.Now + Pause;
        Vector2 below = Ragdoll.GetRootT().Position + new Vector2(0, Depth - Everywhere / 2);
        if (Physics.OverlapBox(below, new(Everywhere), 0, Ground, [null!], triggers: false) == 0)
            Figure.Die();
    }
}
