using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Fires balls of ice that freeze whatever they hit.</summary>
public class IceWeapon : TrackedShotWeapon
{
    /// <summary>The ball's template, which must contain an <see cref="IceBall"/>.</summary>
    public Template iceBallTemplate;
    public float stunDuration = 2.5f;   // seconds targets stay frozen

    public override Vector2 GetAimOffset(Vector2 targetOffset)
    {
        IceBall ball = iceBallTemplate.Sample.Get<IceBall>()!;
        return GetArcOffset(targetOffset, ball.shootForce / ball.rb.Mass, drift: default);
    }

    protected override void OnShot()
    {
        base.OnShot();
        var ball = iceBallTemplate.Create<IceBall>();
        (ball.Object.Position, ball.Object.Angle) = (ShotOrigin, Geometry.AngleOf(GetDirection()));
        ball.Create(stunDuration, currentController!.physicsController);
        TrackShot(ball.Object);
    }
}
