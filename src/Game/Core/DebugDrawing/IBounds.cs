namespace Mirevale.Core.DebugDrawing;

/// <summary>An object whose hitbox can be shown with a cheat.</summary>
public interface IBounds
{
    Box GetBounds();
    Color GetBoundsColor();
}
