namespace Mirevale.Audio;

public enum EEquipType
{
    None = 0,
    Weapon = 1,
    Skin = 2,
    Stunt = 3,
}
