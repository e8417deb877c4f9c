using Mirevale.LevelObjects.Explosives;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Hazards;

/// <summary>An explosive object. By default, it's as powerful as in the built-in levels.</summary>
public class MO_Explosive : MapObject
{
    public Explosive Explosive;

    public PropertyFloat ExplosionDamage { get; private set; }
    public PropertyFloat ExplosionImpulse { get; private set; }
    public PropertyFloat ExplosionRadius { get; private set; }
    public PropertyFloat UpwardsForce { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        (Explosive.explosionDamage, Explosive.explosionForce) = (ExplosionDamage.Value, ExplosionImpulse.Value);
        (Explosive.explosionRadius, Explosive.explosionUpwardsModifier) = (ExplosionRadius.Value, UpwardsForce.Value);
    }

    protected override void OnInit()
    {
        base.OnInit();
        ExplosionDamage = CreateProperty(new PropertyFloat("ExplosionDamage", Explosive.explosionDamage, PropertyLimits.GreaterThanZero));
        ExplosionImpulse = CreateProperty(new PropertyFloat("ExplosionImpulse", Explosive.explosionForce));
        ExplosionRadius = CreateProperty(new PropertyFloat("ExplosionRadius", Explosive.explosionRadius, PropertyLimits.GreaterThanZero));
        UpwardsForce = CreateProperty(new PropertyFloat("UpwardsForce", Explosive.explosionUpwardsModifier));
    }
}
