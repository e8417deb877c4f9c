using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.Gameplay.Cheats;

namespace Mirevale.Equipment.Weapons.Special;

public class BazookaWeapon : TrackedShotWeapon
{
    /// <summary>The rocket's template, which must contain a <see cref="BazookaBullet"/>.</summary>
    public Template bulletTemplate;

    protected override void OnShot()
    {
        base.OnShot();
        var rocket = bulletTemplate.Create<BazookaBullet>();
        (rocket.Object.Position, rocket.Object.Angle, rocket.collisionMask, rocket.Shooter) = (ShotOrigin, Geometry.AngleOf(shootPoint.Right), raycastMask, currentController);
        if (!CheatsController.Current.SuperWeapons)
            TrackShot(rocket.smoke.Object);   // follow the smoke, because it still exists after the explosion
    }
}
