namespace Mirevale.LevelObjects.Turrets;

public enum TurretSkinType
{
    Default = 0,
    Winter = 1,
}
