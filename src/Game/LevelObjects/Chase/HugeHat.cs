using Mirevale.Equipment.Vehicles;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Lets shots meet the hat that it lies below. They count like those that hit its owner, but a hat doesn't bleed.</summary>
public class HugeHat : Component, IDamagable
{
    public Vehicle Truck;

    public void TakeDamage(DamageArgs args) => Truck.TakeDamage(args);

    /// <summary>By itself a body stays where it is.</summary>
    protected override void OnLateFrame() => (Object.LocalPosition, Object.LocalAngle) = (default, 0);
}
