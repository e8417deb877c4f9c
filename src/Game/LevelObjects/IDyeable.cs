namespace Mirevale.LevelObjects;

/// <summary>Knows itself how it looks in a colour that a player has chosen. White is as drawn.</summary>
public interface IDyeable
{
    Color Color { get; set; }
}
