namespace Mirevale.LevelObjects.Items;

public enum MapItemTag
{
    None = 0,

    /// <summary>Comes only out of other things, never from its own place.</summary>
    Drop = 1,
}
