using Mirevale.Stick.Outfits;

namespace Mirevale.Equipment.Gadgets;

/// <summary>A piece of a carried gadget. Its position is relative to the limb's sprite, which faces right.</summary>
public class PreviewObject : OutfitAccessory
{
    public string TargetLimbName;
}
