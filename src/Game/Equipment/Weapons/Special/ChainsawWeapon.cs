using Mirevale.Equipment.Weapons.Firearms;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Cuts for as long as a figure holds it. The teeth injure figures on contact, and the blade damages all objects and ropes within reach.</summary>
public class ChainsawWeapon : BulletWeapon
{
    const float PullSpeed = 10;   // m/s
    const float PullStrength = 0.3f;   // how much each shot corrects the player's velocity, from 0 to 1

    public float BladeLength;   // metres, back from the muzzle

    /// <summary>The damage for one frame, because <see cref="BulletWeapon.damage"/> is per second here.</summary>
    protected override float BulletDamage => damage * Clock.Delta;

    /// <summary>Steers the player towards where the blade is pointing. A push in that direction would let them fly past their target.</summary>
    protected override void ApplyOwnerKickback()
    {
        if (!IsHeldByPlayer)
        {
            base.ApplyOwnerKickback();
            return;
        }
        foreach (SPhysicsLimb limb in currentController!.physicsController.physicsLimbs)
            limb.rb.Velocity = Vector2.Lerp(limb.rb.Velocity, shootPoint.Right * PullSpeed, PullStrength);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsHeld)
            Pierce(shootPoint.Position - shootPoint.Right * BladeLength, shootPoint.Right, BladeLength);
    }
}
