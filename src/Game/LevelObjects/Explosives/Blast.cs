using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Explosives;

/// <summary>An explosion that pushes and damages everything nearby. Figures take damage for each limb it hits.</summary>
/// <param name="Source">The object at the centre of the explosion.</param>
/// <param name="Force">The impulse at the centre, in N·s.</param>
/// <param name="Lift">How far below the centre the push comes from, in metres. Higher values throw objects higher.</param>
/// <param name="Falloff">The fraction of the damage dealt at each distance. Distances run from 0 at the centre to 1 at the radius.</param>
readonly record struct Blast(SceneObject Source, LayerSet Mask, float Radius, float Damage, float Force, float Lift, Curve Falloff)
{
    public static readonly Curve LinearFalloff = new(new(0, 1), new(1, 0));

    /// <summary>Applies the explosion and returns all explosives within the radius, with their distances in metres.</summary>
    public List<(Explosive Explosive, float Distance)> Detonate()
    {
        var explosives = new List<(Explosive, float)>();
        foreach (Collider collider in Physics.OverlapCircle(Source.Position, Radius, Mask))
        {
            if (!collider.Exists() || collider.GetInParents<SController>() is { IsPlayer: false, life.isInvulnerable: true })
                continue;   // enemies waiting for the player are still invulnerable and must stay on their feet
            collider.GetInParents<Body>()?.AddExplosionForce(Force, Source.Position, Radius, Lift);
            float distance = Vector2.Distance(Source.Position, collider.Object.Position);
            collider.GetInParents<IDamagable>()?.TakeDamage(new ExplosionDamageArgs { damage = Damage * Falloff.Evaluate(distance / Radius), explosionPoint = Source.Position, detonator = Source });
            if (collider.Get<Explosive>() is { } explosive)
                explosives.Add((explosive, distance));
        }
        return explosives;
    }
}
