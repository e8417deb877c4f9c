namespace Mirevale.LevelObjects.Items;

public enum MapItemTag
{
    None = 0,

    /// <summary>Dropped by other objects, never placed in a level.</summary>
    Drop = 1,
}
