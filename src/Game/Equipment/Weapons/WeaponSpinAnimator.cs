namespace Mirevale.Equipment.Weapons;

/// <summary>A chain or barrels that turn as long as somebody holds the weapon, seen in two pictures by turns.</summary>
public class WeaponSpinAnimator : Component
{
    /// <summary>In real seconds: slow motion slows no weapon in the player's hands.</summary>
    const float FrameTime = 0.035f;

    public SWeapon Weapon;
    public SpriteVisual Picture;
    public Sprite FirstFrame, SecondFrame;

    protected override void OnFrame()
    {
        if (Weapon.IsHeld)
            Picture.Sprite = Clock.UnpausedNow / FrameTime % 2 < 1 ? FirstFrame : SecondFrame;
    }
}
