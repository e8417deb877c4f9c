using Mirevale.Stick.Outfits;

namespace Mirevale.Equipment.Gadgets;

/// <summary>A piece of a gadget that is carried about. Its place is that on the picture of the limb, which faces right.</summary>
public class PreviewObject : OutfitAccessory
{
    public string TargetLimbName;
}
