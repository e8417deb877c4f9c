using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Makes an enemy fire bursts at this object whenever it isn't attacking the player.</summary>
public class Cover : Component
{
    const float BurstTime = 0.8f, BurstPause = 0.9f;   // seconds
    const float MaxAimError = 4;   // degrees; the enemy only fires if its aim is off by less

    public Vector2 AimPoint;   // in local space
    public SEnemy? Enemy;

    protected override void OnFrame()
    {
        if (Enemy?.weapons is not { IsAttacking: false, currentWeapon: { IsHeld: true } weapon } || Enemy.controller.isImmobilized)
            return;
        Vector2 direction = Object.ToWorld(AimPoint) - weapon.shootPoint.Position;
        Enemy.Get<SleepController>()!.WakeUp();
        Enemy.weapons.noTrackAimAngle = Geometry.AngleOf(direction with { X = MathF.Abs(direction.X) });
        if (Clock.Now % (BurstTime + BurstPause) < BurstTime && MathF.Abs(Geometry.NormalizeAngle(Geometry.AngleOf(direction) - Geometry.AngleOf(weapon.shootPoint.Right))) < MaxAimError)
            weapon.Shoot();
    }
}
