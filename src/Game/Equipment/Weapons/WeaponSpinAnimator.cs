namespace Mirevale.Equipment.Weapons;

/// <summary>Animates a chain or rotating barrels with two alternating sprites while a figure holds the weapon.</summary>
public class WeaponSpinAnimator : Component
{
    const float FrameTime = 0.035f;   // seconds (real time), because slow motion doesn't affect the player's weapon

    public SWeapon Weapon;
    public SpriteVisual WeaponVisual;
    public Sprite FirstFrame, SecondFrame;

    protected override void OnFrame()
    {
        if (Weapon.IsHeld)
            WeaponVisual.Sprite = Clock.UnpausedNow / FrameTime % 2 < 1 ? FirstFrame : SecondFrame;
    }
}
