namespace Mirevale.LevelObjects.Turrets;

public enum TurretState
{
    None = 0,
    Searching = 1,
    Firing = 2,
    Cooling = 3,   // too hot to fire
    Destroyed = 4,
}
