namespace Mirevale.Core.DebugDrawing;

/// <summary>An object whose hitbox players can display with a cheat.</summary>
public interface IBounds
{
    Box GetBounds();
    Color GetBoundsColor();
}
