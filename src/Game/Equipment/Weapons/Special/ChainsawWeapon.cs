using Mirevale.Equipment.Weapons.Firearms;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Cuts as long as somebody holds it: figures by the touch of its teeth, and every thing and rope that the blade reaches.</summary>
public class ChainsawWeapon : BulletWeapon
{
    /// <summary>In metres, back from the muzzle.</summary>
    public float BladeLength;

    /// <summary>It is given a second.</summary>
    protected override float BulletDamage => damage * Clock.Delta;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsHeld)
            Pierce(shootPoint.Position - shootPoint.Right * BladeLength, shootPoint.Right, BladeLength);
    }
}
