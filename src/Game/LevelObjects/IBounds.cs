namespace Mirevale.LevelObjects;

/// <summary>What developers can see the hit box of.</summary>
public interface IBounds
{
    Box GetBounds();
    Color GetBoundsColor();
}
