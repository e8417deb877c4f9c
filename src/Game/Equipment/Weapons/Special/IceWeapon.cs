namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Freezes whoever it hits.</summary>
public class IceWeapon : WatchedWeapon
{
    /// <summary>Of an <see cref="IceBall"/>.</summary>
    public Template iceBallTemplate;

    /// <summary>In game seconds: so long he stays in the ice.</summary>
    public float stunDuration = 2.5f;

    /// <summary>What its balls hit besides all that things in flight hit.</summary>
    public LayerSet shootMask;

    public override bool Shoot()
    {
        if (!base.Shoot())
            return false;
        var ball = iceBallTemplate.Create<IceBall>();
        (ball.Object.Position, ball.Object.Angle) = (Muzzle, Geometry.AngleOf(GetDirection()));
        ball.Create(stunDuration, shootMask, currentController!.physicsController);
        Watch(ball.Object);
        return true;
    }
}
