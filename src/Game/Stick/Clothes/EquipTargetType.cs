namespace Mirevale.Stick.Clothes;

public enum EquipTargetType
{
    none = 0,
    animation_model = 1,
    physics_model = 2,
    ui_image = 3,
}
