namespace Mirevale.LevelObjects;

/// <summary>A component that tints itself in the colour the player chooses for its object. White means no tint.</summary>
public interface IDyeable
{
    Color Color { get; set; }
}
