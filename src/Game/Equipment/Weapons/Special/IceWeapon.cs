using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Freezes whoever it hits.</summary>
public class IceWeapon : TrackedShotWeapon
{
    /// <summary>Of an <see cref="IceBall"/>.</summary>
    public Template iceBallTemplate;

    /// <summary>In game seconds: so long he stays in the ice.</summary>
    public float stunDuration = 2.5f;

    protected override void OnShot()
    {
        base.OnShot();
        var ball = iceBallTemplate.Create<IceBall>();
        (ball.Object.Position, ball.Object.Angle) = (Muzzle, Geometry.AngleOf(GetDirection()));
        ball.Create(stunDuration, currentController!.physicsController);
        FollowShot(ball.Object);
    }
}
