namespace Mirevale.Workshop.Gallery;

/// <summary>How a group of maps is laid out.</summary>
/// <param name="Columns">The number of maps per row.</param>
/// <param name="PortraitColumns">The number of maps per row in portrait windows.</param>
/// <param name="Aspect">The height of a tile relative to its width.</param>
/// <param name="TextSize">The font size of the maps' names.</param>
/// <param name="Weight">How wide the group is relative to the one next to it.</param>
public record GroupShape(int Columns, int PortraitColumns, float Aspect, float TextSize, float Weight = 0)
{
    public static readonly GroupShape Default = new(5, 3, 0.726f, 18);   // 15 maps fill a page in either orientation
    public static readonly GroupShape Profile = Default with { Columns = 3 };   // narrower, because the player's figure is beside it

    /// <summary>The layouts of the map of the day, which gets a column of its own, and of the four maps of the week next to it.</summary>
    public static readonly GroupShape Day = new(1, 1, 0.53f, 36, 1.1f), Week = new(2, 2, 0.573f, 18, 1);
}
