using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Freezes whatever it hits.</summary>
public class IceWeapon : TrackedShotWeapon
{
    /// <summary>Must contain an <see cref="IceBall"/>.</summary>
    public Template iceBallTemplate;
    public float stunDuration = 2.5f;   // seconds targets stay frozen

    protected override void OnShot()
    {
        base.OnShot();
        var ball = iceBallTemplate.Create<IceBall>();
        (ball.Object.Position, ball.Object.Angle) = (Muzzle, Geometry.AngleOf(GetDirection()));
        ball.Create(stunDuration, currentController!.physicsController);
        FollowShot(ball.Object);
    }
}
