namespace Mirevale.LevelObjects.Items;

public enum MapItemTag
{
    None = 0,

    /// <summary>Only drops out of other objects, and is never placed in a level.</summary>
    Drop = 1,
}
