namespace Mirevale.Stick.Outfits;

public enum EquipTargetType
{
    none = 0,
    animation_model = 1,
    physics_model = 2,
    ui_image = 3,
}
