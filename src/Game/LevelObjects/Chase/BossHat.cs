using Mirevale.Equipment.Vehicles;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Redirects damage from the boss's hat to the truck, so hits don't draw blood.</summary>
public class BossHat : Component, IDamagable
{
    public Vehicle Truck;

    public void TakeDamage(DamageArgs args) => Truck.TakeDamage(args);

    /// <summary>Moves the collider back to the hat every frame, because bodies don't follow their parent.</summary>
    protected override void OnLateFrame() => (Object.LocalPosition, Object.LocalAngle) = (default, 0);
}
