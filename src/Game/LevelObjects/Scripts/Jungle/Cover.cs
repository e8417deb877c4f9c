using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Somebody fires at it in bursts, as long as the player hides behind it.</summary>
public class Cover : Component
{
    /// <summary>In game seconds.</summary>
    const float Burst = 0.8f, Pause = 0.9f;

    /// <summary>In degrees: his barrel points at it.</summary>
    const float Steady = 4;

    /// <summary>What he aims at.</summary>
    public Vector2 Middle;
    public SEnemy? Enemy;

    protected override void OnFrame()
    {
        if (Enemy?.weapons is not { IsAttacking: false, currentWeapon: { IsHeld: true } weapon } || Enemy.controller.isHeld)
            return;
        Vector2 way = Object.ToWorld(Middle) - weapon.shootPoint.Position;
        Enemy.Get<Rest>()!.Stir();
        Enemy.weapons.noTrackAimAngle = Geometry.AngleOf(way with { X = MathF.Abs(way.X) });
        if (Clock.Now % (Burst + Pause) < Burst && MathF.Abs(Geometry.NormalizeAngle(Geometry.AngleOf(way) - Geometry.AngleOf(weapon.shootPoint.Right))) < Steady)
            weapon.Shoot();
    }
}
