namespace Mirevale.LevelObjects.Machines;

public enum CannonState
{
    none = 0,
    idle = 1,
    attack = 2,
    outOfAmmo = 3,
}
