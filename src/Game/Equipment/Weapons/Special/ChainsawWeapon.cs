using Mirevale.Equipment.Weapons.Firearms;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Cuts for as long as a figure holds it. The teeth injure figures on contact, and the blade damages all objects and ropes within reach.</summary>
public class ChainsawWeapon : BulletWeapon
{
    public float BladeLength;   // metres, back from the muzzle

    /// <summary>The damage for one frame, because <see cref="BulletWeapon.damage"/> is per second here.</summary>
    protected override float BulletDamage => damage * Clock.Delta;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsHeld)
            Pierce(shootPoint.Position - shootPoint.Right * BladeLength, shootPoint.Right, BladeLength);
    }
}
