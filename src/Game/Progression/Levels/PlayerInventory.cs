using Mirevale.Stick.Skins;

namespace Mirevale.Progression.Levels;

/// <summary>What a level puts in the place of the player's own choice.</summary>
public class PlayerInventory
{
    public OptionalValue<WeaponType> ForcedWeapon = new();
    public OptionalValue<GadgetType> ForcedGadget = new();
    public OptionalValue<SkinType> ForcedSkin = new();
    public List<string>? ForcedStunts;
}
