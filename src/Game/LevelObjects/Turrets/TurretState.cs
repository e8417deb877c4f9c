namespace Mirevale.LevelObjects.Turrets;

public enum TurretState
{
    None = 0,
    Searching = 1,
    Firing = 2,

    /// <summary>Too hot to fire.</summary>
    Cooling = 3,
    Destroyed = 4,
}
