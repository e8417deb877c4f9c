namespace Mirevale.Equipment.Weapons;

/// <summary>A chain or barrels that turn as long as somebody holds the weapon, seen in two pictures by turns.</summary>
public class WeaponEngine : Component
{
    /// <summary>In real seconds: slow motion slows no weapon in the player's hands.</summary>
    const float StepTime = 0.035f;

    public SWeapon Weapon;
    public SpriteVisual Picture;
    public Sprite Straight, Turned;

    protected override void OnFrame()
    {
        if (Weapon.IsHeld)
            Picture.Sprite = Clock.UnpausedNow / StepTime % 2 < 1 ? Straight : Turned;
    }
}
