using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Somebody fires at it in bursts, as long as the player hides behind it.</summary>
public class Cover : Component
{
    /// <summary>In game seconds.</summary>
    const float BurstTime = 0.8f, BurstPause = 0.9f;

    /// <summary>In degrees: his barrel points at it.</summary>
    const float MaxAimError = 4;

    /// <summary>What he aims at.</summary>
    public Vector2 AimPoint;
    public SEnemy? Enemy;

    protected override void OnFrame()
    {
        if (Enemy?.weapons is not { IsAttacking: false, currentWeapon: { IsHeld: true } weapon } || Enemy.controller.isHeld)
            return;
        Vector2 direction = Object.ToWorld(AimPoint) - weapon.shootPoint.Position;
        Enemy.Get<SleepController>()!.WakeUp();
        Enemy.weapons.noTrackAimAngle = Geometry.AngleOf(direction with { X = MathF.Abs(direction.X) });
        if (Clock.Now % (BurstTime + BurstPause) < BurstTime && MathF.Abs(Geometry.NormalizeAngle(Geometry.AngleOf(direction) - Geometry.AngleOf(weapon.shootPoint.Right))) < MaxAimError)
            weapon.Shoot();
    }
}
