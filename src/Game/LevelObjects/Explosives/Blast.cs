using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Explosives;

/// <summary>Throws and hurts what is near. A figure is hit once for each limb.</summary>
/// <param name="Source">It blows up where this is.</param>
/// <param name="Force">An impulse, in N·s.</param>
/// <param name="Lift">How much further below it seems to blow up: it throws things higher.</param>
/// <param name="Falloff">The share of the damage that is left at a share of the radius.</param>
readonly record struct Blast(SceneObject Source, LayerSet Mask, float Radius, float Damage, float Force, float Lift, Curve Falloff)
{
    public static readonly Curve LinearFalloff = new(new(0, 1), new(1, 0));

    /// <summary>Gives the explosives that it reached, and how far away they are.</summary>
    public List<(Explosive Explosive, float Distance)> Detonate()
    {
        var explosives = new List<(Explosive, float)>();
        foreach (Collider collider in Physics.OverlapCircle(Source.Position, Radius, Mask))
        {
            if (!collider.Exists() || collider.GetInParents<SController>() is { IsPlayer: false, life.isInvulnerable: true })
                continue;   // whoever can't be hurt yet waits for the player, on his feet
            collider.GetInParents<Body>()?.Blast(Force, Source.Position, Radius, Lift);
            float distance = Vector2.Distance(Source.Position, collider.Object.Position);
            collider.GetInParents<IDamagable>()?.TakeDamage(new ExplosionDamageArgs { damage = Damage * Falloff.At(distance / Radius), explosionPoint = Source.Position, detonator = Source });
            if (collider.Get<Explosive>() is { } explosive)
                explosives.Add((explosive, distance));
        }
        return explosives;
    }
}
