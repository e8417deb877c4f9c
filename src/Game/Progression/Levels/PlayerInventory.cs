using Mirevale.Stick.Skins;

namespace Mirevale.Progression.Levels;

/// <summary>Equipment that replaces the player's own choice in a level.</summary>
public class PlayerInventory
{
    public OptionalValue<WeaponType> ForcedWeapon = new();
    public OptionalValue<GadgetType> ForcedGadget = new();
    public OptionalValue<SkinType> ForcedSkin = new();
    public List<string>? ForcedStunts;
}
