using Mirevale.Stick.Skins;

namespace Mirevale.Progression.Levels;

/// <summary>Equipment a level forces on the player, instead of what they've chosen.</summary>
public class PlayerInventory
{
    public OptionalValue<WeaponType> ForcedWeapon = new();
    public OptionalValue<GadgetType> ForcedGadget = new();
    public OptionalValue<SkinType> ForcedSkin = new();
    public List<string>? ForcedStunts;
}
